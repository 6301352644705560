import type { Channel } from '../service/registration'
import type { Operation, Values } from './forms'
import type { BoundAccount } from '@/api/login'
import { changeEmailAndPhone, checkCodeSMS, checkEmailCode, globalApi, googleRegBindInfo, oldPasswordUpdate, registerResetV2, wechatRegBindInfo } from '@/api/login'
import { userEdit } from '@/api/user'
import { silenceBindingSpread } from '@/composables/account/inviter'
import { pushDeviceID } from '@/composables/device/pushNotice'
import { withRecheck } from '@/composables/loading/recheck'
import { loadWithRetry } from '@/composables/loading/retry'
import { uigo } from '@/composables/navigation/uigo'
import { homePage, loginPage } from '@/config/pages'
import { boundEmail } from '@/domain/account/user'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { useGuide } from '@/store/guide'
import { reportRegister } from '@/tracking/advertising/conversions'
import { keepLogin } from '../service/signIn'

/** What the user has filled in by the time a button is tapped. */
export interface Submission {
  type: number
  channel?: Channel
  values: Values
  /** Those of the first step. */
  first: Values
  /** The outside login that waits for its account. */
  registerInfo: Pick<BoundAccount, 'key' | 'type'>
}

/** How the page ends. */
interface Ending { message?: string, pause: number, leave: () => unknown }

/** The change is made whether or not the record comes, so nobody waits for it. */
const refreshUser = () => void useApp().USERINFO().catch(() => {})

function back(message: string): Ending {
  refreshUser()
  return { message, pause: 800, leave: () => uigo('goback') }
}

/** A new password ends the login; the service has given the next one. */
function backWithNewLogin(token: string): Ending {
  if (token)
    keepLogin({ token })
  return back($t('userForm.modifiedSuccessfully'))
}

function toLoginPage() {
  const isBelow = getCurrentPages().at(-2)?.route?.includes('pages/users/newLogin')
  uigo(isBelow ? 'back' : { type: 'closePageGo', path: loginPage, data: { type: 2 } })
}

function homeAs(login: { token: string, uid: number }): Ending {
  keepLogin(login)
  refreshUser()
  pushDeviceID()
  return { pause: 500, leave: () => uigo({ type: 'noBackGo', path: homePage }) }
}

/** What the buttons of the forms do. One that doesn't end the page leads to the next step. */
export const operations: Record<Operation, (submission: Submission) => Promise<Ending | void>> = {
  async submitNickname({ values: { nickname } }) {
    await userEdit({ nickname, avatar: useApp().userInfo.avatar })
    return back($t('user_address.editSuccess'))
  },

  async submitCode({ channel, values: { account, code } }) {
    await (channel === 'email' ? checkEmailCode({ email: account, code }) : checkCodeSMS({ phone: account, code }))
  },

  async submitPassword({ first, values: { password, confirmPassword } }) {
    const token = await registerResetV2({ account: first.account, captcha: first.code, password, confirmPassword })
    return useApp().isLogin ? backWithNewLogin(token) : { message: $t('userForm.modifiedSuccessfully'), pause: 800, leave: toLoginPage }
  },

  async submitOldPassword({ values: { oldPassword, password, confirmPassword } }) {
    return backWithNewLogin(await oldPasswordUpdate({ oldPassword, password, confirmPassword }))
  },

  async submitChangeEmailOrPhone({ type, channel, values: { account, code } }) {
    const isEmail = channel === 'email'
    async function findBound() {
      const user = await useApp().USERINFO()
      return (isEmail ? boundEmail(user) : user.phone) === account
    }
    await withRecheck(() => changeEmailAndPhone({ ...isEmail ? { email: account } : { phone: account }, captcha: code, operationalBehavior: type === 4 }), findBound)
    return back($t('userForm.bindSuccess'))
  },

  async submitBindInfo({ type, registerInfo, values: { account, code, email } }) {
    // The e-mail address of a Google account travels as its `phone`.
    const bound = { ...registerInfo, phone: account, captcha: code }
    const ending = homeAs(await (type === 9 ? wechatRegBindInfo({ ...bound, email }) : googleRegBindInfo(bound)))
    reportRegister()
    if (getApp().globalData?.spread)
      silenceBindingSpread()
    return ending
  },

  async submitAccountLogin({ values: { account, password } }) {
    const ending = homeAs(await globalApi({ globalLoginTypeEnum: 'QUORVEL', account, password }))
    loadWithRetry(useGuide().getAllGuideConfig)
    return ending
  },
}
