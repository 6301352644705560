/** What can happen to a product that several funnels want to know of. */
export const DOMAIN_ACTIONS = {
  PRODUCT_CLICK: 'PRODUCT_CLICK',
  PRODUCT_DETAIL_VIEW: 'PRODUCT_DETAIL_VIEW',
  PRODUCT_ADD_CART: 'PRODUCT_ADD_CART',
  PRODUCT_ADD_CART_CLICK: 'PRODUCT_ADD_CART_CLICK',
  PRODUCT_BUY_NOW: 'PRODUCT_BUY_NOW',
} as const

export type DomainAction = keyof typeof DOMAIN_ACTIONS

type Id = string | number

/** The product as a list has it. */
interface ClickedProduct {
  externalProductId?: Id | null
  externalId?: Id | null
  productId?: Id | null
  id?: Id | null
}

/** What goods pages tell of a product; each action has its own part of it. */
export interface ProductPayload extends ClickedProduct {
  product_id?: Id
  site_id?: string
  spec_text?: string
  price?: Id
  /** What led to the product: a search word, say. */
  source_id?: string
  product_type?: Id
  product_category?: Id
  freight?: Id
  add_item_count?: number
  result?: 'success' | 'fail'
  fail_code?: Id
  fail_reason?: string
  quick_buy_enabled?: boolean
}

interface ChainModule<Context> {
  /** For each action that the funnel answers: what brought the user to the current page, nothing when it wasn't this funnel. */
  detect?: Partial<Record<DomainAction, () => Context | null | undefined>>
  report: (action: DomainAction, payload: ProductPayload, context: Context) => void
}

const modules: (ChainModule<unknown> & { moduleId: string })[] = []

/** Has a funnel hear what happens to products, after those that registered before it. */
export function registerChainModule<Context>(moduleId: string, { detect = {}, report }: ChainModule<Context>) {
  modules.push({ moduleId, detect, report: report as ChainModule<unknown>['report'] })
}

/** Offers an action to all funnels; tells how many reported it. */
export function dispatchDomainAction(action: DomainAction, payload: ProductPayload = {}): number {
  return modules.filter(({ detect, report }) => {
    try {
      const context = detect?.[action]?.()
      if (context)
        report(action, payload, context)
      return Boolean(context)
    }
    catch {
      return false
    }
  }).length
}

export const trackProductClick = (product?: ClickedProduct) => dispatchDomainAction('PRODUCT_CLICK', product)
export const trackProductDetailView = (payload?: ProductPayload) => dispatchDomainAction('PRODUCT_DETAIL_VIEW', payload)
export const trackProductAddCart = (payload?: ProductPayload) => dispatchDomainAction('PRODUCT_ADD_CART', payload)
export const trackProductAddCartClick = (payload?: ProductPayload) => dispatchDomainAction('PRODUCT_ADD_CART_CLICK', payload)
export const trackProductBuyNow = (payload?: ProductPayload) => dispatchDomainAction('PRODUCT_BUY_NOW', payload)
