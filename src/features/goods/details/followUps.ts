import type { Entry } from './entry'
import type { Product } from './product'
import type { Selection } from './selection'
import type { Goods } from '@/domain/goods/goods'
import { ref, watch } from 'vue'
import { getCartCountsV2 } from '@/api/cart'
import { getProductCollectCount, queryCollectStatus, querySellerCollect } from '@/api/collections'
import { saveUserFootprint } from '@/api/footprints'
import { TEST_PICTURE_PREFIX } from '@/config/hosts'
import { getSellerId } from '@/domain/goods/seller'
import { useApp } from '@/store/app'

/** Their footprints have the product's price, whatever is chosen. */
const sitesWithOnePrice = ['MERCARI', 'SELFSTORE', 'RAKUTEN', 'ZOZOTOWN']

/** What the product has to do with the user who is logged in. What fails stays as it was. */
export function useFollowUps({ site, askedId }: Entry, { goods }: Product, { productSelect }: Selection) {
  const app = useApp()
  const cartCount = ref(0)
  const userCollect = ref(false)
  const want = ref(0)
  const collectStatus = ref(false)

  /** An answer about the variant that was shown before, or for a user who has left, is dropped. */
  const isShown = ({ id }: Goods) => app.isLogin && goods.value?.id === id

  async function getCartCount() {
    const count = await getCartCountsV2('total').then(answer => answer?.count ?? 0, () => cartCount.value)
    if (app.isLogin)
      cartCount.value = count
  }

  const saveFootPrint = ({ site: key, id, image, title, price, convertPrice, mercari, yahoo }: Goods) => saveUserFootprint({
    footprintId: key === 'RAKUTEN' ? id : askedId.value,
    picture: mercari ? image.replace(TEST_PICTURE_PREFIX, '') : image,
    name: title,
    price: sitesWithOnePrice.includes(key) ? price : productSelect.value?.price,
    convertPrice: yahoo?.convertAuctionsPrice || convertPrice,
    originSite: site.value,
    type: 0,
    status: 'ITEM_STATUS_ON_SALE',
    currency: 'JPY',
    ...mercari?.auction && { itemType: 'auction' },
  })

  async function getGoodsIsCollect(asked: Goods) {
    if (asked.rakuten)
      return
    const entry = await queryCollectStatus(asked.zozotown ? askedId.value : asked.id, site.value)
    if (isShown(asked))
      userCollect.value = Boolean(entry)
  }

  async function getCollectCounts(asked: Goods) {
    const [count, isFollowed] = await Promise.all([
      getProductCollectCount(asked.id),
      querySellerCollect({ sellerId: getSellerId(asked, asked.seller), originSite: site.value }),
    ])
    if (!isShown(asked))
      return
    want.value = Number(count) || 0
    collectStatus.value = Boolean(isFollowed)
  }

  const askStates = (asked: Goods) => [getCartCount(), getGoodsIsCollect(asked), getCollectCounts(asked)]

  const processLoginData = (shown: Goods) => Promise.allSettled([saveFootPrint(shown), ...askStates(shown)])

  /** Rakuten's record tells whether it is a favourite. A refresh that says the same as before doesn't undo what the user did since. */
  function takeFavourite({ rakuten }: Goods, before?: Goods) {
    if (rakuten && rakuten.isCollect !== before?.rakuten?.isCollect)
      userCollect.value = rakuten.isCollect
  }

  function forgetUser() {
    cartCount.value = want.value = 0
    userCollect.value = collectStatus.value = false
  }

  watch(() => app.isLogin, isLogin => isLogin ? goods.value && Promise.allSettled(askStates(goods.value)) : forgetUser())

  const followUps = {
    /** How much lies in the user's cart. */
    cartCount,
    /** Asks for that again. */
    getCartCount,
    /** The product is one of the user's favourites. */
    userCollect,
    /** How many users keep it as one; 0 for guests. */
    want,
    /** The user follows its seller. */
    collectStatus,
  }
  return { followUps, processLoginData, takeFavourite }
}
