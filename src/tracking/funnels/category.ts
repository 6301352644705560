import type { AgentListEntry } from '@/api/purchasingAgent'
import { registerIndependentEvents } from '../chains/trace'
import { getPreviousRoute } from '../route'
import { getDetailSourcePage } from './detailSourcePage'
import { createEntrySource } from './entrySource'
import { createEntryFunnel, crossSteps } from './shared'

const labels = { site: '分类模块', help: '帮你买' }

/** Users who pick a site on the sites tab, or have the service buy by link. */
export const categoryFunnel = createEntryFunnel({
  id: 'category',
  bareEntry: 'site',
  labels,
  sourcePage: entry => getDetailSourcePage() || labels[entry],
  chains: [
    {
      chain: '分类-结算链路漏斗',
      steps: [
        { step: '1', action: 'categorySitePageView', event: 'category_site_page_view', behavior: '进入分类模块' },
        { step: '2', action: 'categorySiteListPageView', event: 'category_site_list_page_view', behavior: '站点分类页曝光' },
        ...crossSteps('site', 3),
      ],
    },
    {
      chain: '帮你买-结算链路漏斗',
      steps: [
        { step: '1', action: 'helpBuyHomePageView', event: 'help_buy_home_page_view', behavior: '进入帮你买首页' },
        { step: '2', action: 'helpBuySubmitPageView', event: 'help_buy_submit_page_view', behavior: '进入帮买提交页' },
        // The product goes on the user's list, or is bought at once.
        { step: '3', action: 'helpBuyAddListClick', event: 'help_buy_add_list_click', behavior: '添加清单' },
        { step: '4', action: 'helpBuyAddListResult', event: 'help_buy_add_list_result', behavior: '添加清单结果' },
        { step: '3', action: 'helpBuyGoSubmitClick', event: 'help_buy_go_submit_click', behavior: '去提交' },
        ...crossSteps('help', 2, 'confirm'),
      ],
    },
  ],
})

registerIndependentEvents('分类', [
  'category_site_card_click',
  'category_site_list_page_view',
  'category_site_page_view',
  'help_buy_home_page_view',
  'help_buy_submit_page_view',
  'help_buy_add_list_click',
  'help_buy_add_list_result',
  'help_buy_go_submit_click',
])

/** Which page sent the user to the sites tab, as reports call it. */
export const { set: setCategoryEntrySource, consume: consumeCategoryEntrySource } = createEntrySource('gsChainCategoryEntrySource')

/** The sites tab is shown, or its other half is chosen; `entrySource` is what it consumed when it was shown last. */
export function reportSitesTab(half: 'self_buy' | 'help_buy', entrySource: string) {
  categoryFunnel.trackWithEvent('categorySitePageView', {
    当前顶部Tab: half,
    来源页面: entrySource || getPreviousRoute() || '导航栏',
  })
}

export const reportHelpBuyHome = () => categoryFunnel.trackWithEvent('helpBuyHomePageView', { 来源页面: getPreviousRoute() })

/** The form for a product to buy by link opens. */
export const reportHelpBuyForm = (link: string) => categoryFunnel.trackWithEvent('helpBuySubmitPageView', { 站点链接: link })

type FormContent = Pick<AgentListEntry, 'externalProductUrl' | 'price' | 'number' | 'payPostage' | 'linkedFee'>

/** The form is sent, to add the product to the list or to buy it. */
export function reportHelpBuyClick(purpose: 'AddList' | 'GoSubmit', { externalProductUrl, price, number, payPostage, linkedFee }: FormContent) {
  categoryFunnel.trackWithEvent(`helpBuy${purpose}Click`, {
    站点链接: externalProductUrl,
    商品价格: price,
    购买数量: number,
    商品运费: payPostage,
    代购手续费: linkedFee,
  })
}

/** The service has answered whether the product is on the list; a failure has a code, or at least a text. */
export function reportHelpBuyAdded({ externalProductUrl, price, number }: FormContent, failure?: { code?: number | string, msg?: string }) {
  categoryFunnel.trackWithEvent('helpBuyAddListResult', {
    站点链接: externalProductUrl,
    操作结果: failure ? 'fail' : 'success',
    失败错误码: failure?.code || failure?.msg,
    商品价格: price,
    购买数量: number,
  })
}
