/*
 * Lists earlier tickets page by page for the question asked last. `ask` stores the question and
 * reloads the list, whose loader reads it anew on each call.
 */
import type { TicketKind, TicketRecord } from '@/domain/tickets/ticket'
import { computed } from 'vue'
import { queryWorkOrderRecords } from '@/api/tickets'
import { usePagedList } from '@/composables/loading/paging'
import { ticketCategories, typeOfKind } from '@/domain/tickets/ticket'

interface Question { consultType: number | string, keyword: string }

/** The user's earlier tickets with the same question about the same thing. */
export function useHistory(echatTag: TicketKind) {
  // While this is undefined, the loader returns it as it is and sends no request, so `ask()`
  // serves to empty the list.
  let question: Question | undefined
  const ticketCategory = ticketCategories[typeOfKind(echatTag)]
  const list = usePagedList<TicketRecord>(
    async ({ page, limit }) => question && queryWorkOrderRecords({ page, limit, echatTag, ticketCategory, ...question }),
    { limit: 10, key: ticket => ticket.ticketId },
  )

  /** Without a question there are none. */
  function ask(asked?: Question) {
    question = asked
    list.reload()
  }

  return { list, ask, hasTickets: computed(() => list.batches.length > 0) }
}
