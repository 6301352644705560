/*
 * Loads the order named in the page's address, with its trace where there is one, and derives the
 * context from which buttons and texts are chosen. Neither load starts on creation; `onShow`
 * starts both, so coming back to the page renews them. An `auditOrder` in the address, whatever
 * its value, switches to the purchasing agent's record and does without a trace.
 */
import type { DetailsContext } from '@/domain/orders/orderButtons'
import { onShow } from '@dcloudio/uni-app'
import { computed, watch } from 'vue'
import { getOrderDetail, getOrderTrace } from '@/api/orders'
import { getPurchaseAgentOrderDetail } from '@/api/purchasingAgent'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { frontPage, ownPage } from '@/composables/ui/page'
import { OrderTab } from '@/domain/orders/orderButtons'
import { isAgentSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { sleep } from '@/utils/sleep'
import { siteOf } from '../actions'
import { goBack, tellAndGo } from '../leaving'
import { orderListPage } from '../pages'

type DetailsQuery = Record<'order_id' | 'uniId' | 'tab_status' | 'isReturen' | 'auditOrder', string>

/** How long AFTEE takes to tell the service of a payment. */
const afteeDelay = 2000

/** The order that the address names, asked for whenever its page is shown. */
export function useOrderDetails() {
  const app = useApp()
  const query = useQuery<DetailsQuery>()
  const orderNo = query.order_id || query.uniId || ''
  const isAudit = query.auditOrder !== undefined
  const order = useLoad(() => isAudit ? getPurchaseAgentOrderDetail({ proxyPurchaseNo: orderNo }) : getOrderDetail(orderNo), { immediate: false })
  // A function, not a value, because `userInfo` may change after the page is set up.
  const hasTrace = () => Boolean(app.userInfo.isNewTransfer && orderNo) && !isAudit
  const trace = useLoad(async () => hasTrace() ? getOrderTrace(orderNo) : null, { immediate: false, silent: true, watch: hasTrace })

  // Without `tab_status` in the address `tab` is NaN, so comparisons with a tab are false.
  // `isAgent` can turn true once the order has come, as its site is known only then.
  const context = computed<DetailsContext>(() => ({
    tab: Number(query.tab_status),
    isNewTransfer: Boolean(app.userInfo.isNewTransfer),
    isFromRefunds: query.isReturen === '1',
    isAgent: isAudit || Boolean(order.data && isAgentSite(siteOf(order.data))),
    auditTab: isAudit ? Number(query.auditOrder) : undefined,
  }))

  // The trace is not waited for: the promise tells of the order alone.
  function reload() {
    trace.reload()
    return order.reload()
  }

  // However it comes, also by a second try or with the network. Below another page it waits until it is shown.
  const page = ownPage()
  watch(() => order.data, (data) => {
    if (data?.isParent && frontPage() === page)
      uigo({ type: 'closePageGo', path: orderListPage, data: { status: OrderTab.paid } })
  })

  onShow(async () => {
    if (!orderNo)
      return tellAndGo($t('order_details.noneParamsErr'), goBack)
    ensureLogin()
    // On the first show there is no order yet, so the wait concerns only a return to an order that
    // was last seen unpaid.
    if (order.data?.payType === 'aftee' && !order.data.paid)
      await sleep(afteeDelay)
    await reload()
  })

  return { order, trace, context, reload, tabStatus: query.tab_status }
}
