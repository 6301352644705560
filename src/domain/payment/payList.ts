import type { PayConfig, PaySwitches } from './payment'
import type { OfferedPayType, Purpose } from './payTypes'
import { isOfferedFor, payTypes } from './payTypes'

// Each page has rules of its own for which pay types it lists and in which order; these are the parts they are made of.

export interface PayModeItem {
  value: OfferedPayType
  name: string
  /** The line below the name. */
  title: string
  /** Whether it is offered. */
  payStatus: boolean
  /** Higher ones come first. */
  sort: number
  /** Its `title` tells of a promotion. */
  isPromoted?: boolean
  /** Under maintenance: shown, but not to be chosen. */
  isStop?: boolean
}

/** Looks a text of the message catalogue up. */
type TextOf = (key: typeof payTypes[OfferedPayType]['name' | 'title']) => string

/** All that this can be paid by, none of them offered yet. */
export const getDefaultPayList = (textOf: TextOf, purpose: Purpose = 'orders'): PayModeItem[] => (Object.keys(payTypes) as OfferedPayType[])
  .filter(value => isOfferedFor(value, purpose))
  .map(value => ({ value, name: textOf(payTypes[value].name), title: textOf(payTypes[value].title), payStatus: false, sort: 0 }))

/** Offers what the service has switched on. */
export const applySwitches = (list: PayModeItem[], switches: PaySwitches) =>
  list.map(item => ({ ...item, payStatus: Boolean(switches[payTypes[item.value].key]) }))

/** The same for recharges and subscriptions, which have a switch of their own for WeChat Pay; what isn't mentioned is as usual. */
export const applyWalletSwitches = (list: PayModeItem[], switches: PaySwitches) => list.map((item) => {
  const { key, isUsual } = payTypes[item.value]
  const isOn = switches[key === 'weixinPay' ? 'wechatPay' : key]
  return { ...item, payStatus: isOn === undefined ? isUsual : Boolean(isOn) }
})

/** With the service's weights and promotions, the highest first; equal ones keep their order. */
export function rankPayList(list: PayModeItem[], config: PayConfig | PaySwitches): PayModeItem[] {
  const ranked = list.map((item) => {
    const facts = payTypes[item.value]
    const isPromoted = 'isPromotable' in facts && Boolean(config[`${facts.key}ActivityStatus`])
    const title = (isPromoted && config[`${facts.key}ActivityContent`]) || item.title
    return { ...item, isPromoted, title, sort: Number.parseInt(String(config[`${facts.key}Sort`])) || 0 }
  })
  return ranked.sort((one, other) => other.sort - one.sort)
}

/** Offers what the configuration of orders has switched on; a type that it doesn't mention stays as it was. */
export const applyPayConfig = (list: PayModeItem[], config: PayConfig): PayModeItem[] => list.map((item) => {
  const status = item.value === 'weixin' ? config.payWeixinOpen ?? 0 : config[`${payTypes[item.value].key}Status`]
  return status === undefined ? item : { ...item, payStatus: Number(status) === 1 }
})

export const moveToFront = (list: PayModeItem[], payType?: string | null) =>
  [...list.filter(({ value }) => value === payType), ...list.filter(({ value }) => value !== payType)]

export interface PayFilters {
  hidePay?: Partial<Record<OfferedPayType, boolean>>
  /** The one type that a coupon allows, or "all". */
  filterPayType?: string | null
}

/** What is offered and passes the filters. */
export const applyFilters = (list: PayModeItem[], { hidePay = {}, filterPayType }: PayFilters = {}) =>
  list.filter(({ value, payStatus }) => payStatus && !hidePay[value] && (!filterPayType || filterPayType === 'all' || filterPayType === value))

interface Choice extends PayFilters {
  lastPayType?: string | null
}

/** What the payment sheet shows: the last used type moves to the front. Without a configuration, the list as it is. */
export function sheetPayList(list: PayModeItem[], config: PayConfig | undefined, { lastPayType, ...filters }: Choice = {}): PayModeItem[] {
  const ranked = config ? rankPayList(applyPayConfig(list, config), config) : list
  return moveToFront(applyFilters(ranked, filters), lastPayType)
}

/** What the payment panel shows, the type to preselect first: the last used one trades places with the first. Never AFTEE. */
export function panelPayList(list: PayModeItem[], switches: PaySwitches, { lastPayType, hidePay, filterPayType }: Choice = {}): PayModeItem[] {
  const shown = applyFilters(rankPayList(applySwitches(list, switches), switches), { hidePay: { ...hidePay, aftee: true }, filterPayType })
  const last = shown.findIndex(({ value }) => value === lastPayType)
  if (last > 0)
    [shown[0], shown[last]] = [shown[last], shown[0]]
  return shown
}

/** The way to pay that the user wants, as long as the list has it, else its first. */
export const chosenWay = <Way extends Pick<PayModeItem, 'value'>>(list: Way[], wanted?: OfferedPayType): Way | undefined =>
  list.find(({ value }) => value === wanted) ?? list[0]
