/*
 * Keeps a box of messages and unread notices for each user and counts what is unread. The demo
 * user's box is filled at the start from his orders and one offer; others get an empty one when
 * first asked for. `of` hands out the box itself, so what a caller changes in it shows in the next
 * count.
 */
import type { Buying } from './buying'
import type { Offer } from './offer'
import type { User } from './users'
import type { Message, Notice } from '@/api/notices'
import { notices } from './articleTexts'
import { chinaTime, day } from './time'

type Draft = Omit<Message, 'id' | 'sendTimeDate'>

/**
 * Only the first order's message is unread, and the one about the price; with notice 2003 that
 * makes three, given at least one order.
 */
function demoMessages(orderNos: string[], { id, site, seller, title }: Offer): Draft[] {
  return [
    ...orderNos.map((orderId, index) =>
      ({ msgType: 1, jumpType: 1, orderId, title: '订单状态已更新', context: `您的订单 ${orderId} 有新的进展，点击查看详情。`, isRead: index === 0 ? 0 : 1 })),
    { msgType: 1, jumpType: 11, title: '包裹待支付', context: '包裹已打包完成，请支付国际运费。', isRead: 1 },
    { msgType: 1, jumpType: 15, title: '售后申请已受理', context: '我们已联系卖家，请耐心等待。', isRead: 1 },
    { msgType: 2, jumpType: 2, serviceType: 2, externalProductId: id, originSite: site, title: '收藏的商品降价了', context: `「${title}」降价了，快去看看吧。`, isRead: 0 },
    { msgType: 2, jumpType: 3, serviceType: 3, sellerId: String(seller.id), originSite: site, title: '收藏的卖家上新了', context: '您收藏的卖家上架了新商品。', isRead: 1 },
    { msgType: 2, jumpType: 4, serviceType: 4, title: '优惠券即将到期', context: '您有一张优惠券将在三天后到期。', isRead: 1 },
    { msgType: 2, jumpType: 5, serviceType: 5, title: '积分已到账', context: '新人奖励积分已发放，下单时可抵扣。', isRead: 1 },
    { msgType: 4, jumpType: 8, serviceType: 9, externalUrl: '/chat/web/ticket', title: '工单有新的回复', context: '客服已回复您关于包裹加固的咨询。', isRead: 1 },
  ]
}

/** What the service tells its users. The demo account has some of every kind, three of them unread. */
export function createInbox(now: number, demoUser: User, orders: Buying['orders'], offer: Offer) {
  const drafts = demoMessages(orders.of(demoUser).map(({ orderNo }) => orderNo), offer)
  // The index sets both id and age: the third draft gets id 3 and is dated two days back.
  const messages = drafts.map((draft, index): Message => ({ ...draft, id: index + 1, sendTimeDate: chinaTime(now - index * day) }))
  const boxes = new Map([[demoUser, { messages, unreadNotices: new Set([2003]) }]])

  // Boxes are found by the user object itself, so a copy of a user would get a box of its own.
  function of(user: User) {
    if (!boxes.has(user))
      boxes.set(user, { messages: [], unreadNotices: new Set() })
    return boxes.get(user)!
  }

  return {
    of,
    unreadCount: (user: User) => of(user).unreadNotices.size + of(user).messages.filter(({ isRead }) => !isRead).length,
    // Notices stand nine days apart, the first dated `now`. For guests `user` is undefined, which
    // skips the lookup and gives 1, the same as a notice already read.
    notices: (user?: User): Notice[] => Object.entries(notices).reverse().map(([id, { title }], index) => ({
      id: Number(id),
      info: title,
      time: chinaTime(now - index * 9 * day),
      isVisit: user && of(user).unreadNotices.has(Number(id)) ? 2 : 1,
      url: `/subPackages/pagesOther/news_details/index?id=${id}`,
    })),
  }
}
