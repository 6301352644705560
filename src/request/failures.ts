import { ref } from 'vue'
import { $t } from '@/locale'
import { topPage } from '@/platform/topPage'

const AJAX_ERROR_WINDOW_MS = 60_000
const bearable = 10
const linePage = 'pages/users/app_update/networkSetting'

/** How many calls have failed in this minute. */
export const ajaxErrCount = ref(0)

let end: ReturnType<typeof setTimeout> | undefined
let isOffering = false

function startAfresh() {
  clearTimeout(end)
  end = undefined
  ajaxErrCount.value = 0
}

async function offerOtherLine() {
  isOffering = true
  const { confirm } = await uni.showModal({
    title: $t('network.networkErrorTitle'),
    content: $t('network.networkErrorContent'),
    confirmText: $t('network.networkSettingConfirm'),
    cancelText: $t('network.networkSettingCancel'),
  })
  isOffering = false
  if (confirm)
    uni.navigateTo({ url: `/${linePage}` })
}

/** Many failures in a minute may come from the line to the service: the user is offered to take another one, unless he is about to. */
export function countFailure() {
  ajaxErrCount.value++
  end ??= setTimeout(startAfresh, AJAX_ERROR_WINDOW_MS)
  if (ajaxErrCount.value <= bearable || isOffering)
    return
  startAfresh()
  if (topPage() !== linePage)
    offerOtherLine()
}

let knowsOfClock = false

/** No line to the service does better then. Once in a run; gives true when the user learns of it by this. */
export function tellOfClock(): boolean {
  const isNews = !knowsOfClock
  knowsOfClock = true
  if (isNews)
    uni.showModal({ title: $t('network.wrongClockTitle'), content: $t('network.wrongClockContent'), showCancel: false })
  return isNews
}
