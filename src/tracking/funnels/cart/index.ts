import { buildCheckoutReporter } from '../../chains/checkoutReporter'
import { getCurrentRoute } from '../../route'
import { createCheckoutContext, createSource } from '../shared'
import { reporter } from './reporter'

export { CART_ENTRY, setCartEntry, takeCartEntry } from './entry'
export { buildGoShoppingQuery, getGoShoppingChainQuery } from './goShopping'

/** Where a line was ticked, as "勾选来源". */
export const SELECT_SOURCE = { NORMAL: '普通', ADD_MORE: '凑单', PRICE_DROP: '降价', MANAGE: '管理' } as const

/** The two carts, as "购物车Tab": goods from sites, and goods that the service buys by link. */
export const CART_TAB = { DIY_PICKING: '自己淘', SHOP_FOR_YOU: '帮你买' } as const

/**
 * What the steps of a checkout are called, by how its lines came to be chosen: as they lay in the cart, for an offer, or
 * because they have become cheaper.
 */
const actions = {
  base: {
    checkout: 'cartCheckoutClickBase',
    confirm: 'orderConfirmViewBase',
    submit: 'orderSubmitClickBase',
    initiate: 'paymentInitiateBase',
    result: 'paymentResultBase',
  },
  add_more: {
    checkout: 'cartCheckoutClickAddMore',
    confirm: 'orderConfirmViewAddMore',
    submit: 'orderSubmitClickAddMore',
    initiate: 'paymentInitiateAddMore',
    result: 'paymentResultAddMore',
  },
  price_drop: {
    checkout: 'cartCheckoutClickPriceDrop',
    confirm: 'orderConfirmViewPriceDrop',
    submit: 'orderSubmitClickPriceDrop',
    initiate: 'paymentInitiatePriceDrop',
    result: 'paymentResultPriceDrop',
  },
} as const

type CartEntry = keyof typeof actions
type CheckoutNode = keyof typeof actions.base

const { valueOf, resolveEntry, isSource } = createSource({ id: 'cart', entries: Object.keys(actions) as CartEntry[], bareEntry: 'base' })

const getEntryAction = (entry: CartEntry, node: CheckoutNode) => actions[entry][node]

/** Whatever the lines were chosen for, their checkout also counts as one of the cart. */
const getEntryActions = (entries: readonly CartEntry[], node: CheckoutNode) =>
  entries.length > 0 ? [...new Set([...entries, 'base' as const])].map(entry => getEntryAction(entry, node)) : []

const context = createCheckoutContext('gsChainCheckoutContext', 'fromCart')
const checkoutContext: typeof context = { ...context, start: fields => context.start({ fromCart: true, ...fields }) }

interface Checkout {
  entry: readonly CartEntry[]
  /** Of the first line. */
  site_id: string
  item_count: number
  selected_total_price: number
}

/** What users do in the cart, and on the way from there to payment. */
export const cartFunnel = {
  ...reporter,
  label: '购物车',
  isSource,
  getEntryAction,

  /** The entries in a value of `gsChain`, which holds several when lines were chosen in several ways. */
  resolveEntries: (value = ''): CartEntry[] =>
    [...new Set(value.split(/,|%2C/i).map(part => resolveEntry(part)))].filter(entry => entry !== ''),

  /** What the address of the order confirmation says of them. */
  buildQuery: (entries: readonly CartEntry[]) => ({ gsChain: entries.map(valueOf).join(',') }),

  checkoutContext,

  /** The user leaves the cart with the chosen lines; the order and pay pages go on from here. */
  trackCheckoutClick(checkout: Checkout) {
    const source_page = getCurrentRoute()
    checkoutContext.start({ ...checkout, source_page })
    for (const action of getEntryActions(checkout.entry, 'checkout'))
      reporter.track(action, { 选中商品总金额: checkout.selected_total_price, 商品数量: checkout.item_count, 来源页面: source_page })
  },

  ...buildCheckoutReporter<readonly CartEntry[]>({
    getEntryAction(entries, node) {
      if (entries.length === 0)
        reporter.logSkip('结算/支付链路', '非购物车链路（gsChain 参数非 cart_*），正常拦截')
      return getEntryActions(entries, node)
    },
    getCheckoutContext: checkoutContext.get,
    updateCheckoutContext: checkoutContext.update,
    trackChain: reporter.track as (action: string, params: object) => void,
  }),
}
