import { usePause } from '../timers'
import { goHome } from '../ways'

/** For a campaign that is over: old links still open its page, which passes the visitor on to the home page. */
export function useLeaveSoon() {
  usePause()(500).then(goHome)
}
