import type { AgentListEntry } from '@/api/purchasingAgent'
import { savePurchaseAgent, updatePurchaseAgent } from '@/api/purchasingAgent'
import { recordConsent } from '@/composables/account/consent'
import { whileLoading } from '@/composables/loading/whileLoading'
import { returnTo } from '@/composables/navigation/returnTo'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { goHelpBuyList } from '@/modules/helpBuy/list'
import { submitToAgent } from '@/modules/helpBuy/submit'
import { errorMessage, isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { categoryFunnel, reportHelpBuyAdded, reportHelpBuyClick } from '@/tracking/funnels'
import { agentHomePage } from '../shared'

/** Has it recorded that the user agreed to the notes. Nothing waits for that. */
function uploadUserOperationInfo({ id = '', externalProductUrl }: AgentListEntry) {
  const extraData = { productId: id, productUrl: externalProductUrl }
  recordConsent('HELP_BUY_CONFIRMATION', '帮你买事项确认', { extraData })
}

/** Orders the product at once; `keep` is called before the form is left. */
export async function goSubmit(entry: AgentListEntry, keep: () => void) {
  reportHelpBuyClick('GoSubmit', entry)
  const { externalProductUrl, payPostage: freight, image, originSite, linkedFee, productName, number: productNum, price, remarks, attrValue: suk } = entry
  const line = { externalProductUrl, freight, image, originSite, linkedFee, productName, productNum, price, remarks, suk }
  const goConfirm = await submitToAgent({ orderDetails: [line], originSite, preOrderType: 'PurchaseAgent' }, 'info')
  uploadUserOperationInfo(entry)
  if (!goConfirm)
    return
  keep()
  if (!categoryFunnel.checkoutContext.get())
    categoryFunnel.checkoutContext.start({ entry: 'help', source_page: categoryFunnel.labels.help })
  goConfirm(categoryFunnel.buildQuery('help'))
}

/** Puts the product on the user's list, or changes it there when it has an `id`. */
export async function addToList(entry: AgentListEntry) {
  reportHelpBuyClick('AddList', entry)
  try {
    await whileLoading(() => entry.id ? updatePurchaseAgent(entry) : savePurchaseAgent(entry)).finally(useCartSelection().markChanged)
  }
  catch (error) {
    reportHelpBuyAdded(entry, { code: isRequestError(error) ? error.code : undefined, msg: errorMessage(error) })
    throw error
  }
  uploadUserOperationInfo(entry)
  reportHelpBuyAdded(entry)
}

/** After a product was added: on to the list, or to the next link. */
export async function askWhereNext() {
  const wantsList = await confirm({
    title: $t('common.tips'),
    text: $t('purchasingAgent.addedToTheList'),
    cancelText: $t('purchasingAgent.continueAdding'),
    confirmText: $t('purchasingAgent.goCheckItOut'),
  })
  if (wantsList)
    return goHelpBuyList()
  useApp().isClearPALink = true
  returnTo(agentHomePage)
}
