import type { LoadFailure } from '../loader/failure'
import type { Entry } from './entry'
import type { PageKind } from './kind'
import type { Goods } from '@/domain/goods/goods'
import type { GoodsRecord } from '@/domain/goods/read'
import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, shallowRef } from 'vue'
import { onServiceBack, useRetry } from '@/composables/loading/retry'
import { whileLoading } from '@/composables/loading/whileLoading'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError } from '@/request/error'
import { failureOf } from '../loader/failure'
import { askForRecord, productDetailComparator } from '../loader/productDetailComparator'

interface Steps {
  /** After the first record of each load. */
  shown: (goods: Goods) => void
  /** After the background refresh has brought another one. */
  refreshed: (goods: Goods, before: Goods) => void
  /** While it says so, a notice of changes waits for `showPendingNotice`. */
  isBusy: () => boolean
}

/** As long as a message is shown. */
const fallbackDelay = 2000

/** They list many variants that are gone. */
const sitesWithGoneVariants = ['AMAZON', 'ANIMATE']

/** The product as the service last told it, or why there is none. */
export function useProduct(kind: PageKind, { site, askedId, type, options, isLeaving }: Entry, { shown, refreshed, isBusy }: Steps) {
  const goods = shallowRef<Goods>()
  const failure = shallowRef<LoadFailure>()

  const wanted = () => ({ site: site.value, id: askedId.value })
  const read = (record: GoodsRecord) => kind.read(record, wanted())
  let fallback: ReturnType<typeof setTimeout> | undefined

  function handleError(error: unknown) {
    failure.value = failureOf(error, wanted())
  }

  const loader = productDetailComparator({
    fieldGroups: kind.fieldGroups,
    show: record => shown(goods.value = read(record)),
    update(record) {
      const before = goods.value!
      refreshed(goods.value = read(record), before)
    },
    handleError,
    isBusy,
  })

  const callsFor = (enableCache: boolean) => kind.callsFor(wanted(), type.value, options.value, enableCache)

  function getGoodsDetails(enableCache = true, onError = handleError) {
    failure.value = undefined
    return loader.getProductDetails(callsFor(enableCache), onError)
  }

  /** Loads a variant that is a product of its own. When that is gone, the page keeps to what it showed, and this tells so with false. */
  async function showVariant(id: string) {
    const { site: key, id: shownId } = goods.value!
    let refusal: LoadFailure | undefined
    clearTimeout(fallback)
    askedId.value = id
    await whileLoading(() => getGoodsDetails(false, sitesWithGoneVariants.includes(key) ? error => refusal = failureOf(error, wanted()) : handleError))
    if (!refusal)
      return true
    askedId.value = shownId
    tw(refusal.message || $t('loading.loadFail'))
    fallback = setTimeout(refresh, fallbackDelay)
    return false
  }

  let refreshedId = ''
  // Who has turned to another variant meanwhile waits for that one, or has it.
  const tryRefresh = useRetry(async () => failure.value || refreshedId !== askedId.value || getGoodsDetails(true, (error) => {
    if (isRequestError(error, 'offline'))
      throw error
    handleError(error)
  }))

  function refresh() {
    refreshedId = askedId.value
    return tryRefresh()
  }

  /** What is shown meanwhile is another variant, or out of date: nobody may act on it. */
  const retry = () => goods.value ? whileLoading(() => getGoodsDetails(false)) : getGoodsDetails()

  // A failure over a product waits for a tap: its loading layer would lie on whatever page is in front.
  onServiceBack(() => !goods.value && failure.value?.canRetry && getGoodsDetails())
  onShow(loader.show)
  onHide(loader.hide)
  onUnload(() => {
    loader.stop()
    clearTimeout(fallback)
  })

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
    /** The same without the user's asking: a broken line takes nothing away that he reads, and it is tried again. */
    refresh,
    /** Gives what the service knows now, past its copy, and leaves the page as it is: for what a record tells of the user. */
    askAgain: async () => read((await askForRecord(callsFor(false))).record),
    showVariant,
    showPendingNotice: loader.showPendingNotice,
  }
}

export type Product = ReturnType<typeof useProduct>
