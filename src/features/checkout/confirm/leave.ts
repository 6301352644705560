import type { Exit } from './exits'
import { uigo } from '@/composables/navigation/uigo'
import { alert } from '@/composables/ui/dialogs'
import { useIsHere } from '@/composables/ui/isHere'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { sleep } from '@/utils/sleep'

/** Takes an exit. Who has gone back meanwhile is sent nowhere. */
export function useLeave() {
  const isHere = useIsHere()

  return async ({ toast, isSuccess, alert: text, wait, go }: Exit) => {
    // While the page waits to leave, the toast's mask keeps the user from opening another.
    tw(toast, isSuccess ? 'success' : 'none', wait, Boolean(wait))
    if (text && isHere())
      await alert({ text, confirmText: $t('common.confirm') })
    if (wait)
      await sleep(wait)
    if (go && isHere())
      uigo(go)
  }
}
