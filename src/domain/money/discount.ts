interface Options {
  /** What the number says: percent taken off, tenths to pay, or either: up to 1 the part to pay, above it percent off. */
  means?: 'off' | 'tenths' | 'part or off'
  /** Coupons show the figure alone, beside a smaller "折", and to two decimals; the rest is cut off. */
  isCoupon?: boolean
}

function tenthsToPay(discount: number, means: Options['means']): number {
  if (means === 'tenths')
    return discount
  return means === 'part or off' && discount <= 1 ? Math.round(10 * discount) : (100 - discount) / 10
}

/** A discount as people here read it, in tenths that are left to pay: 15 percent off are "8.5折". Other texts stay as they are. */
export function formatDiscount(discount: number | string | null | undefined, { means = 'off', isCoupon = false }: Options = {}): string {
  const value = Number(discount)
  if (!value)
    return String(discount ?? '')
  const tenths = tenthsToPay(value, means)
  if (isCoupon)
    return String(Math.floor(tenths * 100 + 1e-6) / 100)
  return `${means === 'tenths' ? tenths : Number(tenths.toFixed(1))}折`
}
