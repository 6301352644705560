import type { VersionConfig } from '@/api/configuration'
import { getLandPageId } from '@/api/advertising'
import { getAppVersion } from '@/api/configuration'
import { listen } from '@/composables/ui/listen'
import { config } from '@/config/build'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { openAbove } from '@/platform/pageAbove'
import { useSetting } from '@/store/setting'
import { updateFor } from './offer'

/** The update page tells that the user has declined. */
export const UPDATE_DECLINED_EVENT = 'appUpdatePopup-closed'

/** The member of the queue that opens the update page. `onClosed` comes once the home page is back in front. */
export function useUpdatePrompt(onClosed: () => void) {
  let asked: Promise<VersionConfig> | undefined
  let newest: VersionConfig = {}
  let landingPageId: number | string = ''
  let hasOpened = false
  let isOpen = false

  /** Asked once in a run; after a failure again. */
  const version = () => asked ??= getAppVersion().catch((error) => {
    asked = undefined
    throw error
  })

  const skipKey = () => `appUpdate_optional_skip_${newest.version}` as const
  const decline = () => safeSetStorageSync(skipKey(), 'yes')
  listen(UPDATE_DECLINED_EVENT, decline)

  const showPage = () => openAbove(`/public/appUpdate?id=${encodeURIComponent(landingPageId)}`)

  return {
    version,
    async checkCondition() {
      newest = await version()
      const update = updateFor(config.appVersion, newest)
      if (!update || hasOpened || (update.canClose && getStorageSync(skipKey()) === 'yes'))
        return false
      landingPageId = await getLandPageId().catch(() => '') ?? ''
      return true
    },
    async open() {
      useSetting().setData({ appUpdate: updateFor(config.appVersion, newest) })
      await showPage()
      hasOpened = isOpen = true
      return true
    },
    cameBack() {
      if (!isOpen)
        return
      // A browser's back button can't be refused, so a forced update opens again.
      if (!useSetting().appUpdate.canClose)
        return void showPage()
      isOpen = false
      onClosed()
    },
  }
}
