import type { ListedProduct } from '@/domain/product/product'
import { slideIn } from '@/config/pages'
import { goodsPageOf } from '@/domain/links/goodsPage'
import { useApp } from '@/store/app'
import { getProductQuery, trackProductClick } from '@/tracking/funnels'
import { Order } from '@/tracking/purchase/orderHandOff'
import { addQuery } from '@/utils/address'
import { Debounce } from '@/utils/debounce'
import { ensureAuth } from '../account/ensureAuth'
import { handOverPreview } from './goodsPreview'
import { uigo } from './uigo'

/** How the user came to the product: the block that showed it, and the entry that the purchase begins with. */
type Way = { fromChain?: string } & Parameters<typeof getProductQuery>[0]

async function open(product: ListedProduct, { fromChain, ...entries }: Way) {
  const app = useApp()
  trackProductClick(product)
  const way = { fromChain, ...getProductQuery(entries) }
  const { kind, path, data } = goodsPageOf(product, app.siteData, app.currentSiteInfo)
  if (!ensureAuth())
    return
  handOverPreview(data.id, product)
  if (kind === 'own site') {
    uigo({ path, data: { ...data, ...way } })
    return
  }
  if (kind === 'mercari')
    await Order.goShopDetail(product, app.uid)
  uni.navigateTo({ url: addQuery(path, { ...data, ...way }), ...slideIn })
}

/** Opens the page of a product as its site wants it. */
export const goDetail = Debounce((product: ListedProduct, way: Way = {}) => {
  open(product, way).catch(console.error)
}, 300)
