import type { Answer } from './answers'
import type { Goods } from '@/domain/goods/goods'
import type { SelectedSku } from '@/domain/goods/selection'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { getRakutenSellerNotes, setRakutenSellerNotes } from '@/api/products'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { sleep } from '@/utils/sleep'
import { countAnswered, lacksRequired, processFormData, readAnswers } from './answers'

/** What a Rakuten shop asks with the order, and what the user has answered for the chosen variant. */
export function useSellerNotes(goods: () => Goods | undefined, sku: () => SelectedSku | undefined) {
  const app = useApp()
  const notes = computed(() => goods()?.rakuten?.sellerNotes ?? [])
  const answers = shallowRef<Answer[]>([])
  const savedProductId = ref<number | string>()
  const productId = computed(() => savedProductId.value ?? goods()?.productId)
  const isOpen = ref(false)
  const saves = ref(0)
  /** The newest look-up; a save overtakes it too. */
  let loading: Promise<void> | undefined
  let closed: ((isSaved: boolean) => void) | undefined

  function queryInfo() {
    const barCode = sku()?.barCode
    answers.value = []
    loading = undefined
    if (!app.isLogin || !notes.value.length || !productId.value || !barCode)
      return
    const own = loading = getRakutenSellerNotes({ productId: productId.value, barCode }).then((saved) => {
      if (loading === own)
        answers.value = readAnswers(notes.value, saved?.additionalInfos ?? [])
    }, () => {}) as Promise<void>
  }

  async function save(draft: Answer[]) {
    const { externalProductId, externalProductUrl, seller } = goods()!
    const { productId: itemId = '', barCode } = sku()!
    const id = await setRakutenSellerNotes({
      additionalInfos: processFormData(notes.value, draft),
      originSite: 'RAKUTEN',
      itemId,
      shopId: seller.shopId ?? '',
      barCode,
      ...productId.value ? { productId: productId.value } : { externalProductId, externalProductUrl },
    })
    savedProductId.value = id || undefined
    saves.value++
    if (barCode !== sku()?.barCode)
      return
    loading = undefined
    answers.value = draft
    closed?.(true)
    isOpen.value = false
  }

  function open() {
    isOpen.value = true
    return new Promise<boolean>(resolve => closed = resolve)
  }

  async function ensureAnswered(): Promise<boolean> {
    await Promise.race([loading, sleep(3000)])
    while (lacksRequired(notes.value, answers.value)) {
      const prompt = { title: $t('common.tips'), text: $t('goods_details.rakutenNoNotePromp'), confirmText: $t('rakuten.pleaseLeaveANote') }
      if (!await confirm(prompt) || !await open())
        return false
    }
    return true
  }

  watch([() => sku()?.barCode, () => goods()?.productId, () => notes.value.length, () => app.isLogin], queryInfo)
  watch(isOpen, shown => shown || closed?.(false))

  return reactive({
    notes,
    answers,
    answeredCount: computed(() => countAnswered(notes.value, answers.value)),
    /** The service's own id of the product, which it may have got only when answers were saved. */
    productId,
    /** How often answers were saved. */
    saves,
    isOpen,
    /** Shows the form, and tells whether it was saved. */
    open,
    save,
    /** The gate of a purchase: true once all that the shop requires is answered, which the user is asked to do. */
    ensureAnswered,
  })
}
