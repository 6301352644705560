import type { SiteRecord } from '@/domain/sites/site'
import { getAppPlatform } from '@/config/configs'
import { COM_WEB } from '@/config/hosts'
import { isAgentSite, isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { openInSystemBrowser } from '@/platform/systemBrowser'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { useSetting } from '@/store/setting'
import { ensureAuth } from '../account/ensureAuth'
import { alert, confirm } from '../ui/dialogs'

/** Whether a site is served here. While the auctions aren't, it sends who wants to them on to the web mall. */
export async function auctionConfirm(site: string): Promise<boolean> {
  if (!isSameSite(site, 'YAHOO-AUCTIONS') || getAppPlatform() !== 'ios_cn' || !useSetting().temp_ios_rp_goh5)
    return true
  const question = { title: $t('auctionPop.title'), text: $t('auctionPop.auctionTips'), cancelText: $t('auctionPop.close'), confirmText: $t('auctionPop.enter') }
  if (await confirm(question))
    openInSystemBrowser(COM_WEB)
  return false
}

/**
 * Makes a site the current one unless something speaks against it, which the user is told, and tells whether its page may
 * open. `isAllowed` asks guests to log in.
 */
export async function enterSite(site: SiteRecord, isAllowed: () => boolean = ensureAuth): Promise<boolean> {
  if (!isAllowed())
    return false
  if (site.isUnderMaintenance) {
    await alert({ title: $t('customPopup.title'), text: $t('templateBased.underMaintenance') })
    return false
  }
  // It buys everywhere, and has no goods to search.
  if (isAgentSite(site.value))
    return true
  if (site.isTesting && !await confirm({ title: $t('common.tips'), text: $t('common.siteTestingTips') }))
    return false
  if (site.goApp && !site.isTesting) {
    await alert({ title: $t('common.tips'), text: $t('public.rpTips') })
    return false
  }
  if (!await auctionConfirm(site.value))
    return false
  useSearch().SET_SEARCH_ALL(false)
  useApp().setSiteValue(site.value)
  return true
}
