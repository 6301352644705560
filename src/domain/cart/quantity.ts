/** How the user changed a quantity, as reports name it. */
export const COUNT_CHANGE_TYPE = { ADD: '加', SUB: '减', INPUT: '输入' } as const
export type CountChange = typeof COUNT_CHANGE_TYPE[keyof typeof COUNT_CHANGE_TYPE]

const most = 99

/** Nobody buys more than 99 of a thing, whatever the stock. */
export const quantityLimit = (max?: number | null) => typeof max === 'number' && Number.isFinite(max) ? Math.min(max, most) : most

/** The quantity that a typed text means, and whether it asked for too many. */
export function typedQuantity(text: string | number, min: number, limit: number) {
  const wanted = Number(String(text).replace(/\D/g, ''))
  return { count: limit <= 0 ? 0 : Math.min(Math.max(wanted, min || 1), limit), isTooMany: wanted > limit }
}

/** The same on a product's page: nonsense changes nothing, and only typing stops at 99. Template sites round a fraction up. */
export function typedProductQuantity(text: string, current: number, { min, max }: { min: number, max: number }, round = Math.trunc) {
  const typed = Number(text)
  if (!(typed >= 1) || typed === current)
    return { count: current, isTooMany: false }
  const wanted = Math.max(round(typed), min)
  return { count: quantityLimit(Math.min(wanted, max)), isTooMany: wanted > most && max >= most }
}
