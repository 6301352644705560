/*
 * Chooses the lines of the agreement notice from the kind of reminder. Each line holds text keys
 * with an optional list of agreements between them, so the wording stays with the locale.
 */
import type { AgreementReminder, ChangedAgreement } from '@/api/agreements'
import type { TextKey } from '@/locale'

/** Agreements by name, between two pieces of a sentence. */
export interface NoticeLine { before: TextKey, agreements?: ChangedAgreement[], after?: TextKey }

/**
 * `noticeType` goes through `Number`, so '2' counts like 2.
 */
export function linesOf({ noticeType, forceUpdateAgreement: changed, forceCreateAgreement: added }: AgreementReminder): NoticeLine[] {
  if (Number(noticeType) === 2)
    return [{ before: 'index.recentlyWe', agreements: added, after: 'index.agreementAdjustmentContent2' }]
  const heading: NoticeLine = { before: 'index.agreementNoticeSubTitle' }
  if (Number(noticeType) === 1) {
    return [
      heading,
      { before: 'index.weHaveUpdated', agreements: changed, after: 'index.agreementAdjustmentContent' },
      { before: 'index.protocolAdjustmentExplanation' },
    ]
  }
  // Any other type, a missing one included, gets both lists; either may be undefined here.
  return [
    heading,
    { before: 'index.agreementNoticeUpdateText', agreements: changed, after: 'index.agreementNoticeAgreementText' },
    { before: 'index.agreementNoticeAddText', agreements: added, after: 'index.agreementNoticeAgreementText' },
  ]
}
