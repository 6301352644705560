import type { PurchaseAction } from './host'
import type { Goods } from '@/domain/goods/goods'
import type { SelectedSku } from '@/domain/goods/selection'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'

/** For what the seller must first agree to sell. */
export function acceptsApplication({ site }: Goods, action: PurchaseAction): Promise<boolean> {
  const isRakuma = site === 'RAKUMA'
  return confirm({
    title: $t(isRakuma ? 'goods_details.applyMark' : 'goods_details.otherMark'),
    text: $t(isRakuma ? 'goods_details.applyText' : 'goods_details.whyServiceBuy'),
    align: 'left',
    cancelText: $t('goods_details.close'),
    confirmText: $t(action === 'addCart' ? 'common.addCar' : 'goods_details.isPurchase'),
  })
}

/** Who buys before an announced promotion gets nothing back once it has begun. */
export const acceptsFullPrice = async ({ selfStore }: Goods, { activeStatus }: SelectedSku) => !selfStore || activeStatus !== 1
  || confirm({ title: $t('common.tips'), text: $t('goods_details.beforeLimitedSaleTime'), confirmText: $t('goods_details.alreadyKnow') })
