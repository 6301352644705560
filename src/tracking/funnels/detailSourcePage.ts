import { decoded } from '@/utils/address'
import { getCurrentPageOptions } from '../route'

/** Pages that belong to no funnel and send users to products, as reports call them. */
export const DETAIL_SOURCE_PAGE = {
  MEMBER_CENTER: '会员中心',
  CHECK_IN: '签到',
  ORDER_DETAIL: '订单详情',
  COUPON: '优惠券',
  NEWCOMER_GIFT_PACK: '新人礼包',
  CART: '购物车',
} as const

export type DetailSourcePage = typeof DETAIL_SOURCE_PAGE[keyof typeof DETAIL_SOURCE_PAGE]

/** The page that a `sourcePage` in an address names; zones put other values there. */
export function resolveDetailSourcePageLabel(value = ''): DetailSourcePage | '' {
  const label = decoded(value)
  return Object.values(DETAIL_SOURCE_PAGE).find(known => known === label) ?? ''
}

export const getDetailSourcePage = (options = getCurrentPageOptions()) => resolveDetailSourcePageLabel(options.sourcePage)

/** What the address of a goods page says of the page that sends the user there: by default, who sent them here. */
export const buildDetailSourcePageQuery = (label = getDetailSourcePage()) => ({ sourcePage: label })
