import type { Selections } from '@/store/cartSelection'
import type { ReportedLine } from '@/tracking/funnels/cart/params'
import { computed } from 'vue'
import { CART_TAB, cartFunnel, SELECT_SOURCE } from '@/tracking/funnels'
import { getItemIdParams, getSelectionParams, joinIds } from '@/tracking/funnels/cart/params'
import { useCartPage } from '../page'

const actions = {
  NORMAL: 'cartItemSelectNormal',
  ADD_MORE: 'cartItemSelectAddMore',
  PRICE_DROP: 'cartItemSelectPriceDrop',
  MANAGE: 'cartDeleteItemSelect',
} as const

/** Where lines are ticked; an offer also names its coupon. */
export interface TickPlace { source: keyof typeof actions, couponId?: string }

/** The ticks of a list as its mode has them: for the checkout, or for deleting. */
export function useTicking<Line extends ReportedLine>({ toBuy, toDelete }: Selections<Line>, tab: keyof typeof CART_TAB) {
  const { isManaging } = useCartPage()
  const ticked = computed(() => isManaging.value ? toDelete : toBuy)

  function report(lines: Line[], isTicked: boolean, { source, couponId = '' }: TickPlace) {
    const common = {
      购物车商品是否勾选: isTicked,
      勾选来源: SELECT_SOURCE[source],
      ...source !== 'MANAGE' && { 购物车Tab: CART_TAB[tab], ...getSelectionParams(toBuy.lines) },
      ...source === 'ADD_MORE' && { 优惠券ID: couponId },
    }
    cartFunnel.trackBatch(actions[source], lines.map(line => ({ ...getItemIdParams(line), ...common })))
  }

  /** All of them out when all are in, else all in. Tells whether they are ticked now. */
  function toggle(lines: Line[], place: TickPlace = { source: 'NORMAL' }): boolean {
    const isTicked = ticked.value.toggle(lines)
    if (isTicked || place.source === 'ADD_MORE')
      report(lines, isTicked, isManaging.value ? { source: 'MANAGE' } : place)
    return isTicked
  }

  return { ticked, toggle }
}

export const reportDeleted = (lines: ReportedLine[]) =>
  cartFunnel.track('cartItemDeleteClick', { 本次删除的商品数量: lines.length, 本次删除的商品ID集合: joinIds(lines.map(({ id }) => id)) })
