import type { SellerMessage, SellerMessageQuery } from '@/api/sellerMessages'

/** The stages of a message, as the service numbers them. */
export const stages = { reviewing: 1, sent: 2, cancelled: 3, confirmed: 4 } as const
export type Stage = typeof stages[keyof typeof stages]

export interface Filter extends Pick<SellerMessageQuery, 'type' | 'sellerAnswer'> {
  /** Days as "2026-01-31"; empty for no bound. */
  from: string
  to: string
}

export const noFilter: Readonly<Filter> = { type: '', sellerAnswer: 2, from: '', to: '' }

/** Only what was sent can have an answer. */
export function queryOf({ type, sellerAnswer, from, to }: Filter, status: Stage) {
  return { status, type, startTime: from && `${from} 00:00:00`, endTime: to && `${to} 23:59:59`, sellerAnswer: status === stages.sent ? sellerAnswer : 2 }
}

export const isFiltered = (filter: Filter, stage: Stage) => JSON.stringify(queryOf(filter, stage)) !== JSON.stringify(queryOf(noFilter, stage))

/** Which of its rows and buttons a message has in a stage. */
export function partsOf({ type, status, isUsed, messageStatus, reviewContent }: SellerMessage, stage: Stage) {
  const isPrepaid = type === 1 || type === 2
  return {
    isPrepaid,
    refund: isPrepaid && (stage === stages.cancelled || messageStatus === '差额已退'),
    actualPayment: isPrepaid && status === 5 && (stage === stages.cancelled || stage === stages.confirmed),
    refusal: status === 2 && Boolean(reviewContent),
    cancel: status === 0 && isUsed === 1,
    buyNow: stage === stages.sent && type === 1,
  }
}

export const shortened = (text?: string) => text && text.length > 100 ? `${text.slice(0, 100)}...` : text
