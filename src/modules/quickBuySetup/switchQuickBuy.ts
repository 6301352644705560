/*
 * Flips the user's quick buy switch. The stored config decides whether that is possible at all;
 * then the service is asked first and the store follows. A failure on the way ends in a message
 * and undefined.
 */
import { getUserQuickBuyConfig, toggleUserQuickBuy } from '@/api/quickBuy'
import { withRecheck } from '@/composables/loading/recheck'
import { whileLoading } from '@/composables/loading/whileLoading'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useQuickBuy } from '@/store/quickBuy'

/** A tap on a switch of quick buy. Nothing when it stays as it is, of which the user has been told. */
export async function switchQuickBuy(): Promise<'on' | 'off' | 'needsSetup' | undefined> {
  const quickBuy = useQuickBuy()
  try {
    const config = await quickBuy.getConfig()
    if (!config?.eligible) {
      tw($t('quickBuy.toast_quickBuyNotEligible'))
      return undefined
    }
    if (!config.configured)
      return 'needsSetup'
    const enabled = !config.enabled
    // Asks the service rather than the store. A missing config gives undefined, which equals
    // neither true nor false, so it counts as not switched.
    const findSwitched = async () => (await getUserQuickBuyConfig())?.enabled === enabled
    await whileLoading(async () => {
      await withRecheck(() => toggleUserQuickBuy({ enabled }), findSwitched, quickBuy.refreshConfig)
      // Reached only when the toggle has gone through, so a rejected one leaves the store's value
      // alone.
      await quickBuy.changeConfig({ enabled })
    })
    return enabled ? 'on' : 'off'
  }
  catch (error) {
    showError(error, $t('quickBuy.setupFailed'))
    return undefined
  }
}
