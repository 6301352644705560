import type { OrderRecord } from '@/domain/orders/order'
import type { DetailsButton } from '@/domain/orders/orderButtons'
import { orderCancel, orderDel, orderTake } from '@/api/orders'
import { cancelPurchaseAgentOrder } from '@/api/purchasingAgent'
import { returnTo } from '@/composables/navigation/returnTo'
import { uigo } from '@/composables/navigation/uigo'
import { agentPreOrder } from '@/domain/orders/agentOrder'
import { $t } from '@/locale'
import { joinToCart } from '@/modules/helpBuy/list'
import { submitToAgent } from '@/modules/helpBuy/submit'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { ask, askToCancel, askToDelete, askToReceive, goLogistics, goParcel, goPhotoPurchase, goRefundForm, markOrdersChanged, orReload } from '../actions'
import { tellAndGo } from '../leaving'
import { openChat } from './support'

type Action = (order: OrderRecord) => unknown

const goUserCentre = () => uigo({ type: 'noBackGo', path: '/pages/my/index' })

const reported = (text: string, action: Action): Action => (order) => {
  pointReport.pageReport(text)
  return action(order)
}

async function cancel({ id }: OrderRecord) {
  if (!await askToCancel())
    return
  pointReport.pageReport('确认取消订单')
  await orderCancel(id)
  await tellAndGo($t('order_list.cancelSuccess'), goUserCentre)
}

async function deleteOrder({ id }: OrderRecord) {
  if (!await askToDelete())
    return
  await orderDel(id, 1)
  await tellAndGo($t('order_list.deleteSuccess'), goUserCentre, { icon: 'success' })
}

async function agentRefund({ purchaseAgentId }: OrderRecord) {
  if (!await ask($t('purchasingAgent.areUSureApplyRefund')))
    return
  pointReport.pageReport('点击按钮_申请退款')
  await cancelPurchaseAgentOrder(purchaseAgentId!)
  await tellAndGo($t('common.refundSuccessful'), () => returnTo('/subPackages/pages/purchasingAgent/order_center/index'), { duration: 1000 })
}

async function applyAgain({ orderInfoList }: OrderRecord, isAdjusted: boolean) {
  const goConfirm = await submitToAgent(agentPreOrder(orderInfoList, { isAdjusted }), 'center')
  goConfirm?.(isAdjusted ? { type: 'resubmit' } : {})
}

const addToCart = ({ proxyPurchaseNo = '' }: OrderRecord) => joinToCart(proxyPurchaseNo)

interface Page {
  /** As the address has it. */
  tabStatus?: string
  pay: Action
  reload: () => Promise<unknown>
}

/** What the buttons at the foot of an order's details do. */
export function detailsActions({ tabStatus, pay, reload }: Page): Record<DetailsButton, Action> {
  async function receive({ id }: OrderRecord) {
    if (!await askToReceive())
      return
    await orderTake(id)
    tw($t('order_details.actionSuccess'))
    markOrdersChanged()
    await reload()
  }

  return {
    cancel: reported('取消订单', order => orReload(cancel(order), reload)),
    pay: reported('点击按钮_确认支付', pay),
    refund: reported('点击按钮_申请退款', goRefundForm),
    delete: reported('点击按钮_删除订单', deleteOrder),
    photos: reported('点击按钮_申请服务', order => goPhotoPurchase(order, tabStatus)),
    logistics: reported('点击按钮_查看物流', goLogistics),
    receive: reported('点击按钮_确认收货', order => orReload(receive(order), reload)),
    parcel: order => goParcel(order, { lang: useApp().userInfo.areaCode === 'CN' ? 'chs' : 'cht' }),
    agentRefund: order => orReload(agentRefund(order), reload),
    resubmit: order => applyAgain(order, true),
    orderAgain: reported('点击按钮_再来一单', order => applyAgain(order, false)),
    addToCart: reported('点击按钮_加入购物车', addToCart),
    // The client has no page for a group purchase; the staff can tell how it stands.
    group: openChat,
  }
}
