/*
 * Chains login check, confirmation, deletion and departure inside `run`. Declining ends it before
 * anything is deleted.
 */
import { ensureLogin } from '@/composables/account/ensureAuth'
import { closeUserPages } from '@/composables/account/signOut'
import { useAction } from '@/composables/ui/action'
import { confirm } from '@/composables/ui/dialogs'
import { loginPage } from '@/config/pages'
import { $t } from '@/locale'
import { deleteAccount } from '@/modules/accountDeletion/deleteAccount'

/** Asks once more, has the account deleted, and ends at the login page. */
export function useAskAndDelete() {
  const { run, leaveAfter } = useAction()
  return () => ensureLogin() && run(async () => {
    const isSure = await confirm({ title: $t('appSetting.ldTitle'), text: $t('appSetting.submitDelAccount') })
    if (!isSure)
      return
    // Awaited before leaving, so a rejected deletion skips the next step and the user pages are
    // not closed.
    await deleteAccount()
    await leaveAfter(600, () => closeUserPages(loginPage))
  })
}
