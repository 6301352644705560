import type { LevelGift } from '@/domain/membership/membership'
import { onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import { vipLevelInformation, vipMemberInformation } from '@/api/membership'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { remember } from '@/modules/membership/memory'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { createLevelLoader } from './levelLoader'

/**
 * The member and the level on show, for both centres. Each visit loads them anew, and turns to the member's own level.
 * With `onLevelFailure` the page can be shown without the gifts of that level.
 */
export function useMember(debugName: string, onLevelFailure?: (error: unknown) => void) {
  const app = useApp()
  const from = useQuery('from', '会员中心')
  const lastGrade = app.userInfo.grade || 1

  const { level, load } = createLevelLoader(({ id }) => {
    if (!id)
      pointReport.event('vipDebug', debugName)
    return vipLevelInformation(id)
  })

  const member = useLoad(async () => {
    const [vip] = await Promise.all([vipMemberInformation(), app.USERINFO()])
    const { grade, experience, integral, userLevelList } = vip
    const own = userLevelList.find(level => level.grade === grade) ?? userLevelList[0]
    level.value ??= { ...own, vipTime: vip.vipTime, giftList: [] }
    await load(own).catch(onLevelFailure)
    remember('userVipInfo', { grade, experience, integral, medal: vip.userLevelGradeMedalRecordList.length })
    return vip
  }, { immediate: false })
  onShow(member.reload)

  const ownGrade = computed(() => member.data?.grade ?? 0)
  const shownGrade = computed(() => level.value?.grade ?? lastGrade)

  /** A failure is told, and leaves what is shown. */
  async function showLevel(grade: number) {
    const wanted = member.data?.userLevelList.find(level => level.grade === grade)
    if (wanted)
      await load(wanted).catch(showError)
  }

  /** Loads the level on show again, and gives its gifts as they stand then. */
  async function reloadGifts(): Promise<LevelGift[]> {
    await showLevel(shownGrade.value)
    return level.value?.giftList ?? []
  }

  const reportView = () =>
    pointReport.event('vip_page_view', { 用户会员等级: ownGrade.value, 当前成长值: member.data?.experience || 0, 来源页面: from.value })
  const reportTap = (event: 'vip_benefit_more_click' | 'vip_upgrade_gift_click') => pointReport.event(event, { 用户会员等级: ownGrade.value || '' })

  return { member, level, ownGrade, shownGrade, showLevel, reloadGifts, reportView, reportTap }
}
