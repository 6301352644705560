import type { Amount } from '../product/product'

/** The ways to pay; "yue" is the user's balance. */
export type PayType = 'weixin' | 'alipay' | 'internationalalipay' | 'paypal' | 'cardpay' | 'yue' | 'unionpay' | 'antompay' | 'jkopay' | 'aftee' | 'offline'

/** The names that the service's switches have for them. */
export type PayKey = 'weixinPay' | 'aliPay' | 'internationalAliPay' | 'paypalPay' | 'cardPay' | 'yuePay' | 'unionPay' | 'antomPay' | 'jkoPay' | 'aftee'

/** Those with more weight come first; a promotion replaces the line under the name. */
type PayDisplay = { [Field in `${PayKey}Sort`]?: Amount | null }
  & { [Field in `${PayKey}ActivityStatus`]?: boolean }
  & { [Field in `${PayKey}ActivityContent`]?: string }

/** What an order can be paid by: a status of 1 offers it. */
export type PayConfig = PayDisplay & { [Field in `${PayKey}Status`]?: Amount } & {
  /** The status of WeChat Pay. */
  payWeixinOpen?: Amount
}

/** What anything else can be paid by: anything but nothing offers it. */
export type PaySwitches = PayDisplay & { [Field in PayKey]?: Amount | boolean } & {
  /** WeChat Pay for recharges and subscriptions. */
  wechatPay?: Amount | boolean
}

/** The holder of a card, as the card form gives it. */
export interface CardHolder {
  cardPayToken?: string
  cardholderName?: string
  cardholderMobilePhoneCountry?: string
  cardholderMobilePhoneNumber?: string
  cardholderEmail?: string
}

/** Without a card its fields are empty. */
export interface PayRequest extends Required<CardHolder> {
  orderNo: string
  payType: PayType
  payChannel: string
  /** Proves that the user allowed to take it from the balance. */
  payAuthorizationToken?: string
  /** 0 for ordinary goods, else 1177. */
  scene?: number
  statContext?: object
}

/** The purchasing agent also takes one that names only what its way to pay needs. */
export type AgentPayRequest = Omit<PayRequest, keyof CardHolder> & CardHolder & { payPassword?: string }

/** How to go on after a payment was begun: `payType` tells by which of the other fields. */
export interface PayAnswer {
  payType: string
  /** The payment went through at once. */
  status?: boolean
  orderNo?: string
  outTradeNo?: string
  /** WeChat; `packages` is the id of the prepared payment. */
  jsConfig?: {
    appId: string
    nonceStr: string
    partnerid: string
    packages: string
    timeStamp: string
    paySign: string
    mwebUrl?: string
  }
  /** What Alipay's app takes, or JSON text with the `paymentUrl` of a web page. */
  alipayRequest?: string
  /** The page of UnionPay or of the card's provider. */
  qrCodeUrl?: string
  cardPayHtmlKey?: string
  antomPayResultVo?: { normalUrl: string }
  paypalPayConfig?: { paypalWebUrl: string }
  onlinePayJsResultVo?: { paymentUrl: string }
  afteeResultVo?: { paymentUrl: string }
}
