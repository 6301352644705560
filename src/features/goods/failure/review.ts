import type { BlockAppeal } from '@/api/reports'
import type { goods_details } from '@/locale/chs'
import { RAKUTEN_ITEM_URL_PREFIX } from '@/domain/links/marketLink'
import { isSameSite } from '@/domain/sites/siteList'

/** The id by which appeals know a product: Rakuten's is shown as its whole address. */
export function externalProductId(id: string, site: string): string {
  if (!isSameSite(site, 'RAKUTEN') || !id.startsWith(RAKUTEN_ITEM_URL_PREFIX))
    return id
  return id.slice(RAKUTEN_ITEM_URL_PREFIX.length).split('?')[0].replace(/\/$/, '')
}

type Text = keyof typeof goods_details

export interface Face {
  texts: Text[]
  /** Something is under way that takes minutes. */
  isBusy?: boolean
  /** One with a `refusal` only tells why it is of no use now. */
  button?: { caption: Text, action: 'appeal' | 'contact' } | { caption: Text, refusal: Text }
}

export const faces = {
  unSubmitted: { texts: ['goodsDetailSensitiveWordTips'], button: { caption: 'goodsDetailApplyAppeal', action: 'appeal' } },
  aiPendingOther: { texts: ['goodsDetailSensitiveWordTips'], button: { caption: 'goodsDetailApplyAppeal', refusal: 'goodsDetailWaitCheckTip' } },
  aiPendingSelf: { texts: ['goodsDetailSumbitAiCheck', 'goodsDetailAiCheckTime'], isBusy: true },
  aiRejected: { texts: ['goodsDetailAiCheckReject'], button: { caption: 'goodsDetailApplyManualAppeal', action: 'appeal' } },
  aiUncertainSelf: { texts: ['goodsDetailAiCheckFail', 'goodsDetailCheckNotice'] },
  manualPending: { texts: ['goodsDetailAiCheckReject'], button: { caption: 'goodsDetailApplyManualAppeal', refusal: 'goodsDetailWaitManualCheckTip' } },
  manualRejected: { texts: ['goodsDetailCheckReject'] },
  manualApproved: { texts: ['goodsDetailCheckSucess'], isBusy: true },
  manualApprovedOverTime: { texts: ['goodsDetailCheckOverTime'], button: { caption: 'contactCustomerService', action: 'contact' } },
  unknown: { texts: ['goodsDetailAiCheckFail'] },
} satisfies Record<string, Face>

export type ReviewState = keyof typeof faces

/** How far the appeal for a blocked product has come, as this user is to see it. */
export function reviewState({ status, isSubmit, isCurrentUser, isSynchronization }: Partial<BlockAppeal>): ReviewState {
  if (isSubmit === false)
    return 'unSubmitted'
  switch (status) {
    case 0: return 'manualPending'
    case 1: return isSynchronization ? 'manualApproved' : 'manualApprovedOverTime'
    case 2: return 'manualRejected'
    case 3: return isCurrentUser ? 'aiPendingSelf' : 'aiPendingOther'
    case 4: return 'aiRejected'
    case 5: return isCurrentUser ? 'aiUncertainSelf' : 'aiPendingOther'
    default: return 'unknown'
  }
}
