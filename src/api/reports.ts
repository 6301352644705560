import { post } from '@/request'

interface Reported { name?: string, image?: string, info?: string }

/** What a user finds wrong with a product or its seller. */
export interface UserReport {
  /** 0 the product, 1 the seller. */
  reportTarget: number
  reportType: number
  reportDescription: string
  reportBy: number
  originSite: string
  externalProductId?: string
  externalProductUrl?: string
  externalProductInfo?: Reported
  sellerId?: string
  sellerUrl?: string
  sellerInfo?: Reported
}

export const userReport = (report: UserReport) => post('report/userReport', report)

export interface BlockAppeal {
  /** 0 waits for a person, 1 unblocked, 2 stays blocked, 3 being checked by AI, which 4 found something or 5 can't tell. */
  status: number
  isSubmit: boolean
  isCurrentUser: boolean
  isSynchronization: boolean
}

/** How it stands with a product that was blocked for its words. */
export const getProductSensitiveAppeal = (product: { externalProductId: string, originSite: string }) =>
  post<BlockAppeal>('appeal/get/productSensitiveAppeal', product)

/** A keyword was translated badly. */
export const sendTranslationFeedback = (keywords: { originStr: string, transStr: string }) => post('report/translate/feedback', keywords)

/** What the client has recorded, for the support staff; `jsonData` and `systemInfo` are JSON texts. */
export interface DiagnosticLog {
  jsonData: string
  systemInfo: string
  deviceModel: string
  appPlatform: string
  platform: string
  adProType: string
  appVersion: number | string
}

export const uploadData = (log: DiagnosticLog) => post('user/uploadData', log, { noAuth: true })
