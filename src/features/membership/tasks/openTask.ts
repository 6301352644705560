/*
 * Leads a member from a task to the place where it is done, by the task's type. The newer centre
 * uses `openTask`, which also tells the tasks store which task was chosen; the classic one uses
 * `openClassicTask`, which knows fewer types. In both, a type without a case of its own ends at
 * the list of articles. Visits to goods from the newer centre carry the member centre as their
 * source, for tracking.
 */
import type { LevelTask } from '@/domain/membership/membership'
import { completeTask } from '@/api/membership'
import { goCheckInPage } from '@/composables/navigation/checkIn'
import { uigo } from '@/composables/navigation/uigo'
import { openWebview } from '@/composables/navigation/webPages'
import { OFFICIAL_PROFILE_URL } from '@/config/company'
import { categoryPage, homePage, siteHomePage } from '@/config/pages'
import { pickSiteWeighted } from '@/domain/membership/tasks'
import { useApp } from '@/store/app'
import { useVipTasks } from '@/store/vipTasks'
import { setCategoryEntrySource } from '@/tracking/funnels'
import { buildDetailSourcePageQuery, DETAIL_SOURCE_PAGE } from '@/tracking/funnels/detailSourcePage'
import { membershipPage } from '../pages'

const articlesPage = '/subPackages/pagesOther/news_details/list'
const awaitedOrdersPage = '/pages/users/order_list/index?status=2'

export function openAllSites() {
  setCategoryEntrySource(DETAIL_SOURCE_PAGE.MEMBER_CENTER)
  uni.switchTab({ url: '/pages/site/index' })
}

export const fromMemberCentre = () => buildDetailSourcePageQuery(DETAIL_SOURCE_PAGE.MEMBER_CENTER)

/**
 * Picks a site from those the app has loaded. If the pick matches none of them, for instance
 * because the list is still empty, the page of all sites opens instead.
 */
function browseGoods() {
  const app = useApp()
  const picked = pickSiteWeighted(app.siteData.map(({ value }) => value), ['mercari', 'SELFSTORE'])
  const site = app.siteData.find(({ value }) => value === picked)
  if (!site)
    return openAllSites()
  // Stored before leaving, since the address of a `isTempSite` site's home page does not name the
  // site.
  app.setSiteValue(site.value)
  uigo(site.isTempSite ? { path: siteHomePage, data: fromMemberCentre() } : { path: categoryPage, data: { siteValue: site.value, ...fromMemberCentre() } })
}

/** Leads from the newer centre to where a task is done. */
export async function openTask(task: LevelTask) {
  const type = task.levelTaskType
  // Done before the switch, so that the store has the task by the time another page opens.
  useVipTasks().setTaskSwitch(task)
  switch (type) {
    case 'FOLLOW_OFFICIAL_RED_SHOE':
      // Awaited first: if the report fails, the error goes to the caller and the profile does not
      // open.
      await completeTask({ id: type, type })
      return openWebview(OFFICIAL_PROFILE_URL, { type: 'h5NewPageOpen' })
    case 'FAVORABLE_COMMENT':
      return uigo(membershipPage('favorableComment/index'))
    case 'SIGN_IN':
      return goCheckInPage('会员中心V2任务点击')
    case 'MANUAL_RECEIPT':
      return uigo(awaitedOrdersPage)
    case 'OPEN_APP_MESSAGE_NOTIFICATION':
      return uigo('/pages/users/app_update/noticeSetting')
    case 'VIEW_PRODUCT':
      return browseGoods()
    case 'BUY_PRODUCT':
      return openAllSites()
    default:
      return uigo(articlesPage)
  }
}

export function openClassicTask({ levelTaskType }: LevelTask) {
  switch (levelTaskType) {
    case 'SIGN_IN':
      return goCheckInPage('会员中心V1任务点击')
    case 'MANUAL_RECEIPT':
      return uigo(awaitedOrdersPage)
    case 'VIEW_PRODUCT':
    case 'BUY_PRODUCT':
      return uigo({ type: 'noBackGo', path: homePage, data: { selectedShow: true } })
    default:
      return uigo(articlesPage)
  }
}
