import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { restart } from '@/platform/runtime'
import { isIos } from '@/platform/systemInfo'
import { checkLanguageUpdate } from '@/store/language'

const started = Date.now()
const startTakes = 5000
const halfAnHour = 30 * 60_000
const anHour = 2 * halfAnHour

export const rememberLeaving = () => safeSetStorageSync('Zorvik_appLastHide', Date.now())

/** iOS keeps a client that was left for long half alive; it had better begin anew. */
export function restartAfterLongAbsence() {
  const left = Number(getStorageSync('Zorvik_appLastHide'))
  if (isIos() && left && Date.now() - left > anHour && Date.now() - started > startTakes)
    restart()
}

/** iOS seldom starts a client anew, so there the texts are looked after when it is shown, too. */
export async function checkTextsNowAndThen() {
  if (!isIos())
    return
  const last = Number(getStorageSync('ios_lastCheckLanguageUpdate'))
  if (last && Date.now() - last <= halfAnHour)
    return
  if (last)
    await checkLanguageUpdate()
  safeSetStorageSync('ios_lastCheckLanguageUpdate', Date.now())
}
