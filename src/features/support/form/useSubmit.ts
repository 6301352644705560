/*
 * Checks a ticket form, sends it and opens the page of the new ticket. Missing answers and running
 * uploads stop it with a toast; after that the ticket's kind decides which service gets the
 * request. If a ticket on the same question is still open, it lands in `errorData`, while other
 * failures are thrown on to the caller.
 */
import type { TicketFormState } from './useTicketForm'
import type { OpenedTicket } from '@/api/tickets'
import { onScopeDispose, ref } from 'vue'
import { submitFeedback, submitOrder } from '@/api/tickets'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { firstMissing, isUploading, ticketRequest, trimmed } from '@/domain/tickets/form'
import { splitLink, typeOfKind } from '@/domain/tickets/ticket'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'

/** Sends a form. `handelSubmit` is for a button's `action`, which takes one tap at a time and shows a failure. */
export function useSubmit(form: Pick<TicketFormState, 'spec' | 'answers'>) {
  /** The ticket that is still open with the same question. */
  const errorData = ref<OpenedTicket>()
  // True once a ticket has been sent or the scope is gone; either way later calls do nothing.
  let isOver = false
  onScopeDispose(() => isOver = true)

  function showResult({ ticketId, ticketTime: time, ticketUrl }: OpenedTicket) {
    const { echatTag } = form.spec
    const data = { type: typeOfKind(echatTag), time, ...splitLink(ticketUrl ?? ''), ticketId, echatTag }
    uigo({ type: 'closePageGo', path: '/subPackages/service/settlement/index', data })
  }

  async function handelSubmit() {
    if (isOver)
      return
    const { echatTag, fields, isOlder } = form.spec
    // Older forms have their answers checked and sent untrimmed.
    const answers = isOlder ? form.answers : trimmed(form.answers)
    const missing = firstMissing(fields, answers)
    if (missing)
      return tw($t(missing.prompt) + missing.title)
    if (isUploading(fields, answers))
      return tw('文件上传中，请稍候再提交')

    const words = { file: $t('service.file'), member: `${$t('user.userId')}:${useApp().userInfo.userCode ?? ''}` }
    const send = typeOfKind(echatTag) === 'service' ? submitOrder : submitFeedback
    try {
      const { ticket } = await whileLoading(() => send({ echatTag, ...ticketRequest(fields, answers, words) }), $t('service.submitting'))
      // Who has left meanwhile stays where he is.
      if (!isOver)
        showResult(ticket)
      // Must follow `showResult`, which would be skipped otherwise. It keeps a further tap from
      // sending a second ticket while the page closes.
      isOver = true
      tw($t('service.submittedSuccess'))
    }
    catch (error) {
      // All four conditions guard the cast below: without data there would be no ticket to offer.
      if (isOlder || !isRequestError(error) || error.errorCode !== 'ECHAT_TICKET_EXIST_UN_CLOSED' || !error.answer?.data)
        throw error
      errorData.value = error.answer.data as OpenedTicket
    }
  }

  return { handelSubmit, errorData }
}
