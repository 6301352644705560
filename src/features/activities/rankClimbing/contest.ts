import type { MailInfo, Notice, RankActivity, Visitor } from '@/domain/activities/ranking'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import * as api from '@/api/ranking'
import { useLoad } from '@/composables/loading/load'
import { withRecheck } from '@/composables/loading/recheck'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { bonusOf, isBefore, loginUserOf, nextNotice } from '@/domain/activities/ranking'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'

export interface Standing {
  activity: RankActivity
  visitor: Visitor
}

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
    mayTakePart && isInvited && canJoin ? api.getRankingIsNewUser().catch(() => undefined) : undefined,
    // The page can't do without this one: a winner would read that the prizes are still being drawn.
    isJoined && !isBefore(Date.now(), activity.prizeStartTime) ? api.getRankingMeISPrize(id) : undefined,
    isJoined ? api.getRankActivityRewardPopup(id).catch(() => null) : null,
  ])
  return { activity, visitor: { isLogin, isInvited, canJoin, isJoined, isNewUser, prize, bonuses: bonuses ?? [] } }
}

/** The contest and the visitor's part in it, loaded whenever the page shows, with the notices that wait for him. */
export function useContest(isInvited: boolean) {
  const app = useApp()
  const standing = useLoad(() => loadStanding(isInvited), { immediate: false })
  /** On the screen. */
  const notice = ref<Notice>()
  const told = new Set<Notice>()
  /** The user has asked to join before he came here, or before he logged in. */
  let wantsToJoin = false

  const prizeKey = () => `gxhd_${loginUserOf(app.userInfo)}` as const

  function show(name: Notice) {
    const { activity, visitor } = standing.data!
    notice.value = name
    told.add(name)
    if (name === 'prize')
      safeSetStorageSync(prizeKey(), activity.id)
    const recordId = bonusOf(name, visitor)?.recordId
    if (recordId)
      api.putRankingRewardPopupCancel(recordId).catch(() => {})
  }

  /** Notices come one after the other. */
  function showNext() {
    const next = !notice.value && standing.data && nextNotice(standing.data.activity, standing.data.visitor, told, Date.now())
    if (!next)
      return
    told.add(next)
    if (next === 'join' && wantsToJoin)
      return join().catch(showError)
    if (next !== 'helpRefused')
      return show(next)
    tw($t('rankClimbing.sorryCannotHelp'))
    showNext()
  }

  function close(name: Notice) {
    if (notice.value !== name)
      return
    notice.value = undefined
    showNext()
  }

  /** The bonus for ordering on many days, if the user hasn't seen it yet. */
  function showOrderBonus() {
    if (!told.has('additionalPrize') && bonusOf('additionalPrize', standing.data!.visitor))
      show('additionalPrize')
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

  watch(() => standing.data, (loaded) => {
    if (!loaded)
      return
    // A guest leaves his wish for after the login.
    if (app.isLogin && String(getStorageSync('gxhd_climbing_toJoin')) === '1') {
      removeStorageSync('gxhd_climbing_toJoin')
      wantsToJoin = true
    }
    if (Number(getStorageSync(prizeKey())) === loaded.activity.id)
      told.add('prize')
    showNext()
  })
  // The user's record may come after the page has asked.
  watch(() => app.userInfo?.areaCode, () => standing.reload())
  onShow(() => standing.reload())

  return reactive({ standing, notice, show, close, showOrderBonus, join, claimPrize })
}

export type Contest = ReturnType<typeof useContest>
