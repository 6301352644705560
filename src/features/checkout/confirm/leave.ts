import type { Exit } from './exits'
import { onScopeDispose } from 'vue'
import { uigo } from '@/composables/navigation/uigo'
import { alert } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { sleep } from '@/utils/sleep'

/** Takes an exit. Who has gone back meanwhile is sent nowhere. */
export function useLeave() {
  let isGone = false
  onScopeDispose(() => isGone = true)

  return async ({ toast, isSuccess, alert: text, wait, go }: Exit) => {
    // While the page waits to leave, the toast's mask keeps the user from opening another.
    tw(toast, isSuccess ? 'success' : 'none', wait, Boolean(wait))
    if (text && !isGone)
      await alert({ text, confirmText: $t('common.confirm') })
    if (wait)
      await sleep(wait)
    if (go && !isGone)
      uigo(go)
  }
}
