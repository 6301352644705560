import { AGREEMENT_KEY_TO_TYPE_ID, isAgreementKey } from '@/domain/account/agreement'
import { get, post, put } from '@/request'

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

/** An agreement that the user confirms before ordering: 4 the risks of buying abroad, 5 the notice to consumers, 6 the use of personal data. */
export interface OrderAgreement {
  id: number
  confirm: boolean
  article: { content: string }
}

/** The article in force for a kind of agreement. */
export const getAgreementInfo = (query: { id: number | string }) => get<{ article?: { id?: number | string } } | null>('agreement/info', query, { noAuth: true, beforeConsent: true })

/** The article that holds an agreement at present; empty when there is none. */
export async function resolveAgreementArticleId(key: string): Promise<number | string> {
  if (!isAgreementKey(key))
    return ''
  return (await getAgreementInfo({ id: AGREEMENT_KEY_TO_TYPE_ID[key] }))?.article?.id || ''
}

export const getOrderAgreementInfo = () => get<OrderAgreement[]>('agreement/order/details')
export const confirmOrderAgreement = ({ id }: { id: number }) => put(`agreement/confirm/${id}`)
export const cancelOrderAgreement = ({ id }: { id: number }) => put(`agreement/cancel/${id}`)
