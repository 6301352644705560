import type { CardHolder, PayAnswer, PayType } from '@/domain/payment/payment'
import { getIsYybPc } from '@/platform/native'
import { get, post } from '@/request'

/** In yen. */
export interface Balance {
  nowMoney: number
  /** Recharged so far. */
  recharge: number
  /** Spent so far. */
  orderStatusSum: number
}

export const getuserDalance = () => get<Balance>('user/balance')

export interface BillRecord {
  title: string
  category?: string
  /** Money came in. */
  pm: boolean
  number: number | string
  currency?: string
  add_time: string
}

/** What moved the balance, by day. */
export const getBillList = (query: { page: number, limit: number, type: 'all' | 'expenditure' | 'income' }) =>
  get<{ list: { date: string, list: BillRecord[] }[], totalPage: number }>('recharge/bill/record', query)

// Recharging the balance.

export interface RechargeConfig {
  rechargeQuota: { id: number }[]
  /** Yuan of one yen. */
  rate: number
  rechargeAttention?: string[]
}

export interface RechargeOrder extends CardHolder {
  /** In whole yen. */
  price: number
  /** The id of the first quota of the configuration; 0 without one. */
  rechar_id: number
  /** Absent for WeChat, which has `type` 0 instead. */
  payType?: PayType
  type?: 0
  /** The channel, such as "weixinAppIos". */
  from: string
  currency?: 'JPY'
}

/** A card that was refused has a false `status` and says why. */
export type RechargeAnswer = PayAnswer & { message?: string }

export interface Recharge {
  orderNo?: string
  orderId?: string
  rechargeType: PayType
  price: number
  paid: boolean
  createTime: string
}

export const getRechargeApi = () => get<RechargeConfig>('recharge/index')
export const rechargeAll = (order: RechargeOrder) => post<RechargeAnswer>('recharge/all', order, { forcePc: getIsYybPc() })
export const getRechargeDetail = (orderNo: string) => get<Recharge>(`recharge/detail/${encodeURIComponent(orderNo)}`)
export const paypalExecuterechargementResult = (result: { paypal: string, orderId: string, paymentId: string, payerId: string }) =>
  post('recharge/paypalExecute', result)
/** Whether the payment of an order has arrived. */
export const userQueryPayResult = (orderNo: string) => get<boolean>('pay/queryPayResult', { orderNo })

// Commission: into the balance, or out to the user.

export const transferIn = (amount: { price: number | string }) => post('recharge/transferIn', amount, undefined, true)

export interface Withdrawal {
  extractType: 'bank' | 'weixin' | 'alipay'
  /** With up to two decimals. */
  money: string
  /** Who holds the card, or the account at WeChat or Alipay. */
  name: string
  cardum?: string
  bankName?: string
  wechat?: string
  alipayCode?: string
  /** A picture of the account's code, instead of typing it. */
  qrcodeUrl?: string
}

export const extractUser = () => get<{ minPrice: number | string }>('extract/user')
export const extractBank = () => get<string[]>('extract/bank')
export const extractCash = (withdrawal: Withdrawal) => post('extract/cash', withdrawal)
export const getRecordApi = (query: { page: number, limit: number }) => get<{ list: unknown[] }>('extract/record', query)
