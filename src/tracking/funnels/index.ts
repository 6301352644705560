export { trackProductAddCart, trackProductAddCartClick, trackProductBuyNow, trackProductClick, trackProductDetailView } from '../engine'
// Pages tell of products through this file, so that all funnels are there to hear it.
export * from './cart'
export * from './search'
