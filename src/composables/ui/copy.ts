import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Copies a text, and tells the user whether that worked. */
export function copyText(text: string | number, message: string = $t('common.copySuccess')) {
  uni.setClipboardData({ data: String(text), showToast: false, success: () => tw(message), fail: () => tw($t('common.copyFail')) })
}
