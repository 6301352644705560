import type { Goods } from './goods'
import type { SelectedSku } from './selection'

/** What a product goes by, wherever something is told of it. `askedId` is that by which its page has it. */
export function goodsIds({ id, externalProductId, selfStore, template, zozotown }: Goods, sku: SelectedSku, askedId: string) {
  // The chat service wants an id that is an address spelled without slashes.
  const chat = id.replaceAll('://', '__h__').replaceAll('/', '__d__')
  return {
    /** Of copied links and cards, and of the call that counts them. */
    link: id,
    poster: (selfStore && externalProductId) || id,
    chat,
    /** Of the card that the chat begins with. */
    chatCard: (template && (sku.barCode || sku.productId)) || chat,
    favourite: zozotown ? askedId : id,
    footprint: zozotown ? askedId : id,
  }
}
