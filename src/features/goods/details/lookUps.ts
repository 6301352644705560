import type { Entry } from './entry'
import type { Product } from './product'
import type { Comment, Goods } from '@/domain/goods/goods'
import type { ListedProduct, ProductSeller } from '@/domain/product/product'
import { computed, shallowRef } from 'vue'
import { getCustomMallProductRecommend, getMercariCommentsV2, getMercariSimilarItemV2, getRecommendData } from '@/api/products'
import { getCustomMallSeller, getMercariSellerInfo, getMerchantInfo } from '@/api/sellers'
import { userComment } from '@/domain/goods/comments'
import { $t } from '@/locale'
import { recordsIn } from '@/utils/recordsIn'
import { requestWithRetry } from '@/utils/requestWithRetry'

/** What is asked for beside the record. It is kept apart from that, so no refresh undoes it; the page does without what fails. */
export function useLookUps({ site, askedId }: Entry, { goods }: Product) {
  const sellerExtras = shallowRef<ProductSeller | null>()
  const merchantData = shallowRef<Awaited<ReturnType<typeof getMerchantInfo>>>()
  const comments = shallowRef<Comment[]>()
  /** Null when Mercari has said that there are none. */
  const related = shallowRef<ListedProduct[] | null>()

  async function lookUpSeller({ site: key, seller, selfStore }: Goods) {
    if (key === 'BUNJANG' && seller.id) {
      const query = { sellerId: seller.id, originSite: site.value }
      sellerExtras.value = await requestWithRetry(() => getCustomMallSeller(query), { timeout: 25_000, maxRetries: 1 })
    }
    if (selfStore?.merchantId)
      merchantData.value = await getMerchantInfo(selfStore.merchantId)
  }

  /** Of the sites whose records bring none. */
  async function lookUpRecommendations({ site: key, id }: Goods) {
    if (key !== 'ZOZOTOWN' && key !== 'BUNJANG')
      return
    const list = await (key === 'ZOZOTOWN'
      ? getRecommendData({ status: 1, path: askedId.value })
      : getCustomMallProductRecommend({ originSite: site.value, externalProductId: id }))
    if (list?.length)
      related.value = recordsIn(list)
  }

  /** Asks at the first call after a product of Mercari is there, and never again. */
  function onceForMercari(ask: (goods: Goods) => Promise<void>) {
    let asking: Promise<void> | undefined
    return async () => {
      if (goods.value?.mercari)
        await (asking ??= ask(goods.value).catch(() => {}))
    }
  }

  const lookUps = {
    /** The record's seller with what was looked up later; empty when there is none. */
    seller: computed((): ProductSeller => ({ ...goods.value?.seller, ...sellerExtras.value })),
    /** Who sells it in the self-operated store, when that isn't the store itself. */
    merchantData,
    /** Messages and reviews. */
    reply: computed(() => comments.value ?? goods.value?.comments ?? []),
    /** The recommended goods. */
    related: computed(() => related.value ?? goods.value?.related ?? []),
    /** False once Mercari has said that it has nothing similar: the section and its tab go. */
    isShowPast3: computed(() => related.value !== null),

    /** For when the description comes near. These three may be called at every scroll, on any site. */
    getMercariSellerInfo: onceForMercari(async ({ seller }) => {
      sellerExtras.value = await getMercariSellerInfo({ sellerId: seller.id || seller.shopId || '' })
        .catch(() => ({ introduction: seller.introduction || $t('goods_details.noIntro') }))
    }),
    /** For when the messages come near; shops have none. */
    getMercariCommentsV2: onceForMercari(async ({ externalProductId: itemId, isMercariShops }) => {
      if (!isMercariShops)
        comments.value = (await getMercariCommentsV2({ itemId }))?.map(comment => userComment(comment, false))
    }),
    /** For when the recommendations come near. */
    getMercariSimilarItemV2: onceForMercari(async ({ externalProductId: itemId }) => {
      const list = await getMercariSimilarItemV2({ itemId })
      related.value = list ? recordsIn(list) : null
    }),
  }
  return { lookUps, lookUpSeller, lookUpRecommendations }
}

export type LookUps = ReturnType<typeof useLookUps>['lookUps']
