import type { LoginAnswer } from '@/api/login'
import type { Departure } from '@/domain/account/landing'
import { pushDeviceID } from '@/composables/device/pushNotice'
import { loadWithRetry } from '@/composables/loading/retry'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { useAction } from '@/composables/ui/action'
import { getStorageSync } from '@/config/storage'
import { landing } from '@/domain/account/landing'
import { $t } from '@/locale'
import { OutsideLoginError } from '@/platform/outsideLogin'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { reportAdClick, reportRegister } from '@/tracking/advertising/conversions'
import { keepSecret } from '@/utils/mask'
import { sleep } from '@/utils/sleep'
import { LoginFailed } from './proofs'

/** What differs between the login pages. */
interface PageOptions {
  /** Where to land when no page lies below. */
  goURL?: string
  /** Runs when the user is logged in; his record may still be on its way. */
  onSignedIn?: (answer: LoginAnswer) => void
}

/** What differs between the ways to sign in. */
export interface WayOptions {
  /** Takes over an outside login that no account holds yet. */
  onNewIdentity?: (answer: LoginAnswer) => void
  onFailure?: (error: unknown) => void
  reportsAdClick?: boolean
  hasRegistered?: boolean
  /** Lands here whatever lies below. */
  target?: string
}

export type SignIn = (prove: () => Promise<LoginAnswer>, options?: WayOptions) => Promise<unknown>

/** From here on calls carry the login. An answer without a token is no login, whatever else it says. */
export function keepLogin({ token, uid }: { token: string, uid?: number }) {
  if (!token)
    throw new LoginFailed()
  useApp().LOGIN({ token })
  if (uid)
    useApp().SETUID(uid)
}

/**
 * - `new identity`: no account holds this outside login yet.
 * - `overtaken`: another login was quicker, on another page, or the user has logged out meanwhile.
 */
type Outcome
  = | { type: 'logged in', isSomebodyElse: boolean }
    | { type: 'new identity', answer: LoginAnswer }
    | { type: 'overtaken' }

const longestWaitForRecord = 5000

const land = (address: string) => uigo(address === 'back' ? 'back' : { type: 'noBackGo', path: address })

/** The one road from any proof to a user who is logged in and back where he came from. */
export function useSignIn({ goURL, onSignedIn }: PageOptions = {}) {
  const app = useApp()
  const { run, leaveAfter } = useAction()

  const leave = (arrival: Pick<Departure, 'hasRegistered' | 'isSomebodyElse'> = {}) =>
    land(landing({ hasPageBelow: getCurrentPages().length > 1, backUrl: getStorageSync('login_back_url'), goURL, ...arrival }))

  async function startSession(answer: LoginAnswer, { reportsAdClick }: WayOptions) {
    keepLogin(answer)
    if (reportsAdClick)
      reportAdClick()
    if (answer.type === 'register')
      reportRegister()
    // The login holds whether or not the record comes, and the code that proved the user is used up.
    const record = loadWithRetry(async () => app.token === answer.token && app.USERINFO())
    await Promise.race([record, sleep(longestWaitForRecord)])
    pushDeviceID()
    onSignedIn?.(answer)
  }

  async function enter(prove: () => Promise<LoginAnswer>, options: WayOptions): Promise<Outcome> {
    const { token } = app
    const pagesOf = app.uid ?? app.formerUid
    const answer = await prove()
    if (options.onNewIdentity && answer.type === 'register' && answer.key) {
      keepSecret(answer.key)
      return { type: 'new identity', answer }
    }
    if (app.token && app.token !== token)
      return { type: 'overtaken' }
    await startSession(answer, options)
    return app.isLogin ? { type: 'logged in', isSomebodyElse: pagesOf !== null && String(pagesOf) !== String(app.uid) } : { type: 'overtaken' }
  }

  const signIn: SignIn = (prove, options = {}) => run(async () => {
    const { onNewIdentity, hasRegistered, target } = options
    const outcome = await whileLoading(() => enter(prove, options), $t('login.logining'))
    if (outcome.type === 'new identity')
      await leaveAfter(0, () => onNewIdentity?.(outcome.answer))
    if (outcome.type === 'logged in') {
      tw($t('login.loginSuccess'), 'success')
      await leaveAfter(500, () => target ? land(target) : leave({ hasRegistered, isSomebodyElse: outcome.isSomebodyElse }))
    }
  }, (error) => {
    if (!(error instanceof OutsideLoginError))
      (options.onFailure ?? showError)(error)
    // Who declines at Apple or Google knows it.
    else if (error.step === 'profile')
      tw($t('login.getUserinfoFail'))
  })

  return { signIn, leave }
}
