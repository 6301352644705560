/** Photographs that the warehouse takes of bought goods, so that the user can check them. Its times are China's. */
export interface PhotoServiceRecord {
  id: number
  photoSamplesOrderNo?: string
  /** The same number in some answers. */
  photoSamplesNo?: string
  /** Of the order that the goods belong to. */
  orderNo?: string
  externalProductId?: string
  /** One of `PhotoLevel`. */
  serviceType: number
  /** In yen. */
  totalPrice: number
  /** 1 when the packing may be opened. */
  isUnpack?: number
  /** What the user wants photographed. */
  userMark?: string
  orderMark?: string

  images?: string[]
  uploadCount?: number
  uploadTime?: string
  rejectTime?: string
  saleRejectTime?: string
  rephotoRejectTime?: string
  refundTime?: string
  cancelTime?: string
  /** Why a larger service is needed, and which. */
  rejectMark?: string
  recommendServiceType?: number
  /** What was wrong with the photographs: 0 blurred, 1 not as wished, 2 missing or mixed up. */
  rephotoType?: number
  rephotoRejectText?: string

  paid?: boolean
  /** 0 while unpaid. */
  payStatus?: number
  payType?: string
  payPrice?: number
  /** In yuan. */
  convertPayPrice?: number
  refundStatus?: number
  logo?: number
  createTime?: string
}

/** A complaint about the photographed goods. */
export interface AfterSalesRecord {
  saleId: number | string
  /** The platform opened it, not the user. */
  isAdmin?: boolean
  /** 0 too few, 1 the wrong goods, 2 not as described. */
  applyType?: number | null
  /** 0 others are to be sent, 1 they are to go back. */
  saleType?: number | null
  description?: string
  urlList?: string[]
  /** How it ended, or why it was rejected. */
  completeSaleText?: string
}

export interface AfterSalesRequest {
  photoSampleNo: string
  applyType: number
  applyText: string
  salesType: number
  urlList: string[]
}

export interface PhotoServiceDetail {
  /** One of `PhotoStatus`. */
  detailStatus: number
  isEnUser?: boolean
  photoSamplesOrderNo?: string
  photoSamplesInfo: PhotoServiceRecord
  createTime: string
  /** Of the order that the goods belong to. */
  orderNo: string
  saleVo?: AfterSalesRecord | null
}
