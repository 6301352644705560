import type { TextKey } from '@/locale'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Whether something is wrong with what was typed, and the text that says so. */
export type Check = [isWrong: boolean, message: TextKey]

/** Shows the first of the checks that fails. */
export function passes(checks: Check[]): boolean {
  const failed = checks.find(([isWrong]) => isWrong)
  if (failed)
    tw($t(failed[1]))
  return !failed
}
