import { onReady } from '@dcloudio/uni-app'
import { watch } from 'vue'

/** Gives the phone's status bar white letters while the page's head is dark. */
export function useStatusBar(isDark: () => boolean) {
  const paint = () => uni.setNavigationBarColor({ frontColor: isDark() ? '#ffffff' : '#000000', backgroundColor: '#000000' })
  onReady(paint)
  watch(isDark, paint)
}
