import type { WayOptions } from '../service/signIn'
import type { LoginAnswer } from '@/api/login'
import { globalApi } from '@/api/login'
import { loginSettings } from '@/config/login'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { pickReviewAccount } from '@/domain/account/reviewAccount'
import { $t } from '@/locale'
import { isRequestError, showError } from '@/request/error'
import { useSetting } from '@/store/setting'
import { byApple, LoginFailed } from '../service/proofs'

/** The older pages tell in a dialog that Apple's login has failed. */
export const showAppleFailure: WayOptions['onFailure'] = error => isRequestError(error) && error.isUnsent
  ? showError(error)
  : void uni.showModal({
    title: $t('common.tips'),
    content: $t(error instanceof LoginFailed ? 'login.loginFail' : 'login.errorInfo'),
    showCancel: false,
  })

/**
 * While the app store reviews the client, a new Apple ID is logged in to a review account of the build and stays unbound.
 * Where there is none, or it doesn't work, the Apple ID is new as any other.
 */
export async function byAppleOrReviewAccount(): Promise<LoginAnswer> {
  const answer = await byApple()
  const isInReview = answer.type === 'register' && useSetting().temp_ios_login_mock
  const review = isInReview && pickReviewAccount(loginSettings().reviewLoginAccounts, getStorageSync('temp_ios_u'))
  if (!review)
    return answer
  safeSetStorageSync('temp_ios_u', review.account)
  return globalApi({ globalLoginTypeEnum: 'QUORVEL', ...review, spread_spid: '' }).catch((error) => {
    // After the loading mask, which would take the message along.
    setTimeout(showError, 100, error)
    return answer
  })
}
