import type { LinkQuery } from './deepLinks'
import { getCityList } from '@/api/regions'
import { getShare } from '@/api/sharing'
import { silenceBindingSpread } from '@/composables/account/inviter'
import { loadWithRetry } from '@/composables/loading/retry'
import { homePage } from '@/config/pages'
import { detailsPage } from '@/domain/links/goodsPage'
import { $t } from '@/locale'
import { preloadWhenIdle } from '@/platform/preload'
import { topPage } from '@/platform/topPage'
import { useApp } from '@/store/app'
import { useGuide } from '@/store/guide'
import { useVipTasks } from '@/store/vipTasks'
import { followDeepLinks } from './deepLinks'
import { getIndexConfig } from './indexConfig'

// The steps of the home page that its first picture doesn't need.

let shareTitle = ''

/** The framework gives a title to whichever page is in front. */
function showTitle() {
  if (`/${topPage()}` === homePage)
    uni.setNavigationBarTitle({ title: shareTitle || $t('tabbar.index') })
}

async function loadTitle() {
  shareTitle = (await getShare())?.title
  showTitle()
}

async function loadSettings() {
  await getIndexConfig()
  loadWithRetry(loadTitle)
}

/** Resolves when the settings and the guides have come, or failed. */
export function open(query: LinkQuery) {
  const answers = Promise.all([loadWithRetry(loadSettings), loadWithRetry(useGuide().getAllGuideConfig)])
  // For other pages.
  loadWithRetry(getCityList)
  followDeepLinks(query)
  preloadWhenIdle(detailsPage)
  if (useApp().isLogin && getApp().globalData?.spread)
    silenceBindingSpread()
  return answers
}

export function show() {
  showTitle()
  loadWithRetry(useVipTasks().getVipTask)
}
