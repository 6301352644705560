import type { LoginAnswer } from '@/api/login'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { getStorageSync } from '@/config/storage'
import { landing } from '@/domain/account/landing'
import { $t } from '@/locale'
import { OutsideLoginError } from '@/platform/outsideLogin'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { reportAdClick, reportRegister } from '@/tracking/conversions'
import { useAttempt } from './attempt'
import { LoginFailed } from './proofs'

/** What differs between the login pages. */
interface PageOptions {
  /** Where to land when no page lies below. */
  goURL?: string
  /** Runs when the user's record has come. */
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

export type SignIn = (prove: () => Promise<LoginAnswer>, options?: WayOptions) => Promise<void>

/** From here on calls carry the login. An answer without a token is no login, whatever else it says. */
export function keepLogin({ token, uid }: { token: string, uid?: number }) {
  if (!token)
    throw new LoginFailed()
  useApp().LOGIN({ token })
  if (uid)
    useApp().SETUID(uid)
}

const land = (address: string) => uigo(address === 'back' ? 'back' : { type: 'noBackGo', path: address })

/** The one road from any proof to a user who is logged in and back where he came from. */
export function useSignIn({ goURL, onSignedIn }: PageOptions = {}) {
  const { attempt, leaveAfter } = useAttempt()

  const leave = (hasRegistered = false) =>
    land(landing({ hasPageBelow: getCurrentPages().length > 1, backUrl: getStorageSync('login_back_url'), goURL, hasRegistered }))

  async function startSession(answer: LoginAnswer, { reportsAdClick }: WayOptions) {
    keepLogin(answer)
    if (reportsAdClick)
      reportAdClick()
    if (answer.type === 'register')
      reportRegister()
    await useApp().USERINFO()
    onSignedIn?.(answer)
  }

  async function run(prove: () => Promise<LoginAnswer>, options: WayOptions) {
    const { onNewIdentity, hasRegistered, target } = options
    const newIdentity = await whileLoading(async () => {
      const answer = await prove()
      if (onNewIdentity && answer.type === 'register' && answer.key)
        return answer
      await startSession(answer, options)
    }, $t('login.logining'))
    if (newIdentity)
      return onNewIdentity?.(newIdentity)
    tw($t('login.loginSuccess'), 'success')
    await leaveAfter(500, () => target ? land(target) : leave(hasRegistered))
  }

  const signIn: SignIn = (prove, options = {}) => attempt(() => run(prove, options), (error) => {
    if (!(error instanceof OutsideLoginError))
      (options.onFailure ?? showError)(error)
    // Who declines at Apple or Google knows it.
    else if (error.step === 'profile')
      tw($t('login.getUserinfoFail'))
  })

  return { signIn, leave }
}
