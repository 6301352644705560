/*
 * Keeps one context per chain and moves it between storage, addresses and reports. `build` makes a
 * whole context from whatever it is given, `save` merges changes and stores the result, and
 * `report` sends it as an event. Storage has room for one chain, so a new start or a chain from an
 * address replaces the former. Steps are tracked from storage alone; a page must therefore take
 * over the chain of its address before it tracks a step.
 */
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { addQuery, decoded } from '@/utils/address'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { pointReport } from '../pointReport'
import { getCurrentRoute, getPreviousRoute, normalizeRoute } from '../route'

// Follows a user from a product that the result of one payment recommends to the result of the next.
// The chain lives in storage, but belongs to the purchase of one product: its page hands it on in the address of the
// confirmation, and that to the next result.

const scene = 'pay_result_goods_repurchase'
const storageKey = 'payResultGoodsFunnelContext'

const payResultRoutes = [
  'subPackages/pagesOther/payResult/index',
  'subPackages/pages/paymentResult/index',
  'subPackages/pagesOther/order_pay_status/index',
  'pages/order_pay_status/index',
]

export type FunnelStep = 'pay_result_click_goods' | 'detail_view' | 'detail_add_cart_click' | 'detail_buy_now_click' | 'pay_success'

/** The texts of a context, with how many letters of each are kept. */
const limits = { sourceRoute: 128, detailPageType: 64, goodsId: 256, siteValue: 64, orderNo: 64, orderType: 32, payType: 32, lastStep: 64 }

type Texts = Record<keyof typeof limits, string>
type Fields = Partial<Omit<Texts, 'lastStep'> & { source: string }>
type Query = Record<string, string | undefined>

export interface PayResultGoodsFunnelContext extends Texts {
  scene: typeof scene
  chainId: string
  source: string
  enteredAt: number
  updatedAt: number
}

type Context = PayResultGoodsFunnelContext

/**
 * The order's number, its type and the way of paying are left out, so they don't leak into the
 * next order; pages add their own through `fields`. The shared prefix matters: `checkoutAddress`
 * passes on parameters whose names begin with `funnel`.
 */
const queryKeys = {
  funnelScene: 'scene',
  funnelChainId: 'chainId',
  funnelSource: 'source',
  funnelSourceRoute: 'sourceRoute',
  funnelDetailPageType: 'detailPageType',
  funnelGoodsId: 'goodsId',
  funnelSiteValue: 'siteValue',
  funnelStep: 'lastStep',
  funnelEnteredAt: 'enteredAt',
  funnelUpdatedAt: 'updatedAt',
} as const

/**
 * The result may be one letter longer than the limit. Cutting it again changes nothing: of 256
 * letters and an ellipsis, the ellipsis goes and a new one is added.
 */
const cut = (text: string, limit: number) => text.length > limit ? `${text.slice(0, limit)}…` : text
/**
 * `slice(2, 8)` skips the leading "0." of the fraction. Short fractions are padded: 0.5 is "0.i"
 * in base 36 and gives "i00000".
 */
const newChainId = () => `${Date.now()}_${Math.random().toString(36).slice(2, 8).padEnd(6, '0')}`

/**
 * Accepts stored values as well as texts from an address and fills every gap. A missing source
 * route becomes the current one; a time that is missing, 0 or not a number becomes now. Keys that
 * a context doesn't have are dropped.
 */
function build(given: Partial<Record<keyof Context, string | number>>): Context {
  const all = { ...given, sourceRoute: normalizeRoute(String(given.sourceRoute ?? '')) || getCurrentRoute() }
  const texts = Object.entries(limits).map(([name, limit]) => [name, cut(String(all[name as keyof Texts] ?? ''), limit)])
  return {
    scene,
    chainId: String(given.chainId || newChainId()),
    source: String(given.source || 'pay_result'),
    ...Object.fromEntries(texts) as Texts,
    enteredAt: Number(given.enteredAt) || Date.now(),
    updatedAt: Number(given.updatedAt) || Date.now(),
  }
}

/** Empty fields change nothing. */
function save(context: Partial<Context> | null, changes: Fields & { lastStep?: FunnelStep } = {}): Context {
  // `updatedAt` comes last so that it is renewed on each save, while `enteredAt` and `chainId`
  // stay those of the context. With null for a context, `build` finds no id and makes a new one.
  const saved = build({ ...context, ...Object.fromEntries(Object.entries(changes).filter(([, value]) => value)), updatedAt: Date.now() })
  if (!safeSetStorageSync(storageKey, saved))
    console.warn('[payResultGoodsFunnel] 存储写入失败（已降级）')
  // Returned even if the write failed, so the step can still be reported and the address can still
  // carry the chain.
  return saved
}

/**
 * Only the scene is verified; the remaining fields are completed by `build` at the next save.
 */
function stored(): Context | null {
  const context = parseJson(getStorageSync(storageKey))
  return isRecord(context) && context.scene === scene ? context as unknown as Context : null
}

function report(context: Context): Context {
  // The two times stay out of the event, and `lastStep` is sent as `step`.
  const { lastStep: step, enteredAt, updatedAt, ...facts } = context
  pointReport.event('goods_funnel', { ...facts, step, pageRoute: getCurrentRoute() })
  return context
}

/**
 * Passing null begins a new chain even while another is stored.
 */
export const startPayResultGoodsFunnel = (fields: Fields) => report(save(null, { ...fields, lastStep: 'pay_result_click_goods' }))

/** Nothing is reported while no chain is stored. */
export function trackPayResultGoodsFunnelStep(step: FunnelStep, fields: Fields = {}): Context | null {
  const context = stored()
  return context && report(save(context, { ...fields, lastStep: step }))
}

/**
 * Scene and chain id are both required. Other parameters may be missing: they arrive as empty
 * texts and get the defaults of `build`.
 */
export function extractPayResultGoodsFunnelContext(query: Query): Context | null {
  if (query.funnelScene !== scene || !query.funnelChainId)
    return null
  return build(Object.fromEntries(Object.entries(queryKeys).map(([key, name]) => [name, decoded(query[key] ?? '')])))
}

/**
 * Stores the chain without reporting anything.
 */
export function syncPayResultGoodsFunnelFromOptions(query: Query, fields: Fields = {}): Context | null {
  const context = extractPayResultGoodsFunnelContext(query)
  return context && save(context, fields)
}

/** The chain of a product's page: that of its address, or the one that begins on the result page beneath it. */
export function resolvePayResultGoodsFunnelFromDetail(query: Query, fields: Fields): Context | null {
  const sourceRoute = getPreviousRoute()
  // The address wins. Failing that, a chain already in storage goes on with its id, and only an
  // empty storage leads to a new one.
  return syncPayResultGoodsFunnelFromOptions(query, fields)
    ?? (payResultRoutes.includes(sourceRoute) ? save(stored(), { ...fields, sourceRoute, lastStep: 'pay_result_click_goods' }) : null)
}

/**
 * Deliberately ignores storage, where the chain of another purchase may remain.
 */
export const resolvePayResultGoodsFunnelForOrderConfirm = (query: Query) => syncPayResultGoodsFunnelFromOptions(query)

export function appendPayResultGoodsFunnelParams(address: string, context: Context | null): string {
  if (!address || !context?.chainId)
    return address
  return addQuery(address, Object.fromEntries(Object.entries(queryKeys).map(([key, name]) => [key, context[name]])))
}

export const clearPayResultGoodsFunnelContext = () => removeStorageSync(storageKey)
