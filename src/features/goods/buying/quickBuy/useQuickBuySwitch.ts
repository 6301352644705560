import type { Ref } from 'vue'
import { useAction } from '@/composables/ui/action'
import { $t } from '@/locale'
import { switchQuickBuy } from '@/modules/quickBuySetup/switchQuickBuy'
import { tw } from '@/platform/toast'

/** Gives what a tap on the switch in a product's bar does. `setup` is the ref of its `<QuickPurchase>`. */
export function useQuickBuySwitch(setup: Ref<{ open: () => Promise<void> } | undefined>, isPickerOpen: Ref<boolean>, report: () => void) {
  const { run } = useAction()

  return () => run(async () => {
    report()
    const outcome = await switchQuickBuy()
    if (!outcome)
      return
    isPickerOpen.value = false
    if (outcome === 'needsSetup')
      await setup.value?.open()
    else
      tw($t(outcome === 'on' ? 'quickBuy.quickPurchaseModeHasBeenActivated' : 'quickBuy.quickPurchaseModeHasBeenTurnedOff'))
  })
}
