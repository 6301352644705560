import type { Entry } from './entry'
import type { Product } from './product'
import type { Load } from '@/composables/loading/load'
import type { Comment, Goods } from '@/domain/goods/goods'
import type { ListedProduct, ProductSeller } from '@/domain/product/product'
import { computed, shallowRef } from 'vue'
import { getCustomMallProductRecommend, getMercariCommentsV2, getMercariSimilarItemV2, getRecommendData } from '@/api/products'
import { getCustomMallSeller, getMercariSellerInfo, getMerchantInfo } from '@/api/sellers'
import { useLoad } from '@/composables/loading/load'
import { useRetry } from '@/composables/loading/retry'
import { userComment } from '@/domain/goods/comments'
import { recordsIn } from '@/utils/recordsIn'
import { requestWithRetry } from '@/utils/requestWithRetry'

/** What is asked for beside the record. It is kept apart from that, so no refresh undoes it; the page does without what fails. */
export function useLookUps({ site, askedId }: Entry, { goods }: Product) {
  const sellerExtras = shallowRef<ProductSeller | null>()
  const merchantData = shallowRef<Awaited<ReturnType<typeof getMerchantInfo>>>()
  const recommended = shallowRef<ListedProduct[]>()
  const comments = useLoad(askMercariForComments, { immediate: false })
  const similar = useLoad(askMercariForSimilar, { immediate: false })

  async function askMercariForComments(): Promise<Comment[]> {
    const list = await getMercariCommentsV2({ itemId: goods.value!.externalProductId })
    return list?.map(comment => userComment(comment, false)) ?? goods.value!.comments
  }

  async function askMercariForSimilar(): Promise<ListedProduct[]> {
    return recordsIn(await getMercariSimilarItemV2({ itemId: goods.value!.externalProductId }))
  }

  const lookUpSeller = useRetry(async () => {
    const { site: key, seller, selfStore } = goods.value!
    if (key === 'BUNJANG' && seller.id) {
      const query = { sellerId: seller.id, originSite: site.value }
      sellerExtras.value = await requestWithRetry(() => getCustomMallSeller(query), { timeout: 25_000, maxRetries: 1 })
    }
    if (selfStore?.merchantId)
      merchantData.value = await getMerchantInfo(selfStore.merchantId)
  })

  /** Of the sites whose records bring none. */
  async function lookUpRecommendations({ site: key, id }: Goods) {
    if (key !== 'ZOZOTOWN' && key !== 'BUNJANG')
      return
    const list = await (key === 'ZOZOTOWN'
      ? getRecommendData({ status: 1, path: askedId.value })
      : getCustomMallProductRecommend({ originSite: site.value, externalProductId: id }))
    if (list?.length)
      recommended.value = recordsIn(list)
  }

  /** Asks at the first call after a product of Mercari is there, and never again by itself. */
  function onceForMercari(ask: (goods: Goods) => Promise<unknown>) {
    let asking: Promise<unknown> | undefined
    return async () => {
      if (goods.value?.mercari)
        await (asking ??= ask(goods.value))
    }
  }

  const reply = computed(() => comments.data ?? goods.value?.comments ?? [])
  const related = computed(() => similar.data ?? recommended.value ?? goods.value?.related ?? [])
  const isAwaited = (list: unknown[], load: Load<unknown>) => Boolean(goods.value?.mercari) && list.length === 0 && load.state !== 'ready'

  const lookUps = {
    /** The record's seller with what was looked up later; empty when there is none. */
    seller: computed((): ProductSeller => ({ ...goods.value?.seller, ...sellerExtras.value })),
    /** Who sells it in the self-operated store, when that isn't the store itself. */
    merchantData,
    /** Messages and reviews. */
    reply,
    /** That list of Mercari, while it may still come. */
    awaitedReply: computed(() => isAwaited(reply.value, comments) ? comments : undefined),
    /** The recommended goods. */
    related,
    awaitedRelated: computed(() => isAwaited(related.value, similar) ? similar : undefined),
    /** False once Mercari has said that it has nothing similar: the section and its tab go. */
    isShowPast3: computed(() => similar.data?.length !== 0),

    /** For when the description comes near, or the seller counts. These three may be called at every scroll, on any site. */
    getMercariSellerInfo: onceForMercari(useRetry(async () => {
      const { id, shopId } = goods.value!.seller
      sellerExtras.value = await getMercariSellerInfo({ sellerId: id || shopId || '' })
    })),
    /** For when the messages come near; shops have none. */
    getMercariCommentsV2: onceForMercari(async ({ isMercariShops }) => isMercariShops || comments.reload()),
    /** For when the recommendations come near. */
    getMercariSimilarItemV2: onceForMercari(similar.reload),
  }
  return { lookUps, lookUpSeller, lookUpRecommendations }
}

export type LookUps = ReturnType<typeof useLookUps>['lookUps']
