import type { DisplayCurrency } from '../money/currency'

/** The logged-in user as GET "user" tells of them. */
export interface UserInfo {
  uid: number
  /** The member id; empty until an e-mail is bound. */
  userCode: string
  nickname: string
  avatar: string
  /** "CN" marks a mainland user. */
  areaCode: string
  /** Empty while none is bound. */
  phone: string
  /** The text "false" while none is bound. */
  email: string
  /** Year-month-day; empty until the user gives it. */
  birthday: string
  sex: number
  isBindWechat: boolean
  isSetPassword: boolean
  isSetPayPassword: boolean

  /** In yen. */
  nowMoney: number
  /** What older records have in its place. */
  now_money?: number
  /** The balance may be recharged. */
  rechargeSwitch?: boolean
  brokeragePrice: number
  integral: number
  couponCount: number
  exchangeRateFrontResp: DisplayCurrency
  /** Yuan of one yen. */
  rate: number

  /** The member level, 1 to 7. */
  grade: number
  level: number
  vipName: string
  isVipV2: boolean
  isActiveVIP: boolean
  isVIPCenter: boolean
  vipIntroduce: { vipIntroduceEnum: 'INACTIVE' | 'BIRTHDAY' | 'BIRTHMONTH' | 'WAIT_RECEIVE' | '' }
  /** A usable account has both set. */
  logOff: boolean
  status: boolean

  /** 1 restricts forwarding: such a user never sees the Korean market. */
  transferType: 0 | 1
  isNewTransfer: boolean
  isSyncToCrm: boolean
  isInviteEventShow: boolean
  isAccessAllSite: boolean
  canReportNum: number
}

export interface Address {
  id: number
  realName: string
  phone: string
  province: string
  city: string
  district: string
  cityId: number
  detail: string
  postCode: string
  isDefault: boolean
}

/** The e-mail address that is bound, or the empty text. */
export const boundEmail = ({ email }: Partial<UserInfo>) => email && email !== 'false' ? email : ''

/** A phone number with its middle hidden. */
export const maskPhone = (phone = '') => phone && `${phone.slice(0, 3)}****${phone.slice(7)}`
