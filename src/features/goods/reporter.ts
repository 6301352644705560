import type { PointParams } from '@/tracking/pointReport'

/** How a product's page reports what is done on it; it adds the product and its site by itself. */
export interface GoodsReporter {
  sendEvent: (text: string) => void
  sendEventScroll: (text: string) => void
  sendDetailEvent: (name: `product_${string}`, more?: PointParams) => void
}
