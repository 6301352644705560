import type { AgentListEntry, CheckedLink } from '@/api/purchasingAgent'
import type { AgentForm } from '@/domain/agent/form'
import { onUnload } from '@dcloudio/uni-app'
import { computed, nextTick, reactive } from 'vue'
import { checkUrl, getPurchaseAgentListDetail } from '@/api/purchasingAgent'
import { useLoginGate } from '@/composables/account/loginGate'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { agentServiceCharge, typedAmount, yenOf } from '@/domain/agent/form'
import { unitConverter } from '@/domain/money/price'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { reportHelpBuyForm } from '@/tracking/funnels'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

/** The form of one product. */
export function useAgentForm() {
  const { url = '', id } = useQuery()
  const form = reactive<AgentForm & CheckedLink>({
    url,
    originSite: '新站点',
    originSiteImage: '',
    image: '',
    productName: '',
    attrValue: '',
    price: '',
    number: 1,
    payPostage: '',
    remarks: '',
  })

  /** An entry of the user's list, the product as it was last submitted, or what the service knows of the link. */
  async function firstValues(): Promise<Partial<typeof form>> {
    if (id) {
      const { externalProductUrl, price, payPostage, ...entry } = await getPurchaseAgentListDetail({ id })
      return { ...entry, url: externalProductUrl, price: unitConverter(price), payPostage: unitConverter(payPostage) }
    }
    const submitted = parseJson(getStorageSync('PA_ListInfo'))
    if (isRecord(submitted))
      return submitted
    // A link that the service can't make anything of may be bought all the same.
    const link = url && await checkUrl({ url }).catch(() => undefined)
    if (!link)
      return {}
    const { originSite, originSiteImage, image, productName } = link
    return { url: link.url || url, originSite, originSiteImage, image, productName: productName || '' }
  }

  const load = useLoad(async () => Object.assign(form, await firstValues()), { immediate: false })

  function open() {
    // Who had to log in again finds what he has typed.
    if (load.data)
      return
    load.reload()
    reportHelpBuyForm(url)
  }
  if (useLoginGate(open))
    open()
  onUnload(() => removeStorageSync('PA_ListInfo'))

  /** The field must first be drawn with what was typed, or it wouldn't notice the correction. */
  async function inputPriceEvent(field: 'price' | 'payPostage', typed: string) {
    form[field] = typed
    await nextTick()
    const { text, problem } = typedAmount(field, form[field])
    form[field] = text
    if (problem)
      tw($t(problem))
  }

  const entry = computed((): AgentListEntry => {
    const { url: externalProductUrl, originSite, originSiteImage, image, productName, attrValue, number, remarks } = form
    const price = yenOf(form.price)
    const amounts = { price, payPostage: yenOf(form.payPostage), linkedFee: price ? agentServiceCharge(price) : 0 }
    return { id, externalProductUrl, originSite, originSiteImage, image, productName, attrValue, number, remarks, isNew: 1, ...amounts }
  })

  return { form, load, entry, inputPriceEvent, keep: () => safeSetStorageSync('PA_ListInfo', { ...form }) }
}
