import type { PayKey, PayType } from './payment'

/** Every pay type but "offline", which only old orders carry. */
export type OfferedPayType = Exclude<PayType, 'offline'>

interface PayTypeFacts {
  /** What the service's switches for it begin with: `aliPay`, `aliPayStatus`, `aliPaySort`. */
  key: PayKey
  /** Keys of its texts: in lists, below that, and on what was paid by it. */
  name: string
  title: string
  label: string
  /** What reports call it. */
  reportLabel?: string
  icon: { letter: string, colour: string }
  /** A promotion of the service may replace its `title`. */
  isPromotable?: true
}

/** In the order of the default list. */
export const payTypes = {
  weixin: { key: 'weixinPay', name: 'common.wechatPay', title: 'common.wechatPayText', label: 'user_payment.wechatPay', reportLabel: '微信支付', icon: { letter: '微', colour: '#12b75f' }, isPromotable: true },
  yue: { key: 'yuePay', name: 'common.balancePay', title: 'common.balancePayText', label: 'common.balancePay', icon: { letter: '余', colour: '#ff9711' } },
  paypal: { key: 'paypalPay', name: 'common.paypalPayItem', title: 'common.paypalPayText', label: 'common.paypalPay', reportLabel: 'Paypal', icon: { letter: 'P', colour: '#1c3f94' } },
  cardpay: { key: 'cardPay', name: 'common.cardPayItem', title: 'common.cardPayText', label: 'common.cardPay', reportLabel: '信用卡', icon: { letter: '卡', colour: '#6a5be2' } },
  alipay: { key: 'aliPay', name: 'common.aliPay', title: 'common.aliPayText', label: 'common.aliPay', reportLabel: '支付宝支付', icon: { letter: '支', colour: '#1b7cf5' } },
  jkopay: { key: 'jkoPay', name: 'common.streetPayment', title: 'streetPayment.streetPaymentTitle', label: 'common.streetPayment', reportLabel: '街口支付', icon: { letter: '街', colour: '#d9262e' } },
  internationalalipay: { key: 'internationalAliPay', name: 'common.walletPayment', title: 'common.walletPaymentTitle', label: 'common.internationalalipay', reportLabel: 'Alipay支付', icon: { letter: 'A', colour: '#0d99e5' } },
  aftee: { key: 'aftee', name: 'common.aftee', title: 'common.afteePaymentTitle', label: 'common.afteePayText', reportLabel: 'AFTEE', icon: { letter: 'A', colour: '#14a8a0' } },
  unionpay: { key: 'unionPay', name: 'common.unionPay', title: 'common.unionPayText', label: 'common.unionPay', reportLabel: '银联支付', icon: { letter: '银', colour: '#0a6b7c' }, isPromotable: true },
  antompay: { key: 'antomPay', name: 'common.aliPay', title: 'common.aliPayText', label: 'common.aliPay', reportLabel: '支付宝支付', icon: { letter: '支', colour: '#1b7cf5' }, isPromotable: true },
} as const satisfies Record<OfferedPayType, PayTypeFacts>

export const isOfferedPayType = (value: string): value is OfferedPayType => Object.keys(payTypes).includes(value)

const factsOf = (payType: string): PayTypeFacts | undefined => isOfferedPayType(payType) ? payTypes[payType] : undefined

/**
 * The `status` in the address of the result page. Only two count there: a cancellation, and that the payment may still
 * be at work. For the others it asks the service.
 */
export const PayStatus = { SUCCESS: 1, CANCELLED: 2, CARD_FAILED: 3, UNKNOWN: 4, FAILED: 10 } as const

/** The channel that a pay call names. On a PC it is "pc" whatever pays. */
export function detectPayChannel(payType: string, { isIos = false, isPc = false } = {}): string {
  if (isPc)
    return 'pc'
  if (payType === 'alipay' || payType === 'internationalalipay')
    return 'appAliPay'
  if (payType === 'weixin' || payType === 'yue' || payType === 'paypal')
    return isIos ? 'weixinAppIos' : 'weixinAppAndroid'
  return payType
}

const payTypeOfChannel = new Map([
  ...['public', 'routine', 'pc', 'weixinh5', 'weixinAppIos', 'weixinAppAndroid'].map(channel => [channel, 'weixin'] as const),
  ['appAliPay', 'alipay'],
  ['antom', 'antompay'],
])

/** Answers and addresses name a channel where they mean its pay type. */
export const normalizePayType = (value = '') => payTypeOfChannel.get(value) ?? value

/** The key of the text that tells how something was paid. */
export const payTypeLabelKey = (payType: string) =>
  isOfferedPayType(payType) ? payTypes[payType].label : payType === 'offline' ? 'common.offlinePay' : undefined

/** For reports: "alipay 支付宝支付". */
export const formatPayMethodLabel = (payType = '') => payType && `${payType} ${factsOf(payType)?.reportLabel ?? payType}`
