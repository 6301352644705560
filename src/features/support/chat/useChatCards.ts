import type { CardQuery, ChatCard } from '@/api/tickets'
import type { PushEvent } from '@/platform/chatSdk'
import { usePagedList } from '@/composables/loading/paging'
import { useQuery } from '@/composables/navigation/query'
import { initEchatSDK } from '@/platform/chatSdk'

interface Options<Row> {
  ask: (query: CardQuery) => Promise<{ list: Row[], totalPage: number }>
  key: (row: Row) => string
  onSdkFailure?: () => void
}

const eventFields = ['memo', 'title', 'imageUrl', 'urlForStaff', 'urlForVisitor', 'eventId', 'customizeMsgType', 'question', 'visibility'] as const

/** The chat wants every field, also those that the service has left out. */
const visitorEvent = (card: ChatCard) => ({ ...Object.fromEntries(eventFields.map(field => [field, card[field] ?? ''])), content: card.content })

/** What can be sent into the chat that has opened this page. Its signed query goes on unchanged, to its script and to the service. */
export function useChatCards<Row>({ ask, key, onSdkFailure = () => {} }: Options<Row>) {
  const config = { ...useQuery() }
  let keyword = ''
  const cards = usePagedList(async ({ page, limit }) => {
    const { list, totalPage } = await ask({ page, limit, keyword, ...config })
    return { list, totalPage: totalPage ?? page }
  }, { key })

  let push: PushEvent | undefined
  initEchatSDK(config).then(ready => push = ready, onSdkFailure)

  function resetSearch(text: string) {
    keyword = text
    cards.reload()
  }

  function sendEvent(card?: ChatCard) {
    if (card)
      push?.(visitorEvent(card))
  }

  return { cards, resetSearch, sendEvent }
}
