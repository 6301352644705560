import type { RankBonus } from '@/api/ranking'
import type { Greeting, RankActivity, Visitor } from '@/domain/activities/ranking'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import * as api from '@/api/ranking'
import { useLoad } from '@/composables/loading/load'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { greetingFor, isBefore, isPrizeNews, loginUserOf } from '@/domain/activities/ranking'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'

export type Notice = Exclude<Greeting, 'helpRefused'> | 'prize' | 'activePlayer' | 'additionalPrize'

export interface Standing { activity: RankActivity, visitor: Visitor }

const bonusNotices = { 7: 'activePlayer', 8: 'additionalPrize' } as const

async function loadStanding(isInvited: boolean): Promise<Standing | null> {
  const { isLogin, userInfo } = useApp()
  const id = await api.getRankActivityId()
  if (!id)
    return null
  const activity = { ...await api.getRankActivityDetail(id), id: Number(id) }
  const visitor: Visitor = { isLogin, isInvited, canJoin: userInfo?.areaCode === 'CN', isJoined: false }
  if (isLogin && activity.activityState) {
    visitor.isJoined = Boolean(await api.getMeIsRegistration(id))
    if (isInvited && visitor.canJoin)
      visitor.isNewUser = await api.getRankingIsNewUser().catch(() => undefined)
    if (visitor.isJoined && !isBefore(Date.now(), activity.prizeStartTime))
      visitor.prize = await api.getRankingMeISPrize(id).catch(() => undefined)
  }
  return { activity, visitor }
}

/** The contest and the visitor's part in it, loaded whenever the page shows, with the notices that wait for him. */
export function useContest(isInvited: boolean) {
  const app = useApp()
  const standing = useLoad(() => loadStanding(isInvited), { immediate: false })
  /** The first is on the screen. */
  const notices = ref<Notice[]>([])
  const greeted = new Set<Greeting>()
  let bonuses: RankBonus[] = []

  const show = (notice: Notice) => notices.value.includes(notice) || notices.value.push(notice)
  const close = (notice: Notice) => notices.value = notices.value.filter(other => other !== notice)

  /** Tells whether one of this type was waiting. */
  function showBonus(type: keyof typeof bonusNotices): boolean {
    const bonus = bonuses.filter(({ recordType }) => recordType === type).at(-1)
    if (!bonus)
      return false
    bonuses = bonuses.filter(({ recordType }) => recordType !== type)
    show(bonusNotices[type])
    if (bonus.recordId)
      api.putRankingRewardPopupCancel(bonus.recordId).catch(() => {})
    return true
  }

  async function loadBonuses({ id }: RankActivity) {
    const answer = await api.getRankActivityRewardPopup(id).catch(() => null)
    bonuses = Array.isArray(answer) ? answer : []
    if (!showBonus(7))
      showBonus(8)
  }

  async function join() {
    const { activity } = standing.data!
    try {
      await api.joinRankActivityInviteCode(activity.id)
    }
    finally {
      close('join')
    }
    standing.data!.visitor.isJoined = true
    tw($t('rankClimbing.regeditSuccToPlay'))
    loadBonuses(activity)
  }

  /** The wish to join that the user brought along; a guest leaves it for after the login. */
  function takeJoinWish(): boolean {
    const wants = app.isLogin && String(getStorageSync('gxhd_climbing_toJoin')) === '1'
    if (wants)
      removeStorageSync('gxhd_climbing_toJoin')
    return wants
  }

  function greet({ activity, visitor }: Standing) {
    const wantsToJoin = takeJoinWish()
    const greeting = greetingFor(activity, visitor, Date.now())
    if (!greeting || greeted.has(greeting))
      return
    greeted.add(greeting)
    if (greeting === 'helpRefused')
      tw($t('rankClimbing.sorryCannotHelp'))
    else if (greeting === 'join' && wantsToJoin)
      join().catch(showError)
    else
      show(greeting)
  }

  function tellOfPrize({ activity, visitor }: Standing) {
    const key = `gxhd_${loginUserOf(app.userInfo)}` as const
    if (isPrizeNews(activity, visitor.prize, Date.now()) && !getStorageSync(key)) {
      safeSetStorageSync(key, 1)
      show('prize')
    }
  }

  watch(() => standing.data, (loaded) => {
    if (!loaded?.activity.activityState)
      return
    greet(loaded)
    tellOfPrize(loaded)
    if (loaded.visitor.isJoined)
      loadBonuses(loaded.activity)
  })
  // The user's record may come after the page has asked.
  watch(() => app.userInfo?.areaCode, () => standing.reload())
  onShow(() => standing.reload())

  return reactive({ standing, notices, show, close, showBonus, join })
}

export type Contest = ReturnType<typeof useContest>
