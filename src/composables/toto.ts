import type { ComputedRef } from 'vue'
import { computed } from 'vue'
import { loadWithRetry } from '@/composables/loading/retry'
import { siteOfShared } from '@/domain/links/marketLink'
import { isSameSite } from '@/domain/sites/siteList'
import { isNewCartSite } from '@/domain/sites/traits'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { useVipTasks } from '@/store/vipTasks'

/** What screens ask of the current site, which they know by these very spellings. */
const flags = {
  isSNKRDUNK: 'SNKRDUNK',
  isLASHINBANG: 'lashinbang',
  is2NDSTREET: '2NDSTREET',
  isHARDOFF: 'HARDOFF',
  isAMNIBUS: 'amnibus',
  isMercari: 'mercari',
  isZOZOTOWN: 'ZOZOTOWN',
  isRAKUMA: 'RAKUMA',
  isPAYPAY: 'PAYPAY',
  isSURUGA: 'SURUGA',
  isBUNJANG: 'BUNJANG',
  isRAKUTEN: 'RAKUTEN',
  isANIMATE: 'ANIMATE',
  isSelfStore: 'SELFSTORE',
  isYAHOO: 'YAHOO-AUCTIONS',
  isCOLLEIZE: 'COLLEIZE',
  isMagi: 'MAGI',
  isPurchaseAgent: 'purchaseAgent',
  isAMAZON: 'AMAZON',
}

type Flags = Record<keyof typeof flags, ComputedRef<boolean>>

/** The current site, as most screens need it. */
export function useToto() {
  const app = useApp()
  const siteValue = computed(() => app.currentSiteValue || app.currentSiteInfo.value || '')
  return {
    siteValue,
    siteName: computed(() => app.currentSiteInfo.Text ?? ''),
    shoppingCartImg: computed(() => app.currentSiteInfo.shoppingCartImg ?? ''),
    isTempSite: computed(() => Boolean(app.currentSiteInfo.isTempSite)),
    isTempBasedSite: computed(() => Boolean(app.currentSiteInfo.isTempBasedSite)),
    isUnderMaintenance: computed(() => Boolean(app.currentSiteInfo.isUnderMaintenance)),
    isnewSite: computed(() => isNewCartSite(siteValue.value)),
    ...Object.fromEntries(Object.entries(flags).map(([flag, site]) => [flag, computed(() => isSameSite(siteValue.value, site))])) as Flags,
  }
}

/** What the search box of a site asks for; `placeholder` where the site has no wish of its own. */
export function searchInputFilter(placeholder: string, site = useApp().currentSiteValue): string {
  if (isSameSite(site, 'ZOZOTOWN') || isSameSite(site, 'RAKUTEN'))
    return $t('common.ZOZOsearchInput')
  return isNewCartSite(site) && !isSameSite(site, 'AMAZON') ? $t('goods_search.searchTips1') : placeholder
}

/** Makes the site of a shared product the current one, and gives its place in the site list; -1 when it isn't there. */
export function recognitionSite(product: string, site = 'mercari'): number {
  const app = useApp()
  const shared = siteOfShared(product, site)
  const index = app.siteData.findIndex(({ value }) => isSameSite(value, shared))
  app.setSiteValue(app.siteData[index]?.value ?? shared)
  return index
}

/** What members can look at for growth value. */
export async function getTaskList() {
  const { isLogin, userInfo } = useApp()
  if (isLogin && userInfo.isVIPCenter)
    await loadWithRetry(useVipTasks().getVipTask)
}
