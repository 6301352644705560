import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** A seller is reminded at the order, before there can be a ticket about his being late. */
export async function offerUrging(productId?: string) {
  const wantsTo = await confirm({
    title: $t('customPopup.title'),
    text: $t('service.pleaseClickOnTheOrderToUrgeShipment'),
    cancelText: $t('customPopup.cancel'),
    confirmText: $t('purchasingAgent.goMall'),
  })
  if (!wantsTo)
    return
  if (productId)
    uigo({ path: '/pages/users/order_list/index', data: { productId, status: 1 } })
  else
    tw('请先填写商品ID')
}
