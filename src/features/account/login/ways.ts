/*
 * Gives the login page one function for each way to sign in. Most hand `signIn` a function that
 * obtains the service's answer, with options for what follows a failure or a new identity. A new
 * Apple ID goes to `bind`, whose pending login comes back through `binding`, while new WeChat and
 * Google identities go to the account form. Google on the web takes two calls: `googleWeb` starts
 * it, and `returnFromGoogle` finishes it with the code.
 */
import type { Check } from '../service/checks'
import type { Credentials, PendingLogin } from '../service/proofs'
import type { SignIn, WayOptions } from '../service/signIn'
import type { LoginMode } from './mode'
import { goToHkmtPage } from '@/composables/navigation/hkmtMall'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { checkCode } from '@/domain/account/inputChecks'
import { $t } from '@/locale'
import { finishGoogleWebLogin, hasGoogleWebLogin, startGoogleWebLogin } from '@/platform/googleWebLogin'
import { getGoogleIdentity, OutsideLoginError } from '@/platform/outsideLogin'
import { isRequestError, showError } from '@/request/error'
import { passes } from '../service/checks'
import { byApple, byBinding, byCarrier, byCode, byGoogle, byPassword, byWechat, wechatType } from '../service/proofs'
import { getCarrierToken } from './carrier'

export interface LoginForm extends Credentials { code: string }

/** Users of Hong Kong, Macao and Taiwan have a mall of their own. */
async function showAccountFailure(error: unknown) {
  // Only a request error with code 4003 leads to the question about the other mall; whatever else
  // fails is shown as it is.
  if (!isRequestError(error) || error.code !== 4003)
    return showError(error)
  if (await confirm({ title: $t('common.tips'), text: $t('login.hkmtRedirectTitle'), confirmText: $t('login.goHKMT') }))
    goToHkmtPage()
}

/**
 * Each row pairs a fault with its message. The mode is part of the later rows, so an empty code
 * doesn't hold up a login by password, nor an empty password one by code.
 */
const accountChecks = ({ account, code, password }: LoginForm, mode: LoginMode): Check[] => [
  [!account, 'login.accountInputTips'],
  [mode === 'code' && !code, 'login.codeTips'],
  [mode === 'code' && !checkCode(code), 'reg.codeError'],
  [mode === 'password' && !password, 'login.inputPassword'],
]

/**
 * The type picks the form in `forms.ts`: 9 asks for phone, code and e-mail, 11 for e-mail and
 * code.
 */
const openAccountForm = (data: { type: 9 | 11, key: string, registerType: string, code?: string }) =>
  uigo({ path: '/pages/users/app_update/userForm', data })

const completeGoogleAccount: WayOptions = { onNewIdentity: ({ key, openId }) => openAccountForm({ type: 11, key, code: openId, registerType: 'google' }) }

/** Whom the service has logged in has an account, and isn't asked for one, however new the Apple ID is. */
async function loginOfApple() {
  const answer = await byApple()
  return answer.token ? { ...answer, key: '' } : answer
}

/** The ways of the main login page, behind its gates. `bind` asks for the account that a new Apple ID is to belong to. */
export function loginWays(signIn: SignIn, bind: (pending: PendingLogin) => void) {
  return {
    async account(form: LoginForm, mode: LoginMode) {
      if (passes(accountChecks(form, mode)))
        await signIn(() => mode === 'code' ? byCode(form) : byPassword(form), { reportsAdClick: true, onFailure: showAccountFailure })
    },
    // The carrier is asked inside the function, so not before `signIn` runs it. The token is
    // undefined when the carrier doesn't vouch for the number.
    oneClick: () => signIn(async () => byCarrier(await getCarrierToken())),
    apple: () => signIn(loginOfApple, { onNewIdentity: ({ key }) => bind({ provider: 'apple', key }) }),
    wechat: () => signIn(byWechat, { onNewIdentity: ({ key }) => openAccountForm({ type: 9, key, registerType: wechatType() }) }),
    binding: (form: Credentials, pending: PendingLogin) => signIn(() => byBinding(form, pending), { reportsAdClick: true }),
    google: () => signIn(async () => byGoogle(await getGoogleIdentity()), completeGoogleAccount),

    async googleWeb() {
      if (hasGoogleWebLogin() && startGoogleWebLogin() === 'new window')
        await confirm({ title: $t('common.tips'), text: $t('login.goGoogleTips'), confirmText: $t('common.iKnow'), cancelText: '' })
    },
    async returnFromGoogle(code: string, state?: string) {
      if (!hasGoogleWebLogin())
        return
      // Whatever goes wrong in finishing becomes one kind of error, and it arises inside `signIn`,
      // like the failures of the other ways.
      const identify = () => finishGoogleWebLogin(code, state).catch(() => Promise.reject(new OutsideLoginError('authorization')))
      await signIn(async () => byGoogle(await identify()), completeGoogleAccount)
    },
  }
}
