import { getLanguageList, getLanguageVersion } from '@/api/language'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { correctTexts, isCatalogueLocked, languageName } from '@/locale'
import { isOverlay } from '@/locale/overlay'
import { sharedCall } from '@/utils/sharedCall'

const call = sharedCall(getLanguageList)

/** Asks the service whether it has newer corrections of the texts, and has them fetched; nobody waits for those. */
export async function checkLanguageUpdate() {
  if (isCatalogueLocked())
    return
  const version = Number(await getLanguageVersion()) || 0
  if (version && version === Number(getStorageSync('Zorvik_language_version')))
    return
  call.make((overlay) => {
    if (isOverlay(overlay)) {
      correctTexts(overlay)
      if (!safeSetStorageSync('Zorvik_language_data', overlay))
        return
    }
    // Also when they were none, since the same would only come again.
    safeSetStorageSync('Zorvik_language_version', version)
  }, { anew: true }).catch(() => {})
}

/** Begins anew with the texts of this build, then has the corrections fetched again. */
export async function changeLanguage(name: string) {
  if (name !== languageName)
    throw new Error(`语言名称不合法>${name}`)
  removeStorageSync('Zorvik_language_data')
  removeStorageSync('Zorvik_language_version')
  correctTexts()
  await checkLanguageUpdate()
}
