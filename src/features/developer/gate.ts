import { onMounted } from 'vue'
import { homePage } from '@/config/pages'
import { hasDeveloperTools } from '@/modules/searchHeader/developerCodes'

/** Whether a developer page may show itself. Where it may not, it gives way to the home page. */
export function useDeveloperGate(): boolean {
  const isAllowed = hasDeveloperTools()
  if (!isAllowed)
    onMounted(() => uni.reLaunch({ url: homePage }))
  return isAllowed
}
