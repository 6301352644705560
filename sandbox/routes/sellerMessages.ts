/*
 * Lets a user leave messages and price offers to sellers, then list, read, cancel or buy from
 * them. The world's sellerMessages holds the messages and carries out each change; the code here
 * turns requests into its calls and messages into records. The states table links the two sides,
 * giving each state the tab it is listed under and the status it is told with.
 */
import type { Routes } from '.'
import type { SellerMessage } from '../world/sellerMessages'
import type { SellerMessage as MessageRecord, SellerMessageQuery, SellerMessageRequest } from '@/api/sellerMessages'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { wantedOffer } from '../wanted'
import { toYuan } from '../world/money'
import { askedPrice, bargainingThreshold, lowestOffer } from '../world/sellerMessages'
import { chinaTime, dayOf } from '../world/time'

/**
 * tab is what the list filters by, and the rest goes into the record. Cancelled and refused
 * messages share tab 3 but differ in status, so the two numbers must not be mixed up.
 */
const states = {
  reviewing: { tab: 1, status: 0, messageStatus: '审核中' },
  sent: { tab: 2, status: 1, messageStatus: '已留言' },
  cancelled: { tab: 3, status: 4, messageStatus: '已取消' },
  refused: { tab: 3, status: 2, messageStatus: '已拒绝' },
  bought: { tab: 4, status: 5, messageStatus: '确认可采购' },
}

/**
 * paid falls back to the asked price when it is undefined, as happens when the list finds no order
 * for a message. The price fields are told only for types other than 0, and refundPrice is the
 * paid sum under tab 3 and 0 elsewhere. messageNo joins 'LY', the day without hyphens and the id.
 */
function recordOf(message: SellerMessage, paid = askedPrice(message)): MessageRecord {
  const { id, type, state, offer, created, content, minPrice, prePrice, orderNo, reviewContent, hasNews } = message
  const { tab, ...told } = states[state]
  return {
    ...told,
    id,
    type,
    content,
    minPrice,
    prePrice,
    orderNo,
    reviewContent,
    isUsed: 1,
    newMessage: Boolean(hasNews),
    messageNo: `LY${dayOf(created).replaceAll('-', '')}${id}`,
    createTime: chinaTime(created),
    ...type !== 0 && { payPrice: paid, convertPayPrice: toYuan(paid), buyPrice: paid, refundPrice: tab === 3 ? paid : 0 },
    externalProductId: offer.id,
    originSite: offer.site.toUpperCase(),
    image: offer.pictures[0] ?? '',
    productName: offer.title,
    price: offer.price,
    convertPrice: toYuan(offer.price),
  }
}

/**
 * All conditions must hold. status is held against the tab, '' as type takes any type, and the
 * times are compared as text with both ends included. For sellerAnswer, 2 takes all messages, 1
 * those with news, and other values those without.
 */
function fits(message: SellerMessage, { status, type, startTime, endTime, sellerAnswer }: SellerMessageQuery): boolean {
  const time = chinaTime(message.created)
  return states[message.state].tab === status
    && (type === '' || message.type === type)
    && (!startTime || startTime <= time) && (!endTime || time <= endTime)
    && (sellerAnswer === 2 || Boolean(message.hasNews) === (sellerAnswer === 1))
}

interface OfProduct { Querystring: { itemId: string, originSite: string, price?: string } }
interface ById { Querystring: { id: string } }

export const sellerMessages: Routes = (server, world) => {
  const offerOf = ({ originSite, itemId }: OfProduct['Querystring']) => wantedOffer(world(), originSite, itemId)

  // The threshold travels as text in ok's second argument, with null as the data.
  server.get('/user/message/msgBargainingAmountThreshold', () => ok(null, String(bargainingThreshold)))
  // The lowest offer depends on the price sent and on how long ago the offer was last updated.
  server.get<OfProduct>('/user/message/product/getMinPrice', ({ query }) => ok(lowestOffer(Number(query.price), world().clock.now() - offerOf(query).updated)))
  server.get<OfProduct>('/user/message/product/getShowAskCanBuy', ({ query }) => ok(offerOf(query).purchase === 'manual'))
  // True while a type 1 message of this user about the offer is still 'reviewing' or 'sent'; the
  // other states do not count.
  server.get<OfProduct>('/user/messageInfo/queryForPreOrder', request =>
    ok(world().sellerMessages.about(userOf(request, world()), offerOf(request.query), 1).some(({ state }) => state === 'reviewing' || state === 'sent')))

  for (const url of ['/user/message/apply', '/user/message/applyPay'] as const) {
    server.post<{ Body: SellerMessageRequest }>(url, (request) => {
      const { originSite, externalProductId, type, content, minPrice, prePrice } = request.body
      const offer = wantedOffer(world(), originSite, externalProductId)
      // Only type 1 carries amounts. For other types this is false, and spreading it adds no
      // fields.
      const amounts = type === 1 && { minPrice: Number(minPrice), prePrice: Number(prePrice) }
      const { preOrder } = world().sellerMessages.leave({ user: userOf(request, world()), offer, type, content, ...amounts })
      // A message that led to no preOrder is answered with an empty number.
      return ok({ preOrderNo: preOrder?.preOrderNo ?? '' })
    })
  }

  server.post<{ Body: SellerMessageQuery }>('/user/message/list', (request) => {
    // Both functions are called apart from their object, so they must work without this.
    const { of, orderOf } = world().sellerMessages
    // Filtering precedes paging, so the totals and pages cover the matching messages only.
    const { list, ...page } = pageOf(of(userOf(request, world())).filter(message => fits(message, request.body)), request.body)
    return ok({ ...page, list: list.map(message => recordOf(message, orderOf(message)?.price.payFee)) })
  })

  server.get<ById>('/user/message/userRead', (request) => {
    // Lowers the flag that newMessage and the sellerAnswer filter read.
    world().sellerMessages.get(userOf(request, world()), Number(request.query.id)).hasNews = false
    return ok(true)
  })

  server.get<ById>('/user/message/cancel', (request) => {
    world().sellerMessages.cancel(userOf(request, world()), Number(request.query.id))
    return ok(true)
  })

  server.get<{ Querystring: { messageId: string } }>('/user/messageInfo/buyNow', (request) => {
    world().sellerMessages.buyNow(userOf(request, world()), Number(request.query.messageId))
    return ok(true)
  })
}
