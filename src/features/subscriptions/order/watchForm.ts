/*
 * Holds the state of a keyword subscription form and saves edited keywords. Mode and id come from
 * the page's query; with an id, the saved record is loaded and a watcher copies it into the fields
 * and the plan. `check` tidies the keywords and tests fields and prices, and `saveKeywords` sends
 * nothing until it has passed and the user has confirmed.
 */
import type { WatchRecord } from '@/api/keywordSubscriptions'
import type { PriceField, WatchForm } from '@/domain/subscriptions/form'
import { computed, reactive, ref, watch } from 'vue'
import { getUserBusiness, updateKeywordSubscribe } from '@/api/keywordSubscriptions'
import { useLoad } from '@/composables/loading/load'
import { withRecheck } from '@/composables/loading/recheck'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { correctPrice, isLocked, keywordsOf, missingIn, modes, watchOf } from '@/domain/subscriptions/form'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { notePage } from '@/platform/topPage'

/**
 * Whole units as text: 1200.9 gives `1200`, while null and 0 both give an empty field.
 */
const priceText = (price: number | null) => String(Math.trunc(Number(price)) || '')

const formOf = (saved: WatchRecord): WatchForm => ({
  keyword: saved.keywords.join(','),
  classId: saved.firstCateId,
  classChildId: saved.secondCateId ?? 0,
  className: `${saved.firstCateName}/${saved.secondCateName || $t('common.all')}`,
  lowPrice: priceText(saved.subscribeStartPrice),
  highPrice: priceText(saved.subscribeEndPrice),
})

/** What is to be watched and for how long: empty, or as the subscription has it that the address names. */
export function useWatchForm() {
  const query = useQuery()
  // Undoes the `modes.indexOf(mode)` of `openOrderPage`, so the order of `modes` is part of the
  // address. A `type` that is absent gives NaN and thus `add`.
  const mode = modes[Number(query.type)] ?? 'add'
  const id = Number(query.id) ? query.id : undefined
  const saved = id ? useLoad(() => getUserBusiness(id)) : undefined
  const fields = reactive<WatchForm>({ keyword: '', classId: 0, classChildId: 0, className: '', lowPrice: '', highPrice: '' })
  const plan = ref<number>()
  const wrongPrice = ref<PriceField>()
  let correctedAt = 0

  // Runs whenever the loaded record changes, so a reload replaces what has been typed. Without a
  // record the fields stay, but the plan is cleared.
  watch(() => saved?.data, (record) => {
    Object.assign(fields, record && formOf(record))
    plan.value = record?.subscribeClass
  })

  // False even though the price has just been put right, so that the user sees the new value
  // before anything is sent.
  function checkPrice(field: PriceField): boolean {
    const correction = correctPrice(field, fields)
    wrongPrice.value = correction && field
    if (correction) {
      fields[field] = correction.value
      correctedAt = Date.now()
      tw($t(correction.reason))
    }
    return !correction
  }

  /** Tidies the form up, and tells the user what it lacks. */
  function check(): boolean {
    // The tap that has just taken him from a price was meant for what he had typed.
    if (Date.now() - correctedAt < 1000)
      return false
    fields.keyword = keywordsOf(fields.keyword).join(',')
    const missing = missingIn(fields)
    if (missing)
      tw($t(missing[0]) + $t(missing[1]))
    // On phones a field isn't left by tapping a button.
    return !missing && checkPrice('lowPrice') && checkPrice('highPrice')
  }

  async function saveKeywords() {
    const text = `${$t('subscribe.editWarningFirst')}1${$t('subscribe.editWarningSecond')}`
    if (!check() || !await confirm({ title: '修改', text, confirmText: $t('subscribe.confirm'), cancelText: $t('subscribe.cancel') }))
      return
    const change = { ...watchOf(fields), id: id!, secondCateId: fields.classChildId }
    const isStillHere = notePage()
    // An update whose answer got lost may still have been carried out. The count shows it: loaded
    // with 1 and now at 2, the change has arrived.
    const findChanged = async () => (await getUserBusiness(change.id)).updateNum > (saved?.data?.updateNum ?? 0)
    await whileLoading(() => withRecheck(() => updateKeywordSubscribe(change), findChanged), $t('common.loading'))
    tw($t('subscribe.editSuccess'))
    if (isStillHere())
      uigo('back')
  }

  return reactive({
    mode,
    id,
    orderNo: query.orderNo,
    saved,
    fields,
    plan,
    wrongPrice,
    isChanged: computed(() => keywordsOf(fields.keyword).join() !== saved?.data?.keywords.join()),
    // Inside the arrow the name means the imported rule, not this property; the form adds its mode
    // and the number of updates so far.
    isLocked: (field: Parameters<typeof isLocked>[0]) => isLocked(field, mode, saved?.data?.updateNum),
    checkPrice,
    check,
    saveKeywords,
  })
}

export type KeywordForm = ReturnType<typeof useWatchForm>
