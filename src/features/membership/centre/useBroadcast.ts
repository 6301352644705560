import type { ClaimedVoucher } from '@/api/membership'
import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref } from 'vue'
import { getNewTransferCouponInfo } from '@/api/membership'
import { isProd } from '@/config/configs'
import { isGrabTime } from '@/domain/membership/gifts'

const mostRefreshes = 10
const isOnAir = () => !isProd || isGrabTime(new Date())

/** Who has just won a voucher. After a start it is asked again each minute, ten times at most. */
export function useBroadcast() {
  const entries = ref<ClaimedVoucher[]>([])
  const isShown = ref(true)
  let timer: ReturnType<typeof setInterval> | undefined

  async function load(levelId: number, isRefresh: boolean) {
    try {
      const told = await getNewTransferCouponInfo(levelId)
      if (told && (told.length || !isRefresh))
        entries.value = told
    }
    catch {
      entries.value = []
    }
  }

  function start(levelId?: number) {
    clearInterval(timer)
    if (!levelId || !isShown.value || !isOnAir())
      return
    let refreshes = 0
    load(levelId, false)
    timer = setInterval(() => {
      if (!isOnAir())
        return
      load(levelId, true)
      if (++refreshes === mostRefreshes)
        clearInterval(timer)
    }, 60_000)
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
