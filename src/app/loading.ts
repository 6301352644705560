import { getcountry } from '@/api/freight'
import { loadWithRetry } from '@/composables/loading/retry'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { useCommon } from '@/store/common'
import { loadLoginPage } from '@/store/loginPage'
import { useQuickBuy } from '@/store/quickBuy'
import { useSetting } from '@/store/setting'
import { switchConfig } from '@/store/switches'

const threeDays = 3 * 24 * 3600_000

async function loadMissingUser() {
  const app = useApp()
  if (app.isLogin && !app.userInfo.uid)
    await app.USERINFO()
}

/** What the service tells every client; a service that is away at the start is asked again until it is back. */
export const loadSharedState = () => Promise.all([
  switchConfig,
  loadMissingUser,
  loadLoginPage,
  () => useCommon().fetchCountryNewData(),
  () => useQuickBuy().refreshConfig(),
  () => useApp().getAnnualTimeRange(),
].map(loadWithRetry))

/** The countries that parcels are forwarded to, which seldom change. */
export async function loadForwardingCountries() {
  const kept = getStorageSync('obtainCountryCode')
  const app = useApp()
  if (kept && kept.list?.length && Date.now() < kept.threeDaysLater)
    return app.setobtainCountryCode(kept.list)
  const countries = await getcountry(useSetting().transferDomain)
  const list = countries.map(country => ({ ...country, text: country.label, name: country.value, value: String(country.countryCode) }))
  safeSetStorageSync('obtainCountryCode', { list, threeDaysLater: Date.now() + threeDays })
  app.setobtainCountryCode(list)
}
