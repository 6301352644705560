import type { PointParams } from '../pointReport'
import type { DomainAction, ProductPayload } from './chainModules'
import { registerChainModule } from './chainModules'

/** How the user came to the page in front. */
interface RouteContext {
  entry: string
  /** What reports call the page that the entry stands for. */
  source_page: string
}

interface GoodsNode {
  node: 'detailView' | 'addCartClick' | 'addCartResult' | 'buyNow'
  paramsOf: (payload: ProductPayload, context: RouteContext) => PointParams
}

const productOf = ({ product_id, site_id }: ProductPayload) => ({ 商品ID: product_id || '', 所属站点: site_id || '' })

/** What a funnel reports of each thing that happens on a goods page. */
const goodsNodes: Partial<Record<DomainAction, GoodsNode>> = {
  PRODUCT_DETAIL_VIEW: {
    node: 'detailView',
    paramsOf: (payload, { source_page }) => ({
      ...productOf(payload),
      来源页面: source_page,
      来源标识: payload.source_id,
      商品类型: payload.product_type,
      商品品类: payload.product_category,
      日本国内运费: payload.freight,
    }),
  },
  PRODUCT_ADD_CART_CLICK: {
    node: 'addCartClick',
    paramsOf: payload => ({ ...productOf(payload), 商品金额: payload.price }),
  },
  PRODUCT_ADD_CART: {
    node: 'addCartResult',
    paramsOf: payload => ({
      ...productOf(payload),
      操作结果: payload.result,
      失败错误码: payload.fail_code,
      失败原因: payload.fail_reason,
      加购商品件数: payload.add_item_count,
    }),
  },
  PRODUCT_BUY_NOW: {
    node: 'buyNow',
    paramsOf: payload => ({
      ...productOf(payload),
      商品规格信息: payload.spec_text,
      商品单价: payload.price,
      是否开启速购模式: Boolean(payload.quick_buy_enabled),
    }),
  },
}

interface Funnel {
  moduleId: string
  /** Nothing when this funnel didn't bring the user to the page in front. */
  getContextFromRoute: () => RouteContext | null
  getEntryAction: (entry: string, node: GoodsNode['node']) => string
  track: (action: string, params: PointParams) => void
}

/** Has a funnel that begins on an entry page follow its users on the goods pages. */
export function registerCrossNodeChain({ moduleId, getContextFromRoute, getEntryAction, track }: Funnel) {
  registerChainModule<RouteContext>(moduleId, {
    detect: Object.fromEntries(Object.keys(goodsNodes).map(action => [action, getContextFromRoute])),
    report(domainAction, payload, context) {
      const { node, paramsOf } = goodsNodes[domainAction]!
      const action = getEntryAction(context.entry, node)
      if (action)
        track(action, paramsOf(payload, context))
    },
  })
  return { isInChain: () => getContextFromRoute() !== null }
}
