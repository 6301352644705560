import { registerChainModule } from '../../chains/engine'
import { getCurrentPageOptions } from '../../route'
import { reporter } from './reporter'

const source = 'cart_add_more_go_shopping'

/** What more goods would bring the user: a coupon, for those of a site. */
interface Offer {
  coupon_id?: number | string
  site_id?: string
}

/** What the address of a page says when the cart sends the user shopping for an offer. */
export const buildGoShoppingQuery = ({ coupon_id, site_id }: Offer) => ({ gsChain: source, gsChainCouponId: coupon_id, gsChainSiteId: site_id })

/** The offer for which the user came to the page in front. */
function getOffer() {
  const { gsChain, gsChainCouponId = '', gsChainSiteId = '' } = getCurrentPageOptions()
  return gsChain === source ? { coupon_id: gsChainCouponId, site_id: gsChainSiteId } : null
}

/** Keeps the offer known on the page that is opened next. */
export function getGoShoppingChainQuery(): Partial<ReturnType<typeof buildGoShoppingQuery>> {
  const offer = getOffer()
  return offer ? buildGoShoppingQuery(offer) : {}
}

registerChainModule<Required<Offer>>('cart', {
  detect: { PRODUCT_CLICK: getOffer, PRODUCT_DETAIL_VIEW: getOffer, PRODUCT_ADD_CART: getOffer },
  report(action, payload, { coupon_id, site_id }) {
    const product = { 商品ID: payload.product_id || '' }
    const offer = { 操作来源: 'add_more', 优惠券ID: coupon_id, 站点ID: site_id }
    if (action === 'PRODUCT_CLICK') {
      const id = payload.externalProductId || payload.externalId || payload.productId || payload.id || ''
      reporter.track('productClick', { 商品ID: String(id), ...offer })
    }
    else if (action === 'PRODUCT_DETAIL_VIEW') {
      reporter.track('productDetailView', { ...product, 操作来源: 'add_more', 站点ID: site_id })
    }
    // What could not be put in is no step towards the offer.
    else if (payload.result !== 'fail') {
      reporter.track('productAddCart', { ...product, 商品规格: payload.spec_text || '', ...offer })
    }
  },
})
