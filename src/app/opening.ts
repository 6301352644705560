import { loadWithRetry } from '@/composables/loading/retry'
import { syncSiteValueFromUrl } from '@/composables/navigation/currentSite'
import { homePage } from '@/config/pages'
import { appCache } from '@/config/storage'
import { CART_SELECTION_STORAGE_KEYS } from '@/config/storageKeys'
import { isSameSite } from '@/domain/sites/siteList'
import { forceCloseSplash } from '@/platform/launchScreen'
import { useApp } from '@/store/app'
import { loadSiteData } from '@/store/siteList'
import { sleep } from '@/utils/sleep'

/** What was chosen in the carts is only for one run. */
export const forgetCartSelection = () => CART_SELECTION_STORAGE_KEYS.forEach(key => appCache.clear(key))

/** Whatever keeps the home page from being ready, nobody looks at the launch screen for longer. */
export async function closeLaunchScreenInTime() {
  await sleep(5000)
  forceCloseSplash()
}

/** For `app.mixin`: a page that comes before the home page is ready, such as that of a closed service, isn't covered. */
export const launchScreenCloser = {
  onReady(this: { $page?: { route: string } }) {
    if (this.$page && `/${this.$page.route}` !== homePage)
      forceCloseSplash()
  },
}

/** The address that opened the client may name a site, perhaps one that only the service knows. */
export async function loadSites({ query }: App.LaunchShowOption) {
  const app = useApp()
  const takeFromAddress = () => syncSiteValueFromUrl({ data: query ?? {} })
  takeFromAddress()
  const site = app.currentSiteValue
  await loadWithRetry(async () => {
    await loadSiteData()
    // Unless the user has chosen one meanwhile.
    if (isSameSite(app.currentSiteValue, site))
      takeFromAddress()
  })
}
