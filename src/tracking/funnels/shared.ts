import type { CheckoutContext } from '../chains/checkoutReporter'
import type { GsChain } from '../chains/engine'
import type { PointParams } from '../pointReport'
import type { FunnelKey } from '@/config/storageKeys'
import { buildCheckoutReporter } from '../chains/checkoutReporter'
import { registerCrossNodeChain } from '../chains/crossNodeChain'
import { buildActionLabels, buildActionTargetMap, createChainContext, createGsChainReporter } from '../chains/engine'
import { pointReport } from '../pointReport'
import { getCurrentPageOptions } from '../route'
import { crossActions } from './crossActions'

/**
 * What the goods, order and pay pages report for every chain that began on an entry page, and how many steps
 * after the detail view. Putting a product into the cart and buying it at once are two branches.
 */
const crossNodes = {
  detailView: { event: 'product_detail_page_view', behavior: '详情页曝光', after: 0 },
  addCartClick: { event: 'product_detail_add_cart_click', behavior: '点击加入购物车', after: 1 },
  addCartResult: { event: 'product_detail_add_cart_result', behavior: '加入购物车结果', after: 2 },
  buyNow: { event: 'product_detail_buy_now_click', behavior: '点击立即购买', after: 1 },
  confirm: { event: 'order_confirm_view', behavior: '进入订单确认页面', after: 2 },
  submit: { event: 'order_submit_click', behavior: '点击立即结算', after: 3 },
  initiate: { event: 'payment_initiate', behavior: '发起支付', after: 4 },
  result: { event: 'payment_result', behavior: '支付结果', after: 5 },
} as const

type CrossNode = keyof typeof crossNodes
const nodes = Object.keys(crossNodes) as CrossNode[]

type CrossActions = typeof crossActions
type ActionOf<Row> = Row[keyof Row]

/** The end of an entry's chain: what follows its detail view, from there or from a later node on. */
export const crossSteps = <Entry extends keyof CrossActions>(entry: Entry, detailViewStep: number, from: CrossNode = 'detailView') =>
  nodes.slice(nodes.indexOf(from)).map((node) => {
    const { event, behavior, after } = crossNodes[node]
    const actions = crossActions[entry] as Record<CrossNode, ActionOf<CrossActions[Entry]>>
    return { step: String(detailViewStep + after), action: actions[node], event, behavior }
  })

/** A funnel's reporter; it takes the actions of the funnel's chains and nothing else. */
export function createFunnelReporter<const Chains extends readonly GsChain[]>(chains: Chains) {
  type Action = Chains[number]['steps'][number]['action']
  const targets = buildActionTargetMap(chains)
  const reporter = createGsChainReporter({
    getTargets: action => targets[action],
    actionLabels: buildActionLabels(targets),
    allActions: Object.keys(targets),
  })
  const track = reporter.track as (action: Action, params?: PointParams) => void
  return {
    ...reporter,
    track,
    /** Also reports the event by its own name, for those who count it wherever users came from. */
    trackWithEvent(action: Action, params?: PointParams) {
      track(action, params)
      pointReport.event(targets[action][0].event, params)
    },
    trackBatch: reporter.trackBatch as (action: Action, list: readonly PointParams[]) => void,
    getActionTargets: (action: string) => targets[action] ?? [],
  }
}

/** What a funnel remembers of a purchase from page to page. */
export interface CheckoutRecord extends CheckoutContext {
  /** The cart can be left by several entries at once. */
  entry?: string | readonly string[]
  search_keyword?: string
  fromCart?: true
  selected_total_price?: number
}

/** The record counts, and can be added to, only while it has the field that its start gives it. */
export function createCheckoutContext(storageKey: FunnelKey, mark: keyof CheckoutRecord) {
  const context = createChainContext<CheckoutRecord>(storageKey)
  const get = () => {
    const record = context.get()
    return record?.[mark] ? record : null
  }
  return { ...context, get, update: (fields: CheckoutRecord) => get() && context.update(fields) }
}

interface Source<Entry extends string> {
  /** What the values of `gsChain` begin with: "search" in "search_keyword". */
  id: string
  entries: readonly Entry[]
  /** The entry that the id stands for alone. Without one, `gsChain` holds the entries as they are: "favorite". */
  bareEntry?: NoInfer<Entry>
}

/** How a funnel's entries are written in the addresses of pages. */
export function createSource<Entry extends string>({ id, entries, bareEntry }: Source<Entry>) {
  const valueOf = (entry: Entry) => bareEntry ? `${id}_${entry}` : entry

  /** The entry that a value of `gsChain` names; empty when it is none of this funnel's. */
  const resolveEntry = (value?: string): Entry | '' =>
    (value === id && bareEntry) || (entries.find(entry => valueOf(entry) === value) ?? '')

  /** Whether a value of `gsChain` belongs to this funnel, be its entry known or not. */
  const isSource = (value = '') =>
    bareEntry ? value === id || value.startsWith(`${id}_`) : resolveEntry(value) !== ''

  return { valueOf, resolveEntry, isSource }
}

const entryActions: Partial<Record<string, Partial<Record<string, string>>>> = crossActions

interface EntryFunnel<Entry extends string, Chains extends readonly GsChain[]> extends Omit<Source<Entry>, 'entries'> {
  /** What reports call the page of each entry. */
  labels: Record<Entry, string>
  chains: Chains
  /** What reports call the page that led to a product, where the entry alone doesn't tell. */
  sourcePage?: (entry: NoInfer<Entry>) => string
  checkoutContext?: ReturnType<typeof createCheckoutContext>
}

/**
 * A funnel that begins on an entry page. Its entry travels as `gsChain` in the addresses of all pages up to the
 * pay result, and each of them reports its step of the entry's chain.
 */
export function createEntryFunnel<Entry extends string, const Chains extends readonly GsChain[]>({
  id,
  bareEntry,
  labels,
  chains,
  sourcePage = entry => labels[entry],
  checkoutContext = createCheckoutContext(`gsChain${id[0].toUpperCase()}${id.slice(1)}CheckoutContext`, 'entry'),
}: EntryFunnel<Entry, Chains>) {
  const { valueOf, resolveEntry, isSource } = createSource({ id, entries: Object.keys(labels) as Entry[], bareEntry })
  const reporter = createFunnelReporter(chains)
  const track = reporter.track as (action: string, params: PointParams) => void

  /** What a page reports at a node for users who came by an entry; empty when that is nothing. */
  const getEntryAction = (entry: string, node: string) => (entry in labels && entryActions[entry]?.[node]) || ''

  function getContextFromRoute() {
    const entry = resolveEntry(getCurrentPageOptions().gsChain)
    return entry ? { entry, source_page: sourcePage(entry) } : null
  }

  registerCrossNodeChain({ moduleId: id, getContextFromRoute, getEntryAction, track })

  return {
    ...reporter,
    labels: labels as Record<string, string>,
    resolveEntry,
    isSource,
    getEntryAction,
    /** What the address of a page says for the funnel to go on there. */
    buildQuery: (entry: Entry) => ({ gsChain: valueOf(entry) }),
    /** The same for users who came to the page in front by this funnel. */
    getQuery(): { gsChain?: string } {
      const { gsChain } = getCurrentPageOptions()
      return isSource(gsChain) ? { gsChain } : {}
    },
    checkoutContext,
    ...buildCheckoutReporter({
      getEntryAction,
      getCheckoutContext: checkoutContext.get,
      updateCheckoutContext: checkoutContext.update,
      trackChain: track,
    }),
  }
}
