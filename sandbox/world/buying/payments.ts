import type { Clock } from '../clock'
import type { User } from '../users'
import type { Ledger } from './ledger'
import type { PayType } from '@/domain/payment/payment'
import type { Purpose } from '@/domain/payment/payTypes'
import { randomUUID } from 'node:crypto'
import { isOfferedFor } from '@/domain/payment/payTypes'
import { calculateServiceCharge } from '@/domain/payment/surcharge'
import { Refusal } from '../../envelope'
import { dayOf } from '../time'

/** Clients tell the kind of an order by how its number begins. */
const kinds = {
  normal: { prefix: 'order', title: '购买商品', purpose: 'orders' },
  recharge: { prefix: 'recharge', title: '余额充值', purpose: 'recharges' },
  photoSamples: { prefix: 'photo', title: '拍照服务', purpose: 'photoServices' },
  subscribe: { prefix: 'subscribe', title: '关键词订阅', purpose: 'subscriptions' },
  yahoo_auctions: { prefix: 'auctions', title: '竞拍出价', purpose: 'orders' },
  sgdg: { prefix: 'SGDG', title: '手工代购', purpose: 'orders' },
  message: { prefix: 'message', title: '留言下单', purpose: 'orders' },
} as const

/** Only their surcharges are rounded as `roundUpSwitch` says. */
const followsSwitch: Purpose[] = ['photoServices', 'subscriptions']

export type InvoiceKind = keyof typeof kinds

/** Anything that a user has to pay: an order, a recharge, a bid. It is paid at most once. */
export interface Invoice {
  readonly orderNo: string
  readonly kind: InvoiceKind
  readonly user: User
  /** In yen, without a surcharge. */
  readonly amount: number
  readonly created: number
  /** The one pay type that its coupon allows. */
  readonly onlyBy?: string
  /** What its user chose when he ordered. */
  payType?: PayType
  /** What its record tells the result page beside the payment, such as the `orderNo` of a photo service's goods. */
  readonly details?: object
  readonly onPaid?: (invoice: Invoice) => void
  state: 'open' | 'paid' | 'closed' | 'refunded'
  /** The latest try; the one that succeeded once it is paid. */
  attempt?: Attempt
  paidAt?: number
}

/** One try to pay an invoice. */
export interface Attempt {
  readonly outTradeNo: string
  readonly invoice: Invoice
  readonly payType: PayType
  /** With the surcharge. */
  readonly total: number
  /** "approved": the user has paid at the provider, and the service doesn't know yet. */
  state: 'open' | 'approved' | 'paid' | 'cancelled' | 'failed'
}

/** What a token of the user's is good for: one order, or an amount while there is no order yet. */
export interface PayTarget { orderNo?: string, amount?: number | string }

export type ProviderOutcome = 'pay' | 'cancel' | 'fail'

type NewInvoice = Pick<Invoice, 'kind' | 'user' | 'amount' | 'onlyBy' | 'details' | 'onPaid'>

