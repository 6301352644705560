import { get, post } from '@/request'

export interface ChangedAgreement { key: string, agreementName: string, articleId: number }

export interface AgreementReminder {
  /** The user has to be told. */
  mandatoryAgreementRemind: boolean
  /** Chooses the wording. */
  noticeType: number
  forceUpdateAgreement?: ChangedAgreement[]
  forceCreateAgreement?: ChangedAgreement[]
}

export const getUserAgreementReminder = (query: { version: number }) => get<AgreementReminder>('mandatory/agreement/necessity', query)
export const saveUserAgreementReminder = (answer: { isAgree: boolean, version: number }) => post('mandatory/agreement/save', answer)

/** What a user agreed to, and where. */
export interface Consent {
  sceneCode: string
  actionType: string
  agreementVersion: string
  title: string
  /** At a login: the kind of account, "email" or "phone". */
  account?: string
  extraData?: object
}

export const regulatoryLogAdd = (consent: Consent) => post('regulatory/log/add', consent, { noAuth: true })
