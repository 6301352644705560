/*
 * Keeps the answers to a ticket form and derives from them which fields show, which questions are
 * on offer, the tip and the picker's scope. `form` is a function of the query, the chosen question
 * and the user's transfer system, and `spec` computes it anew when one of these changes. Input
 * comes in through `changeConsultType` and `answer`, which also refresh the history and raise
 * notices.
 */
import type { Field, Form } from '../forms/spec'
import type { LookupScope } from './lookups'
import type { Answer, Answers } from '@/domain/tickets/form'
import type { Query } from '@/platform/pageQuery'
import { computed, reactive, watch } from 'vue'
import { availableOptions } from '@/api/tickets'
import { useLoad } from '@/composables/loading/load'
import { alert } from '@/composables/ui/dialogs'
import { historyKeyword, isShow, isSubject, isUpload, trimmed } from '@/domain/tickets/form'
import { NO, tipOf, withAvailability } from '@/domain/tickets/options'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { offerUrging } from './urging'
import { useHistory } from './useHistory'

/** The answers to a form, and all that follows from them. */
export function useTicketForm(form: Form, query: Query) {
  const app = useApp()
  const answers: Answers & { consultType: number | null } = reactive({ consultType: null })
  const isNewTransfer = computed(() => Boolean(app.userInfo.isNewTransfer))
  const spec = computed(() => form({ query, consultType: answers.consultType, isNewTransfer: isNewTransfer.value }))

  // Read once from the first spec, before a question is chosen; later changes to the spec don't
  // reach these three.
  const { echatTag, about, fields } = spec.value
  const uploads = fields.filter(({ control }) => isUpload(control))
  // The upload fields come last, so each starts with a list of its own to which files can be
  // added, whatever the preset answers hold.
  Object.assign(answers, spec.value.answers, Object.fromEntries(uploads.map(({ key }) => [key, []])))

  const history = useHistory(echatTag)
  const reloadHistory = () => history.ask({ consultType: answers.consultType ?? '', keyword: historyKeyword(trimmed(answers)) })

  const availability = useLoad(async () => about && (await availableOptions({ echatTag, ...about }) ?? []))
  const consultTypes = computed(() => {
    // A failed load counts as nothing allowed. While it is still running, or where the form has no
    // `about`, there is no data and the questions stay as the spec has them.
    const allowed = availability.state === 'failed' ? [] : availability.data
    return allowed ? withAvailability(spec.value.consultTypes, allowed) : spec.value.consultTypes
  })
  const chosen = computed(() => spec.value.consultTypes.find(({ value }) => value === answers.consultType))

  // The user's record may come after he has chosen what his forwarding system doesn't have.
  watch(chosen, (option) => {
    if (!option)
      answers.consultType = null
  })

  function changeConsultType(value: number) {
    answers.consultType = value
    // Read after the answer is set, since `spec` depends on it: these are the effects of the new
    // question, not of the one before.
    const { clears = [], history: effect } = spec.value.onConsultType ?? {}
    for (const key of clears)
      answers[key] = ''
    if (effect === 'reload')
      reloadHistory()
    else if (effect === 'clear')
      history.ask()
  }

  function answer({ key, control, notices, asksForUrging }: Field, value: Answer) {
    answers[key] = value
    // The answer serves as the key: 1 picks the notice under 1, while text that isn't a number
    // gives NaN and no notice.
    const notice = notices?.[Number(value)]
    if (notice)
      alert({ title: '提示', text: notice, confirmText: '我知道了' })
    if (asksForUrging && value === NO)
      offerUrging(String(answers.productId ?? ''))
    if (isSubject(control))
      reloadHistory()
  }

  // The layout's keys set the order, not the list of fields. Several fields may share a key, and
  // those that the answers call for are kept.
  const shownOf = (keys: string[] = []) => keys.flatMap(key => spec.value.fields.filter(field => field.key === key && isShow(field, answers)))
  const section = computed(() => shownOf(spec.value.layout.section))

  const tip = computed(() => {
    const key = chosen.value && !spec.value.isOlder && tipOf(chosen.value, answers.line)
    return key ? $t(key) : ''
  })

  const scope = computed<LookupScope>(() => ({
    echatTag,
    consultType: answers.consultType ?? '',
    orderId: String(answers.orderId ?? ''),
    showOldAndNewPackages: isNewTransfer.value && chosen.value?.showOldAndNewPackages,
  }))

  // `reactive` unwraps the computed values, so `useSubmit` can read `form.spec` directly.
  // Submitting needs a chosen question and no `NO` in a shown section field that asks for urging.
  return reactive({
    spec,
    answers,
    consultTypes,
    availability,
    history,
    section,
    cards: computed(() => shownOf(spec.value.layout.cards)),
    tip,
    scope,
    canSubmit: computed(() => Boolean(chosen.value) && !section.value.some(({ key, asksForUrging }) => asksForUrging && answers[key] === NO)),
    changeConsultType,
    answer,
  })
}

export type TicketFormState = ReturnType<typeof useTicketForm>
