import type { RefreshStatus } from '@/components/custom-refresher/status'
import { computed, ref } from 'vue'
import { sleep } from '@/utils/sleep'

/** So long the tick is shown. */
const completeDelay = 600

/** The states of a scroll view that is pulled down to `refresh`, as `<custom-refresher>` shows them. */
export function usePullDown(refresh: () => Promise<unknown>) {
  const threshold = uni.upx2px(120)
  const status = ref<RefreshStatus>('default')
  const isRefreshing = computed(() => status.value === 'loading' || status.value === 'complete')
  let newest: object | undefined

  function pull({ detail }: { detail: { deltaY: number } }) {
    if (!isRefreshing.value)
      status.value = detail.deltaY >= threshold ? 'release-to-refresh' : 'default'
  }

  function end() {
    newest = undefined
    status.value = 'default'
  }

  async function release() {
    if (isRefreshing.value)
      return
    const own = newest = {}
    status.value = 'loading'
    // What has failed says so itself, and gets no tick.
    if (await refresh().catch(() => false) !== false && newest === own) {
      status.value = 'complete'
      await sleep(completeDelay)
    }
    if (newest === own)
      end()
  }

  return { threshold, status, isRefreshing, pull, release, end }
}
