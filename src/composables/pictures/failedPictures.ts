import { reactive } from 'vue'
import { onServiceBack } from '../loading/retry'

/** The addresses that a widget couldn't load, so that it shows something else. When the service is back, they get another try. */
export function useFailedPictures(failed = reactive(new Set<unknown>())) {
  onServiceBack(() => failed.clear())
  return failed
}
