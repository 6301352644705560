import type { FieldGroups } from './compare'
import type { Notice } from './notice'
import type { ProductQuery } from '@/api/productDetails'
import type { GoodsRecord } from '@/domain/goods/read'
import { getProductDetailV2, updateProductDetailCache } from '@/api/productDetails'
import { useRetry } from '@/composables/loading/retry'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { detectChanges, quickCompare } from './compare'
import { noticeOf } from './notice'

interface Page {
  fieldGroups: FieldGroups
  /** Takes the first record of a load. */
  show: (record: GoodsRecord) => void
  /** Takes the site's own record, when that differs from the service's copy. */
  update: (record: GoodsRecord) => void
  handleError: (error: unknown) => void
  /** While it says so, a notice waits for `showPendingNotice`. */
  isBusy?: () => boolean
}

export interface Load {
  /** Without one, the site's own call is made at once. */
  query?: ProductQuery & { enableCache: boolean }
  /** The site's own call, for when the service has no common record. */
  askSite: () => Promise<GoodsRecord>
}

/** These differ from call to call. */
const volatileFields = ['localTime', 'productInfo.browse', 'auctionsProductInfo.auctionsTime', 'userCollect', 'vipPrice']

/** For whoever looks next. */
function renewCopy(query: ProductQuery) {
  if (useApp().isLogin)
    updateProductDetailCache(query).catch(() => {})
}

/** The service's common record, or else the site's own. */
export async function askForRecord({ query, askSite }: Load) {
  const answer = query && await getProductDetailV2(query)
  return { record: answer?.detail ?? await askSite(), isCopy: Boolean(answer?.detail && answer.fromCache) }
}

/** Shows a product from the service's copy at once, and then what has changed on its site. Only the newest load is heard of. */
export function productDetailComparator(page: Page) {
  let newest = 0
  let refreshNewest: () => Promise<unknown> = async () => {}
  const refresh = useRetry(() => refreshNewest())
  let pendingNotice: Notice | undefined
  let noticeEnd = 0
  let isInFront = true

  function showPendingNotice() {
    if (!pendingNotice || !isInFront)
      return
    tw($t(pendingNotice.text), 'none', pendingNotice.duration)
    noticeEnd = Date.now() + pendingNotice.duration
    pendingNotice = undefined
  }

  /** Over another page a notice would seem to tell of that one. */
  function hide() {
    isInFront = false
    if (Date.now() < noticeEnd)
      uni.hideToast()
    noticeEnd = 0
  }

  function show() {
    isInFront = true
    if (!page.isBusy?.())
      showPendingNotice()
  }

  async function compareAndUpdate({ enableCache: _, ...query }: NonNullable<Load['query']>, cached: GoodsRecord, isWanted: () => boolean) {
    try {
      const fresh = (await getProductDetailV2({ ...query, enableCache: false }))?.detail
      if (!isWanted() || !fresh || !quickCompare(cached, fresh, volatileFields))
        return
      page.update(fresh)
      pendingNotice = noticeOf(detectChanges(cached, fresh, page.fieldGroups))
      if (!page.isBusy?.())
        showPendingNotice()
    }
    catch (error) {
      if (!isWanted())
        return
      // A refusal may mean that the product is gone; a broken line is no reason to take away what the user reads.
      if (isRequestError(error, 'offline'))
        throw error
      page.handleError(error)
    }
    renewCopy(query)
  }

  /** Resolves once the page has a record or knows why not; the refresh goes on after that. */
  async function getProductDetails(load: Load, onError = page.handleError) {
    const turn = ++newest
    const isWanted = () => turn === newest
    try {
      const { record, isCopy } = await askForRecord(load)
      if (!isWanted())
        return
      page.show(record)
      const { query } = load
      if (!query || !isCopy)
        return
      refreshNewest = async () => isWanted() && compareAndUpdate(query, record, isWanted)
      refresh()
    }
    catch (error) {
      if (isWanted())
        onError(error)
    }
  }

  return {
    getProductDetails,
    showPendingNotice,
    /** For the page's hooks of these names. */
    show,
    hide,
    /** The page hears nothing more of what is under way. */
    stop() {
      newest++
      hide()
    },
  }
}
