import { registerIndependentEvents } from '../../chains/trace'
import { createEntryFunnel } from '../shared'
import { chains } from './chains'

/** Users who follow what the home page recommends, or one of the zones that it leads to. */
export const homeFunnel = createEntryFunnel({
  id: 'home',
  bareEntry: 'recommend',
  labels: {
    recommend: '首页推荐',
    category: '首页分类推荐',
    keyword: '搜索结果页',
    site: '首页推荐站点',
    gang: '站点内页',
    mercari: '煤炉专区页',
    mercari_search: '煤炉专区搜索结果页',
    shops_surugaya: '骏河屋专区页',
    collezie: 'Colleize专区页',
  },
  chains,
})

export type HomeEntry = Exclude<ReturnType<typeof homeFunnel.resolveEntry>, ''>

registerIndependentEvents('首页', [
  'click_message_entry',
  'view_message_list',
  'home_banner_view',
  'home_banner_click',
  'home_float_view',
  'home_float_click',
  'home_float_close',
  'home_popup_view',
  'home_popup_click',
  'home_popup_close',
])
