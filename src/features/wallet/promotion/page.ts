import { onReady } from '@dcloudio/uni-app'
import { useLoginGate } from '@/composables/account/loginGate'

/** What the promotion pages share: white letters on the theme's colour, and calls that wait for a login. */
export function usePromotionPage(...loads: (() => unknown)[]) {
  onReady(() => uni.setNavigationBarColor({ frontColor: '#ffffff', backgroundColor: '#ff3d58' }))
  if (useLoginGate(...loads))
    loads.forEach(load => load())
}

/** Their rows have no ids. */
export const pagesOf = (limit: number) => ({ limit, key: () => undefined })

/** Nothing shows their answers, so nothing tells of a failure either. */
export const unseen = { immediate: false, silent: true }
