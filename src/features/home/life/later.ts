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

async function loadForOtherPages() {
  getCityList().catch(() => {})
  if (useApp().isLogin)
    await useGuide().getAllGuideConfig()
}

/** Resolves when the settings and the guides have come, or failed. */
export function open(query: LinkQuery) {
  const answers = Promise.all([loadWithRetry(loadSettings), loadForOtherPages()])
  followDeepLinks(query)
  preloadWhenIdle(detailsPage)
  if (useApp().isLogin && getApp().globalData?.spread)
    silenceBindingSpread()
  return answers
}

export function show() {
  showTitle()
  if (useApp().isLogin)
    useVipTasks().getVipTask()
}

/** These keep their failures to themselves, so they are simply asked for again when the service is back. */
export function catchUp() {
  loadForOtherPages()
  if (!useApp().isLogin)
    return
  useVipTasks().getVipTask()
  useApp().getNewsUnreadNum()
}