export function createPayments(clock: Clock, ledger: Ledger) {
  const invoices: Invoice[] = []
  const attempts: Attempt[] = []
  const authorizations = new Map<string, PayTarget & { user: User }>()
  const settings = {
    /** Off, the service learns of a payment only when a client has it ask the provider. */
    providersNotify: true,
    /** Told to the clients, who round yuan by it too. */
    roundUpSwitch: false,
    /** In the order in which clients list them. "antompay" would be a second row that reads "支付宝支付". */
    offered: ['weixin', 'alipay', 'yue', 'unionpay', 'cardpay', 'paypal', 'internationalalipay', 'jkopay', 'aftee'] as PayType[],
  }

  const accountOf = ({ payType }: Attempt) => payType === 'yue' ? 'balance' as const : 'provider' as const

  function open(facts: NewInvoice): Invoice {
    const date = dayOf(clock.now()).replaceAll('-', '')
    const orderNo = `${kinds[facts.kind].prefix}${date}${100_001 + invoices.length}`
    const invoice: Invoice = { ...facts, orderNo, created: clock.now(), state: 'open' }
    invoices.push(invoice)
    return invoice
  }

  function settle(attempt: Attempt) {
    const { invoice, total } = attempt
    const { user, orderNo, kind } = invoice
    attempt.state = 'paid'
    invoice.state = 'paid'
    invoice.paidAt = clock.now()
    ledger.book({ user, orderNo, account: accountOf(attempt), amount: -total, category: 'payment', title: kinds[kind].title })
    invoice.onPaid?.(invoice)
  }

  /** Asks the provider, and tells whether the invoice is paid. */
  function confirm(invoice: Invoice): boolean {
    if (invoice.attempt?.state === 'approved')
      settle(invoice.attempt)
    return invoice.paidAt !== undefined
  }

  /** Ends the try that is under way, so that its provider takes no money any more. PayPal has taken none before it executes. */
  function withdraw(invoice: Invoice) {
    const { attempt } = invoice
    if (attempt?.state === 'open' || (attempt?.state === 'approved' && attempt.payType === 'paypal'))
      attempt.state = 'cancelled'
    confirm(invoice)
  }

  function refuseUnlessPayable(invoice: Invoice, payType: PayType) {
    if (invoice.state !== 'open')
      throw new Refusal(500, invoice.state === 'closed' ? '订单已取消' : '订单已支付')
    if (!settings.offered.includes(payType) || !isOfferedFor(payType, kinds[invoice.kind].purpose))
      throw new Refusal(500, '支付方式不支持')
    if (invoice.onlyBy && invoice.onlyBy !== payType)
      throw new Refusal(500, '所用优惠券不支持该支付方式')
    if (payType === 'yue' && invoice.user.info.nowMoney < invoice.amount)
      throw new Refusal(500, '余额不足')
  }

  /** The balance pays at once; any other try waits for `finish`. */
  function begin(invoice: Invoice, payType: PayType): Attempt {
    withdraw(invoice)
    refuseUnlessPayable(invoice, payType)
    const roundsUp = settings.roundUpSwitch || !followsSwitch.includes(kinds[invoice.kind].purpose)
    const surcharge = calculateServiceCharge(invoice.amount, payType, roundsUp)
    const attempt: Attempt = { outTradeNo: `T${900_001 + attempts.length}`, invoice, payType, total: invoice.amount + surcharge, state: 'open' }
    attempts.push(attempt)
    invoice.attempt = attempt
    if (payType === 'yue')
      settle(attempt)
    return attempt
  }

  return {
    settings,
    invoices,
    /** Those that were given out for cards and aren't used yet. */
    cardTokens: new Set<string>(),
    open,
    begin,
    confirm,
    find: (orderNo: string) => invoices.find(invoice => invoice.orderNo === orderNo),
    findAttempt: (outTradeNo: string) => attempts.find(attempt => attempt.outTradeNo === outTradeNo),
    lastPayType: (user: User) => attempts.filter(({ invoice, state }) => invoice.user === user && state === 'paid').pop()?.payType,

    /** What the user does at the provider. */
    finish(attempt: Attempt, outcome: ProviderOutcome) {
      if (attempt.state !== 'open')
        return
      attempt.state = ({ pay: 'approved', cancel: 'cancelled', fail: 'failed' } as const)[outcome]
      if (settings.providersNotify && attempt.payType !== 'paypal')
        confirm(attempt.invoice)
    },

    /** Pays in one step, for demo data and tests. */
    pay(invoice: Invoice, payType: PayType = 'weixin') {
      const attempt = begin(invoice, payType)
      if (attempt.state === 'open')
        settle(attempt)
    },

    /** Tells whether it was still unpaid, and can't be paid from now on. */
    close(invoice: Invoice): boolean {
      withdraw(invoice)
      if (invoice.state === 'open')
        invoice.state = 'closed'
      return invoice.state === 'closed'
    },

    /** The money goes back the way it came. */
    refund(invoice: Invoice) {
      const { user, orderNo, kind, attempt, state } = invoice
      if (state !== 'paid' || !attempt)
        throw new Refusal(500, '订单无法退款')
      invoice.state = 'refunded'
      ledger.book({ user, orderNo, account: accountOf(attempt), amount: attempt.total, category: 'refund', title: `${kinds[kind].title}退款` })
    },

    recharge: (user: User, amount: number) => open({
      kind: 'recharge',
      user,
      amount,
      onPaid: ({ orderNo }) => ledger.book({ user, orderNo, amount, account: 'balance', category: 'recharge', title: kinds.recharge.title }),
    }),

    /** A token for one payment from the balance, for who has given the pay password; for any when none is named. */
    authorize(user: User, { orderNo, amount }: PayTarget = {}): string {
      const token = randomUUID()
      authorizations.set(token, { user, orderNo, amount })
      return token
    },

    /** Uses the token up. Users without a pay password need none. */
    isAuthorized({ user, orderNo, amount }: Invoice, token = ''): boolean {
      const given = authorizations.get(token)
      authorizations.delete(token)
      if (!user.info.isSetPayPassword || amount === 0)
        return true
      return given?.user === user && (given.orderNo ? given.orderNo === orderNo : Number(given.amount ?? amount) === amount)
    },
  }
}

export type Payments = ReturnType<typeof createPayments>
