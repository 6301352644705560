import { post } from '@/request'

/** A product or an order that the chat shows to the staff. */
export type ChatCard
  = { cardType: 1, originSite: string, imageUrl: string, productId: string, productPrice: number | string, productName: string }
    | { cardType: 2, originSite: string, imageUrl: string, orderId: string, payTime: string, payPrice: number | string }

/** Gives the link to a chat with the customer service. */
export const getChatLink = (customer: { clientId: string, memo: string } & (ChatCard | object)) =>
  post<{ chatUrlLink: string }>('echat/metaData', customer, { noAuth: true })
