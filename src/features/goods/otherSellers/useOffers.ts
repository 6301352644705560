/*
 * Loads who else sells a product on the current site, and puts their offers into the cart or
 * changes how many lie there. The cart state is kept on the offer objects themselves: adding
 * writes the number, cart id and stock into the offer, and stepping reads them from there. So an
 * offer needs its cart id, loaded or from an earlier add, before it can be stepped. Either change
 * reloads the cart count once it has succeeded.
 */
import type { SellerOffer } from '@/api/sellers'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { cartDel, changeCartNum, getCartCountsV2 } from '@/api/cart'
import { getUnifiedAddToCart, SurugaAddToCart } from '@/api/marketCarts'
import { getOtherSellerProductList, getOtherSellers } from '@/api/sellers'
import { useLoad } from '@/composables/loading/load'
import { whileLoading } from '@/composables/loading/whileLoading'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { trackProductAddCartClick } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { reportAddToCartFail, reportAddToCartSuccess } from '@/tracking/purchase/goodsPurchaseTrack'

/** Who else on the current site sells a product, and how many of each lie in the cart. */
export function useOffers(productId: string) {
  const app = useApp()
  const { markChanged } = useCartSelection()
  // Read once, so requests and reports keep to the site that was current at the call.
  const site = app.currentSiteValue
  const isSuruga = isSameSite(site, 'SURUGA')

  const offers = useLoad(async () => {
    if (!productId)
      return null
    return isSuruga ? getOtherSellers({ url: productId }) : getOtherSellerProductList({ originSite: site, productId })
  })
  // Guests get 0 without a request.
  const cartCount = useLoad(async () => app.isLogin ? (await getCartCountsV2('total')).count : 0, { silent: true })

  // The first id that isn't empty counts: the offer's own, its bar code, then the product's.
  const tracked = ({ externalProductId, barCode }: SellerOffer) => ({ goodsId: String(externalProductId || barCode || productId), site })

  function reportClick(offer: SellerOffer) {
    const { goodsId } = tracked(offer)
    trackProductAddCartClick({ product_id: goodsId, site_id: site, price: offer.price })
    pointReport.event('product_detail_add_cart_click', { 商品ID: goodsId, 所属站点: site, 商品金额: offer.price })
  }

  async function add(offer: SellerOffer, photo?: SubmittedPhotoChoice) {
    const { externalProductId, barCode } = offer
    const variant = isSuruga ? { barCode, productAttrUnique: '0' } : { productAttrUnique: 0 }
    const request = { productId: 0, externalProductId, originSite: site, cartNum: 1, mark: '', ...variant, ...photo, isUnpack: photo?.isUnpack ?? undefined }
    try {
      // `finally` marks the cart as changed after a failure too. The offer's own stock stays if
      // the answer has none.
      const { cartId, stock = offer.stock } = await whileLoading(() => (isSuruga ? SurugaAddToCart : getUnifiedAddToCart)(request)).finally(markChanged)
      Object.assign(offer, { cartNum: (offer.cartNum ?? 0) + 1, cartId, stock })
      reportAddToCartSuccess(tracked(offer), request)
      tw($t('common.addCardSuccess'))
      cartCount.reload()
    }
    catch (error) {
      reportAddToCartFail(tracked(offer), request, error)
      showError(error)
    }
  }

  /** One less than one takes it out of the cart. */
  async function step(offer: SellerOffer, by: 1 | -1) {
    // From 1, a step of -1 gives 0, so the entry is deleted. With 3 in the cart and a stock of 3,
    // a step up gives 4 and is refused.
    const count = Number(offer.cartNum) + by
    if (by > 0 && count > Number(offer.stock))
      return tw($t('amazon.theAddQuantityEnough'))
    if (by > 0 && isSuruga)
      return tw($t('goods_details.onlyOneCanBeAddedForPurchase'))
    // A failure goes on to the caller, and `cartNum` then keeps its old value.
    await (count > 0 ? changeCartNum(offer.cartId!, count) : cartDel(offer.cartId!)).finally(markChanged)
    offer.cartNum = count
    cartCount.reload()
  }

  return { site, isSuruga, offers, cartCount, reportClick, add, step }
}
