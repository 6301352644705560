/** A step of a funnel, as its report names it. A step "-" belongs to no order and reports under `event` alone. */
export interface Segments {
  event: string
  behavior?: string
  step?: string
  chain?: string
}

const prefix = 'gs_chain'
const separator = '@@'
const fields = ['event', 'behavior', 'step', 'chain'] as const

/** "gs_chain@@cart_page_view@@进入购物车@@1@@购物车基础链路" */
export const buildGsChainEventName = (segments: Partial<Segments>) =>
  [prefix, ...fields.map(field => segments[field] ?? '')].join(separator)

/** The funnel that an event name tells: empty when it tells none, nothing when the event is no funnel step. */
export const chainOf = (name: string) =>
  name.startsWith(prefix + separator) ? name.split(separator)[4] ?? '' : undefined
