/** The legal texts that pages link by name, and what the service calls them. */
export const AGREEMENT_KEY_TO_TYPE_ID = {
  userAgreement: 1,
  privacyPolicy: 2,
  applicationPermissionUsage: 3,
  overseasPurchaseRiskNotice: 4,
  crossBorderConsumerNotice: 5,
  realNameAuthenticationAgreement: 7,
  balanceRechargeAgreement: 8,
  softwareLicenseAgreement: 9,
  personalInfoShare: 10,
  cancelAccountRule: 11,
  balancePayAgreement: 12,
}

export type AgreementKey = keyof typeof AGREEMENT_KEY_TO_TYPE_ID

export const isAgreementKey = (text: string): text is AgreementKey => Object.keys(AGREEMENT_KEY_TO_TYPE_ID).includes(text)
