/*
 * Derives a report label from a page's query by way of two lookup tables.
 */
import { decoded } from '@/utils/address'

const openers = new Map([['serviceLog', '服务日志'], ['sellerInfo', '卖家信息'], ['goodsSubscribe', '商品订阅'], ['payResult', '支付结果'], ['subscribe', '订阅']])
const homeLinks = new Map([['首页banner', '首页Banner'], ['营销位', '首页营销位'], ['浮标', '首页浮标'], ['金刚区', '首页金刚区']])

/** What reports call the page from which the user came. */
export function sourceLabel({ from = '', sourcePage = '' }): string {
  const page = decoded(sourcePage)
  // 个人中心 outranks even a known `from`; a name in neither table stands as it is.
  return page === '个人中心' ? page : openers.get(from) ?? homeLinks.get(page) ?? (page || '订阅中心')
}
