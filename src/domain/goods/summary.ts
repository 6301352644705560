import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { isOnOffer } from './selection'
import { splitSeconds } from './time'

type Text = `common.${'day' | 'hours' | 'minutes'}` | `selfStore.${'start' | 'end'}`
  | `goods_details.${'front' | 'ProductRenewal' | 'limitDiscountTime' | 'saleTime'}`
  | `order_addcart.${'alreadyRobbed' | 'remaining' | 'notStartedRemaining' | 'piece'}`
type TextOf = (key: Text) => string

/** How long ago the seller changed the offer, "3小时前商品更新"; empty within a minute, or when the site doesn't tell. */
export function updatedTime({ updated }: Goods, now: number, textOf: TextOf): string {
  const { day, hour, minute } = splitSeconds(updated ? Math.max(0, now / 1000 - updated) : 0)
  const age = ([[day, 'common.day'], [hour, 'common.hours'], [minute, 'common.minutes']] as const).find(([count]) => count > 0)
  return age ? `${age[0]}${textOf(age[1])}${textOf('goods_details.front')}${textOf('goods_details.ProductRenewal')}` : ''
}

/** From when to when a reduction holds, or the product is sold at all; empty for most. */
export function periodText({ mercari, selfStore }: Goods, textOf: TextOf): string {
  const { startTime, endTime } = mercari?.timeSale ?? {}
  if (startTime && endTime)
    return `${textOf('goods_details.limitDiscountTime')}${startTime}~${endTime}`
  const sale = selfStore?.salesType === 1 && selfStore.sale
  return sale ? `${textOf('goods_details.saleTime')}${sale.saleStartTime} ~ ${sale.saleEndTime}` : ''
}

export interface Promotion {
  isRunning: boolean
  /** When it ends, or begins. */
  time: string
  /** Where it has a stock of its own. */
  stock?: { soldPercent: number, text: string }
}

/** The self-operated store's promotion of the chosen SKU, running or announced. */
export function promotionOf({ selfStore }: Goods, sku: SelectedSku, textOf: TextOf): Promotion | undefined {
  if (!selfStore || !sku.activeStatus)
    return undefined
  const isRunning = isOnOffer(sku)
  const time = isRunning ? sku.endTime : sku.startTime
  const soldPercent = sku.salesPer ?? 0
  const state = isRunning ? `${textOf('order_addcart.alreadyRobbed')} ${soldPercent}%， ${textOf('order_addcart.remaining')}` : textOf('order_addcart.notStartedRemaining')
  return {
    isRunning,
    time: time ? `${time} ${textOf(isRunning ? 'selfStore.end' : 'selfStore.start')}` : '',
    stock: sku.useStock ? { soldPercent, text: `${state}${sku.inActiveStock ?? 0}${textOf('order_addcart.piece')}` } : undefined,
  }
}
