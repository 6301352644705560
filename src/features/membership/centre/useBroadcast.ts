/*
 * Loads the latest voucher winners for a level and repeats this on a timer. Hiding the page stops
 * the timer and showing it only sets `isShown`, so the page must call `start` again to resume.
 */
import type { ClaimedVoucher } from '@/api/membership'
import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref } from 'vue'
import { getNewTransferCouponInfo } from '@/api/membership'
import { isProd } from '@/config/configs'
import { isGrabTime } from '@/domain/membership/gifts'

const mostRefreshes = 10
const isOnAir = () => !isProd || isGrabTime(Date.now())

/** Who has just won a voucher. While vouchers are grabbed it is asked again each minute, ten times at most after a start. */
export function useBroadcast() {
  const entries = ref<ClaimedVoucher[]>([])
  const isShown = ref(true)
  let timer: ReturnType<typeof setInterval> | undefined

  async function load(levelId: number, isRefresh: boolean) {
    try {
      const told = await getNewTransferCouponInfo(levelId)
      // An empty answer to a refresh keeps the entries on show; an empty first answer clears them.
      if (told && (told.length || !isRefresh))
        entries.value = told
    }
    catch {
      entries.value = []
    }
  }

  function start(levelId?: number) {
    // Clearing first keeps one timer at a time. A call without a level thus only stops the old
    // one.
    clearInterval(timer)
    if (!levelId || !isShown.value)
      return
    let refreshes = 0
    const ask = () => {
      if (!isOnAir())
        return
      load(levelId, refreshes > 0)
      // The first request counts as 0, so the timer ends with the eleventh: one load and ten
      // refreshes. Minutes off air are not counted.
      if (refreshes++ === mostRefreshes)
        clearInterval(timer)
    }
    timer = setInterval(ask, 60_000)
    ask()
  }

  function stop() {
    isShown.value = false
    clearInterval(timer)
  }

  onShow(() => isShown.value = true)
  onHide(stop)
  onScopeDispose(stop)

  return { entries, isShown, start }
}
