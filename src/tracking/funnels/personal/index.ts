import { registerIndependentEvents } from '../../chains/trace'
import { getPreviousRoute } from '../../route'
import { createEntrySource } from '../entrySource'
import { createEntryFunnel, crossSteps } from '../shared'
import { events } from './events'

/** Users who come back to a product among their favourites or where they have been. */
export const personalFunnel = createEntryFunnel({
  id: 'personal',
  labels: { favorite: '收藏', footprint: '足迹' },
  chains: [
    {
      chain: '收藏-结算链路漏斗',
      steps: [
        { step: '1', action: 'favoritePageView', event: 'favorite_page_view', behavior: '收藏页曝光' },
        { step: '2', action: 'favoriteProductClick', event: 'favorite_product_click', behavior: '点击查看收藏商品' },
        ...crossSteps('favorite', 3),
      ],
    },
    {
      chain: '足迹-结算链路漏斗',
      steps: [
        { step: '1', action: 'footprintPageView', event: 'footprint_page_view', behavior: '足迹页曝光' },
        { step: '2', action: 'footprintProductItemClick', event: 'footprint_product_item_click', behavior: '点击足迹商品' },
        ...crossSteps('footprint', 3),
      ],
    },
  ],
})

registerIndependentEvents('个人中心', events)

/** Which page sent the user to the user centre, as reports call it. */
export const { set: setMineEntrySource, consume: consumeMineEntrySource } = createEntrySource('gsChainMineEntrySource')

/** What reports call the pages from which users open these lists. */
const openers = [
  ['search/goodsList', '搜索结果页'],
  ['goods_details', '详情页'],
  ['pages/my', '个人中心'],
]

function openerOf(entry: 'favorite' | 'footprint') {
  const route = getPreviousRoute()
  return openers.find(([part]) => route.includes(part))?.[1] ?? (route || personalFunnel.labels[entry])
}

const tabs = { goods: '商品', sellers: '卖家' }

/** The favourites have loaded, with so many on the tab that is shown. */
export const reportFavorites = (tab: keyof typeof tabs, count: number) =>
  personalFunnel.trackWithEvent('favoritePageView', { 当前选中Tab: tabs[tab], 当前Tab下收藏数量: count, 来源页面: openerOf('favorite') })

export const reportFootprints = (tab: keyof typeof tabs, count: number) =>
  personalFunnel.trackWithEvent('footprintPageView', { 当前选中Tab: tabs[tab], 当前Tab下足迹数量: count, 来源页面: openerOf('footprint') })

interface Opened { id?: number | string, site?: string }

export const reportFavoriteClick = ({ id, site }: Opened) =>
  personalFunnel.trackWithEvent('favoriteProductClick', { 商品ID: id, 所属站点: site })

export const reportFootprintClick = ({ id, site }: Opened) =>
  personalFunnel.trackWithEvent('footprintProductItemClick', { 商品ID: id, 所属站点: site })
