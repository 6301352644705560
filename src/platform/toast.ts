import { isEmpty } from '@/utils/isEmpty'

/** Shows a short message; nothing when there is none. */
export function tw(title?: string | null, icon: 'none' | 'success' | 'error' | 'loading' = 'none', duration = 2000, mask = false, success?: () => void) {
  if (!isEmpty(title))
    uni.showToast({ title: title!, icon, duration, mask, ...icon === 'none' && { position: 'center' }, ...success && { success } })
}
