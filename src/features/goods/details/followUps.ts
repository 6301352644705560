import type { Entry } from './entry'
import type { Product } from './product'
import type { Selection } from './selection'
import type { Goods } from '@/domain/goods/goods'
import { onShow } from '@dcloudio/uni-app'
import { ref, watch } from 'vue'
import { getCartCountsV2 } from '@/api/cart'
import { saveUserFootprint } from '@/api/footprints'
import { TEST_PICTURE_PREFIX } from '@/config/hosts'
import { goodsIds } from '@/domain/goods/ids'
import { ownPrice } from '@/domain/goods/prices'
import { useApp } from '@/store/app'

/** As on template sites, their footprints have the product's price, whatever is chosen. */
const sitesWithOnePrice = ['MERCARI', 'SELFSTORE', 'RAKUTEN', 'ZOZOTOWN']

/** What the product has to do with the user who is logged in. What fails stays as it was. */
export function useFollowUps({ site, askedId }: Entry, { goods }: Product, { productSelect }: Selection) {
  const app = useApp()
  const cartCount = ref(0)
  /** The newest count; nothing if it failed. */
  let counted: Promise<number | undefined> = Promise.resolve(undefined)
  let hasFootprint = false

  async function getCartCount() {
    counted = getCartCountsV2('total').then(answer => answer?.count ?? 0, () => undefined)
    const count = await counted
    if (app.isLogin)
      cartCount.value = count ?? cartCount.value
    return count
  }

  /** Of a cart that couldn't be counted before, nobody can tell whether it has grown. */
  function noteCart() {
    const before = counted
    return async () => (await getCartCount() ?? 0) > (await before ?? Infinity)
  }

  function saveFootPrint(shown: Goods) {
    const { site: key, image, title, convertPrice, mercari, yahoo, template } = shown
    const sku = productSelect.value!
    return saveUserFootprint({
      footprintId: goodsIds(shown, sku, askedId.value).footprint,
      picture: mercari || template ? image.replace(TEST_PICTURE_PREFIX, '') : image,
      name: title,
      price: template || sitesWithOnePrice.includes(key) ? ownPrice(shown, sku) : sku.price,
      convertPrice: yahoo?.convertAuctionsPrice || convertPrice || sku.convertPrice,
      originSite: site.value,
      type: 0,
      status: 'ITEM_STATUS_ON_SALE',
      currency: 'JPY',
      ...mercari?.auction && { itemType: 'auction' },
    })
  }

  /** On template sites the variants that the user looks through leave no footprints of their own. */
  function processLoginData(shown: Goods) {
    if (shown.template && hasFootprint)
      return
    hasFootprint = true
    return Promise.allSettled([saveFootPrint(shown), getCartCount()])
  }

  const recount = () => app.isLogin && goods.value && getCartCount()

  watch(() => app.isLogin, isLogin => isLogin ? recount() : cartCount.value = 0)
  // The user may come back from the cart.
  onShow(recount)

  const followUps = {
    /** How much lies in the user's cart. */
    cartCount,
    /** Asks for that again. */
    getCartCount,
    noteCart,
  }
  return { followUps, processLoginData }
}
