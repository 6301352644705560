import { onLoad, onShow } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'
import { getRankActivityInviteCode, postDailyFirstSharing } from '@/api/ranking'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useQuery } from '@/composables/navigation/query'
import { copyText } from '@/composables/ui/copy'
import { RANK_SHARE_PICTURE, rankClimbingPage } from '@/config/activities'
import { configs, isProd } from '@/config/configs'
import { cdnUrl } from '@/config/pictures'
import { appCache, safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { canShareToWeixin, shareMiniProgram } from '@/platform/share'
import { toLogin } from '@/request/login'
import { pointReport } from '@/tracking/pointReport'
import { addQuery } from '@/utils/address'

const addressWith = (inviteCode: string) => addQuery(rankClimbingPage, { inviteCode })

/** Calls carry the code from now on, and a login leads back here with it. */
function setLoginBackUrl(inviteCode: string) {
  safeSetStorageSync('inviteCode', inviteCode)
  appCache.set('login_back_url', addressWith(inviteCode))
}

/** The invitation that the page was opened by. It has to outlast the login, or the inviter gets no help. */
export function useInvitation() {
  const inviteCode = useQuery('inviteCode').value

  function logIn() {
    toLogin()
    setLoginBackUrl(inviteCode)
  }

  onLoad(() => inviteCode && pointReport.pageReport('冲榜单活动-页面进入-被邀请的用户'))
  onShow(() => {
    setLoginBackUrl(inviteCode)
    pointReport.pageReport('冲榜单活动-页面进入')
  })
  onUnmounted(() => appCache.set('login_back_url', ''))
  return { isInvited: Boolean(inviteCode), logIn }
}

/** As a card to a chat; where that can't be done, as a text to paste. */
export async function shareInvitation(activityId: number) {
  const { inviteCode } = await whileLoading(() => getRankActivityInviteCode(activityId))
  if (!inviteCode)
    return
  setLoginBackUrl(inviteCode)
  postDailyFirstSharing(activityId).catch(() => {})
  const path = addressWith(inviteCode)
  const webUrl = configs.HTTP_H5_URL + path
  const copy = () => copyText($t('rankClimbing.shareCopyText') + webUrl, $t('common.copySuccess2'))
  if (!canShareToWeixin)
    return copy()
  // WeChat answers only when the user comes back from it, if at all.
  shareMiniProgram({ title: $t('rankClimbing.IQlzingWillGetPocketAnd3'), imageUrl: cdnUrl(RANK_SHARE_PICTURE), path, webUrl }, !isProd).catch(copy)
}
