import { hasMsgOrder } from '@/api/sellerMessages'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { showError } from '@/request/error'

/** Whether a purchase may go on: who is already bargaining for the product is asked first. Never rejects. */
export async function checkMsgOrder(itemId: string, originSite: string): Promise<boolean> {
  if (!ensureLogin())
    return false
  try {
    const isBargaining = await hasMsgOrder({ itemId, originSite })
    return !isBargaining || await confirm({ title: $t('appSetting.ldTitle'), text: $t('goods_details.bargainingPopupMsg'), confirmText: $t('common.gotoBuy') })
  }
  catch (error) {
    showError(error)
    return false
  }
}
