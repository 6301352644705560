/*
 * Decides where the pay-password page leads when the user goes back or is done. The address tells
 * whether the user came here in the middle of a payment. If so, the exits go through `leave`; if
 * not, `stepBack` is asked first on a "back".
 */
import { onBackPress, onReady } from '@dcloudio/uni-app'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { forgotWhilePaying, payPasswordSettingPage } from '@/domain/paySecurity/password'
import { switchOffBackGesture } from '@/platform/backGesture'

const unpaidOrders = '/pages/users/order_list/index?status=0'

const replaceBy = (path: string) => uigo({ type: 'closePageGo', path })

/** The ways out of the pay-password page. `stepBack` may take a "back" for itself, and tells whether it did. */
export function useExits(stepBack: () => boolean) {
  const { entry_source, return_path, return_mode } = useQuery()
  const isInPayment = entry_source === forgotWhilePaying
  const hasPageBelow = () => getCurrentPages().length > 1

  function leave() {
    if (hasPageBelow() && (!isInPayment || return_mode === 'back'))
      return uigo(-1)
    return replaceBy(isInPayment ? return_path || unpaidOrders : payPasswordSettingPage)
  }

  function returnToSettings() {
    if (isInPayment)
      return leave()
    // Counted from the top, the current page is 0. Settings two pages below give 2, and the user
    // goes back by two. A result of -1 means they aren't in the stack, so this page is replaced by
    // them.
    const depth = [...getCurrentPages()].reverse().findIndex(({ route }) => `/${route}` === payPasswordSettingPage)
    return depth > 0 ? uigo(-depth) : replaceBy(payPasswordSettingPage)
  }

  // A back that comes from `navigateBack` is let through, as it was started by code and not by the
  // user's back button or gesture.
  onBackPress(({ from }) => from !== 'navigateBack' && (isInPayment ? leave() : stepBack()))
  onReady(() => isInPayment && return_mode !== 'back' && switchOffBackGesture())

  return { leave, returnToSettings, back: () => (!isInPayment && stepBack()) || leave() }
}
