import type { RankBonus } from '@/api/ranking'
import type { Greeting, MailInfo, RankActivity, Visitor } from '@/domain/activities/ranking'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import * as api from '@/api/ranking'
import { useLoad } from '@/composables/loading/load'
import { withRecheck } from '@/composables/loading/recheck'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { greetingFor, isBefore, isPrizeNews, loginUserOf } from '@/domain/activities/ranking'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'

export type Notice = Exclude<Greeting, 'helpRefused'> | 'prize' | 'activePlayer' | 'additionalPrize'

export interface Standing {
  activity: RankActivity
  visitor: Visitor
  /** Those that the user hasn't been told of. */
  bonuses: RankBonus[]
}

const bonusNotices = { 7: 'activePlayer', 8: 'additionalPrize' } as const

/** For what only some visitors are asked about, and the page can do without. */
const askIf = <Answer>(applies: boolean, ask: () => Promise<Answer>) => applies ? ask().catch(() => undefined) : undefined

async function loadStanding(isInvited: boolean): Promise<Standing | null> {
  const { isLogin, userInfo } = useApp()
  const id = await api.getRankActivityId()
  if (!id)
    return null
  const activity = { ...await api.getRankActivityDetail(id), id: Number(id) }
  const canJoin = userInfo?.areaCode === 'CN'
  const mayTakePart = isLogin && activity.activityState
  const isJoined = mayTakePart && Boolean(await api.getMeIsRegistration(id))
  const [isNewUser, prize, bonuses] = await Promise.all([
    askIf(mayTakePart && isInvited && canJoin, api.getRankingIsNewUser),
    askIf(isJoined && !isBefore(Date.now(), activity.prizeStartTime), () => api.getRankingMeISPrize(id)),
    askIf(isJoined, () => api.getRankActivityRewardPopup(id)),
  ])
  return { activity, visitor: { isLogin, isInvited, canJoin, isJoined, isNewUser, prize }, bonuses: bonuses ?? [] }
}

/** The contest and the visitor's part in it, loaded whenever the page shows, with the notices that wait for him. */
export function useContest(isInvited: boolean) {
  const app = useApp()
  const standing = useLoad(() => loadStanding(isInvited), { immediate: false })
  /** The first is on the screen. */
  const notices = ref<Notice[]>([])
  const greeted = new Set<Greeting>()

  const show = (notice: Notice) => notices.value.includes(notice) || notices.value.push(notice)
  const close = (notice: Notice) => notices.value = notices.value.filter(other => other !== notice)

  /** Tells whether one of this type was waiting. */
  function showBonus(type: keyof typeof bonusNotices): boolean {
    const { bonuses } = standing.data!
    const bonus = bonuses.filter(({ recordType }) => recordType === type).at(-1)
    if (!bonus)
      return false
    standing.data!.bonuses = bonuses.filter(({ recordType }) => recordType !== type)
    show(bonusNotices[type])
    if (bonus.recordId)
      api.putRankingRewardPopupCancel(bonus.recordId).catch(() => {})
    return true
  }

  async function join() {
    const { id } = standing.data!.activity
    try {
      await withRecheck(() => api.joinRankActivityInviteCode(id), () => api.getMeIsRegistration(id), standing.reload)
    }
    finally {
      close('join')
    }
    standing.data!.visitor.isJoined = true
    tw($t('rankClimbing.regeditSuccToPlay'))
    standing.reload()
  }

  /** Says where to send the prize. */
  async function claimPrize(mail: MailInfo) {
    const activityId = standing.data!.activity.id
    const findClaimed = async () => (await api.getRankingMeISPrize(activityId)).prizeStatus === 4 && { message: $t('rankClimbing.sureAcepted') }
    try {
      const { message } = await withRecheck(() => api.putRankingPrizeMailInfo({ activityId, ...mail }), findClaimed, standing.reload)
      tw(message)
      standing.reload()
    }
    finally {
      close('prize')
    }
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
    if (isPrizeNews(activity, visitor.prize, Date.now()) && Number(getStorageSync(key)) !== activity.id) {
      safeSetStorageSync(key, activity.id)
      show('prize')
    }
  }

  watch(() => standing.data, (loaded) => {
    if (!loaded?.activity.activityState)
      return
    greet(loaded)
    tellOfPrize(loaded)
    if (!showBonus(7))
      showBonus(8)
  })
  // The user's record may come after the page has asked.
  watch(() => app.userInfo?.areaCode, () => standing.reload())
  onShow(() => standing.reload())

  return reactive({ standing, notices, show, close, showBonus, join, claimPrize })
}

export type Contest = ReturnType<typeof useContest>
