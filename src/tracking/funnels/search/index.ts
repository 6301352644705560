import type { CheckoutRecord } from '../shared'
import { createChainContext } from '../../chains/engine'
import { registerIndependentEvents } from '../../chains/trace'
import { getCurrentRoute, getPreviousRoute } from '../../route'
import { createEntryFunnel } from '../shared'
import { chains } from './chains'
import { events } from './events'

const context = createChainContext<CheckoutRecord>('gsChainSearchCheckoutContext')

/** The search text is remembered before anybody buys, so this record counts whatever it holds. */
const checkoutContext = {
  ...context,
  get() {
    const record = context.get()
    const { entry = '', source_page = '' } = record ?? {}
    console.warn(`[搜索结算上下文 get] storageKey=${context.storageKey} 存在=${record !== null} hasEntry=${entry !== ''} entry=${entry} source_page=${source_page} keys=${Object.keys(record ?? {})}`)
    return record
  },
  update(fields: CheckoutRecord) {
    const record = context.update(fields)
    console.warn(`[搜索结算上下文 update] ${record ? '写入成功' : '写入失败'}, 写入字段: ${Object.keys(fields)}`)
    return record
  },
}

/** Users who search by text or picture, look around at a seller's, or follow a recommendation. */
export const searchFunnel = createEntryFunnel({
  id: 'search',
  bareEntry: 'keyword',
  labels: {
    keyword: '搜索结果页',
    seller: '卖家详情',
    pay_recommend: '支付结果页',
    detail_recommend: '详情推荐',
    image: '识图搜索结果页',
  },
  chains,
  checkoutContext,
})

registerIndependentEvents('搜索', events)

/** The page that the user came from. */
export const getSearchSourcePage = () => getPreviousRoute() || getCurrentRoute()

export const getSearchSourcePageLabel = (entry: string) => searchFunnel.labels[entry] ?? getSearchSourcePage()

/** The page on which a picture is chosen to search by. */
export const getImageSubmitEntryPage = () => getCurrentRoute() || getSearchSourcePage()
