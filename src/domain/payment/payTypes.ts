import type { PayKey, PayType } from './payment'

/** Every pay type but "offline", which only old orders carry. */
export type OfferedPayType = Exclude<PayType, 'offline'>

/** What is paid for. Orders are those of goods, also of the purchasing agent's and of auctions. */
export type Purpose = 'orders' | 'recharges' | 'subscriptions' | 'photoServices'

interface PayTypeFacts {
  /** What the service's switches for it begin with: `aliPay`, `aliPayStatus`, `aliPaySort`. */
  key: PayKey
  /** Keys of its texts: in lists, below that, and on what was paid by it. */
  name: string
  title: string
  label: string
  /** On the snapshot of an order, which strangers read: in simplified and traditional Chinese, and in English. */
  publicNames: readonly [string, string, string]
  /** What reports call it. */
  reportLabel: string
  /** The `type` of the event "user_pay"; null where no provider takes part. */
  successEvent: string | null
  /** What the user pays on top, as a fraction of the amount. */
  surcharge: number
  offeredFor: readonly Purpose[]
  /** Offered, too, when the service doesn't tell. */
  isUsual: boolean
  icon: { letter: string, colour: string } // to be filled in: the marks that come with the providers' kits
  /** A promotion of the service may replace its `title`. */
  isPromotable?: true
}

const everywhere = ['orders', 'recharges', 'subscriptions', 'photoServices'] as const

/** All that the client knows of each pay type, in the order of the default list. */
export const payTypes = {
  weixin: {
    key: 'weixinPay',
    name: 'common.wechatPay',
    title: 'common.wechatPayText',
    label: 'user_payment.wechatPay',
    publicNames: ['微信', '微信', 'WeChat'],
    reportLabel: '微信支付',
    successEvent: 'wx_pay_success',
    surcharge: 0,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: '微', colour: '#12b75f' },
    isPromotable: true,
  },
  yue: {
    key: 'yuePay',
    name: 'common.balancePay',
    title: 'common.balancePayText',
    label: 'common.balancePay',
    publicNames: ['余额', '餘額', 'Balance'],
    reportLabel: 'yue',
    successEvent: null,
    surcharge: 0,
    offeredFor: ['orders', 'subscriptions', 'photoServices'],
    isUsual: true,
    icon: { letter: '余', colour: '#ff9711' },
  },
  paypal: {
    key: 'paypalPay',
    name: 'common.paypalPayItem',
    title: 'common.paypalPayText',
    label: 'common.paypalPay',
    publicNames: ['PayPal', 'PayPal', 'PayPal'],
    reportLabel: 'Paypal',
    successEvent: 'paypal_pay_success',
    surcharge: 0.05,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: 'P', colour: '#1c3f94' },
  },
  cardpay: {
    key: 'cardPay',
    name: 'common.cardPayItem',
    title: 'common.cardPayText',
    label: 'common.cardPay',
    publicNames: ['信用卡', '信用卡', 'CardPay'],
    reportLabel: '信用卡',
    successEvent: 'card_pay_success',
    surcharge: 0.039,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: '卡', colour: '#6a5be2' },
  },
  alipay: {
    key: 'aliPay',
    name: 'common.aliPay',
    title: 'common.aliPayText',
    label: 'common.aliPay',
    publicNames: ['支付宝', '支付寶', 'Alipay'],
    reportLabel: '支付宝支付',
    successEvent: 'alipay_pay_success',
    surcharge: 0,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: '支', colour: '#1b7cf5' },
  },
  jkopay: {
    key: 'jkoPay',
    name: 'common.streetPayment',
    title: 'streetPayment.streetPaymentTitle',
    label: 'common.streetPayment',
    publicNames: ['街口支付', '街口支付', '街口支付'],
    reportLabel: '街口支付',
    successEvent: 'jkopay_pay_success',
    surcharge: 0,
    offeredFor: ['orders', 'recharges', 'photoServices'],
    isUsual: true,
    icon: { letter: '街', colour: '#d9262e' },
  },
  internationalalipay: {
    key: 'internationalAliPay',
    name: 'common.walletPayment',
    title: 'common.walletPaymentTitle',
    label: 'common.internationalalipay',
    publicNames: ['Alipay支付', 'Alipay支付', 'Alipay'],
    reportLabel: 'Alipay支付',
    successEvent: 'alipay_pay_success',
    surcharge: 0.03,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: 'A', colour: '#0d99e5' },
  },
  aftee: {
    key: 'aftee',
    name: 'common.aftee',
    title: 'common.afteePaymentTitle',
    label: 'common.afteePayText',
    publicNames: ['AFTEE支付', 'AFTEE支付', 'AFTEE'],
    reportLabel: 'AFTEE',
    successEvent: 'aftee_pay_success',
    surcharge: 0.05,
    offeredFor: ['orders'],
    isUsual: false,
    icon: { letter: 'A', colour: '#14a8a0' },
  },
  unionpay: {
    key: 'unionPay',
    name: 'common.unionPay',
    title: 'common.unionPayText',
    label: 'common.unionPay',
    publicNames: ['银联支付', '銀聯支付', 'UnionPay'],
    reportLabel: '银联支付',
    successEvent: 'unionpay_pay_success',
    surcharge: 0,
    offeredFor: everywhere,
    isUsual: false,
    icon: { letter: '银', colour: '#0a6b7c' },
    isPromotable: true,
  },
  antompay: {
    key: 'antomPay',
    name: 'common.aliPay',
    title: 'common.aliPayText',
    label: 'common.aliPay',
    publicNames: ['支付宝支付', '支付寶支付', 'Alipay'],
    reportLabel: '支付宝支付',
    successEvent: 'antompay_pay_success',
    surcharge: 0,
    offeredFor: everywhere,
    isUsual: true,
    icon: { letter: '支', colour: '#1b7cf5' },
    isPromotable: true,
  },
} as const satisfies Record<OfferedPayType, PayTypeFacts>

export const isOfferedPayType = (value: string): value is OfferedPayType => Object.keys(payTypes).includes(value)

/** Nothing for "offline", and for a type that the client doesn't know yet. */
export const factsOf = (payType = ''): PayTypeFacts | undefined => isOfferedPayType(payType) ? payTypes[payType] : undefined

export const isOfferedFor = (payType: string, purpose: Purpose) => Boolean(factsOf(payType)?.offeredFor.includes(purpose))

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
