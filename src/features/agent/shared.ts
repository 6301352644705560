import { onShow } from '@dcloudio/uni-app'
import { getPurchaseAgentListCount } from '@/api/purchasingAgent'
import { useLoad } from '@/composables/loading/load'
import { $t } from '@/locale'
import { useApp } from '@/store/app'

export const agentHomePage = '/subPackages/pages/purchasingAgent/index'

export const siteName = (originSite?: string | null) => originSite === 'NEWORIGINSITE' ? $t('purchasingAgent.newSite') : originSite || '-'

/** How many products are on the user's list; asked whenever the page is shown. */
export function useListCount() {
  const count = useLoad(async () => useApp().isLogin ? (await getPurchaseAgentListCount()).purchaseAgentListNumber : 0, { immediate: false, silent: true })
  onShow(count.reload)
  return count
}
