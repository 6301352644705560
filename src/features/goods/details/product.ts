import type { LoadFailure } from '../loader/failure'
import type { Entry } from './entry'
import type { Goods } from '@/domain/goods/goods'
import type { GoodsRecord } from '@/domain/goods/read'
import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, shallowRef } from 'vue'
import { buildRequestParams, getGoodsDetailsOld } from '@/composables/goods/requests'
import { whileLoading } from '@/composables/loading/whileLoading'
import { readGoods } from '@/domain/goods/read'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { failureOf } from '../loader/failure'
import { productDetailComparator } from '../loader/productDetailComparator'
import { fieldGroups } from './fieldGroups'

interface Steps {
  /** After the first record of each load. */
  shown: (goods: Goods) => void
  /** After the background refresh has brought another one. */
  refreshed: (goods: Goods, before: Goods) => void
  /** While it says so, a notice of changes waits for `showPendingNotice`. */
  isBusy: () => boolean
}

/** The product as the service last told it, or why there is none. */
export function useProduct({ site, askedId, type, options, isLeaving }: Entry, { shown, refreshed, isBusy }: Steps) {
  const goods = shallowRef<Goods>()
  const failure = shallowRef<LoadFailure>()

  const wanted = () => ({ site: site.value, id: askedId.value })
  const read = (record: GoodsRecord) => goods.value = readGoods(record, wanted(), $t)

  function handleError(error: unknown) {
    failure.value = failureOf(error, wanted())
  }

  const loader = productDetailComparator({
    fieldGroups,
    show: record => shown(read(record)),
    update(record) {
      const before = goods.value!
      refreshed(read(record), before)
    },
    handleError,
    isBusy,
  })

  function getGoodsDetails(enableCache = true) {
    const { from, orderId } = options.value
    const isOwnCallOnly = from === 'review' || isSameSite(site.value, 'BUNJANG')
    failure.value = undefined
    return loader.getProductDetails({
      query: isOwnCallOnly ? undefined : { ...buildRequestParams(wanted(), type.value), enableCache },
      askSite: () => getGoodsDetailsOld(wanted(), type.value, orderId),
    })
  }

  /** What is shown meanwhile is another variant, or out of date: nobody may act on it. */
  const retry = () => goods.value ? whileLoading(() => getGoodsDetails(false)) : getGoodsDetails()

  onShow(loader.show)
  onHide(loader.hide)
  onUnload(loader.stop)

  return {
    /** Absent until the first record has come; replaced as a whole by each newer one. */
    goods,
    /** While it is there, the error layer covers the page, also over a product that was shown. */
    failure,
    /** There is neither a product nor a failure to show yet. */
    showSkeleton: computed(() => !goods.value && !failure.value && !isLeaving.value),
    /** Loads the product again, with false past the service's copy. Never rejects: see `failure`. */
    getGoodsDetails,
    /** The same after a failure. */
    retry,
    showPendingNotice: loader.showPendingNotice,
  }
}

export type Product = ReturnType<typeof useProduct>
