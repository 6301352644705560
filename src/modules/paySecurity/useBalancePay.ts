import type { Sheet } from './sheet'
import type { VerifyAnswer, VerifyRequest } from './verification'
import type { PaySecurityStatus } from '@/domain/paySecurity/protocol'
import { authorizeLegacyConfirmPay, getPaySecurityStatus } from '@/api/paySecurity'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { useIsHere } from '@/composables/ui/isHere'
import { payPasswordPage } from '@/domain/paySecurity/password'
import { isBalanceInsufficient, payTargetOf } from '@/domain/paySecurity/protocol'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { pointReport } from '@/tracking/pointReport'
import { currentUid, getCredentialId, isBioOn, isSupported } from './biometric'
import { authorizationFailed, showSecurityError, tokenOf } from './errors'
import { useSheet } from './sheet'
import { useVerifySheet } from './verification'

/** What `confirmBeforeOrder` has settled, for `verifyBalancePay` not to do it again. */
export interface Confirmed {
  skipConfirm?: boolean
  prefetchedStatus?: PaySecurityStatus
}

export interface BalancePayOptions extends Omit<VerifyRequest, 'allowBio' | 'purpose' | 'sourcePage'>, Confirmed {}

/**
 * Only `authorized` may be followed by a pay call; its token is empty when there was nothing to authorise.
 * `stopped`: the user has been told why, or has left to set a pay password.
 */
export type BalancePayResult = VerifyAnswer | { status: 'stopped' }

export interface ConfirmRequest {
  amount?: number | string
  balance?: number
  /** For a user without a pay password. */
  showWarning: boolean
}

type ConfirmAnswer = 'pay' | 'set' | false

export type ConfirmSheet = Sheet<ConfirmRequest, ConfirmAnswer>

const amountOf = ({ amount, price }: BalancePayOptions) => amount ?? price
const isFree = (options: BalancePayOptions) => Number.parseFloat(String(amountOf(options))) <= 0

/** Nothing when it can't be read. The service itself refuses who has a password and gives none. */
export async function readStatus(): Promise<PaySecurityStatus | undefined> {
  const credentialId = getCredentialId(currentUid())
  return await getPaySecurityStatus(credentialId ? { credentialId } : {}).catch(() => null) ?? undefined
}

/** As the service has it now, else as it was last known. */
async function readBalance() {
  const app = useApp()
  await app.USERINFO().catch(() => {})
  return app.userInfo.nowMoney ?? app.userInfo.now_money
}

async function readFacts({ scene, skipConfirm, prefetchedStatus }: BalancePayOptions) {
  const [status, balance] = await whileLoading(() => Promise.all([prefetchedStatus ?? readStatus(), readBalance()]))
  const bioOn = Boolean(status?.passwordSet) && status?.biometricAvailable !== false && isBioOn(currentUid()) && await isSupported()
  // Typing the password is confirmation enough.
  const isWanted = scene === 'order' && !skipConfirm && useSetting().showBalancePaySetting
  return { status, balance, bioOn, needConfirm: Boolean(status && isWanted && (!status.passwordSet || bioOn)) }
}

type Facts = Awaited<ReturnType<typeof readFacts>>

function tellIfInsufficient(amount?: number | string, balance?: number): boolean {
  const isShort = isBalanceInsufficient(amount, balance)
  if (isShort)
    tw($t('order_confirm.notEnoughBalance'))
  return isShort
}

/** Tells the user when it isn't. */
export const ensureBalanceSufficient = async (amount: number | string) => !tellIfInsufficient(amount, await whileLoading(readBalance))

async function legacyAuthorize(options: BalancePayOptions): Promise<BalancePayResult> {
  try {
    return { status: 'authorized', token: tokenOf(await whileLoading(() => authorizeLegacyConfirmPay(payTargetOf(options)))) }
  }
  catch (error) {
    showSecurityError(error)
    return { status: 'stopped' }
  }
}

/** Has the user allow payments from the balance. The page places `<BalancePaySheets :balance-pay>`; README.md shows how. */
export function useBalancePay() {
  const verifySheet = useVerifySheet()
  const confirmSheet = useSheet<ConfirmRequest, ConfirmAnswer>(false)
  let pending: Promise<BalancePayResult> | undefined
  const isHere = useIsHere()

  /** Nothing when the payment may go on. */
  async function refusalAtConfirm(options: BalancePayOptions, { status, balance, needConfirm }: Facts): Promise<BalancePayResult | undefined> {
    if (!needConfirm)
      return undefined
    const showWarning = !status?.passwordSet
    if (showWarning)
      pointReport.event('BALPWD_expose_pay_balance_confirm_popup', { popup_scene: '弹窗触发' })
    const answer = await confirmSheet.open({ amount: amountOf(options), balance, showWarning })
    if (answer !== 'set')
      return answer === 'pay' ? undefined : { status: 'cancelled' }
    pointReport.event('BALPWD_click_pay_pwd_set_btn', { entry_source: '支付确认弹窗' })
    uigo({ path: payPasswordPage, data: { type: 'set', entry_source: '支付确认弹窗' } })
    return { status: 'stopped' }
  }

  async function verify(options: BalancePayOptions): Promise<BalancePayResult> {
    const facts = await readFacts(options)
    if (!facts.status) {
      tw(authorizationFailed)
      return { status: 'stopped' }
    }
    const refusal = await refusalAtConfirm(options, facts)
    if (refusal)
      return refusal
    if (facts.status.passwordSet)
      return verifySheet.open({ ...options, allowBio: facts.bioOn })
    return options.scene === 'order' ? legacyAuthorize(options) : { status: 'authorized', token: '' }
  }

  /** A second call while one is under way shares its result. Nothing is authorised for a page that has been left. */
  async function verifyBalancePay(options: BalancePayOptions): Promise<BalancePayResult> {
    if (isFree(options))
      return { status: 'authorized', token: '' }
    pending ??= verify(options).finally(() => pending = undefined)
    const result = await pending
    return isHere() ? result : { status: 'stopped' }
  }

  /** For who creates the order first: checks the balance and has the user confirm where that is needed. Nothing means stop. */
  async function confirmBeforeOrder(options: BalancePayOptions): Promise<Confirmed | undefined> {
    if (isFree(options))
      return {}
    const facts = await readFacts(options)
    if (tellIfInsufficient(amountOf(options), facts.balance) || await refusalAtConfirm(options, facts) || !isHere())
      return undefined
    return { skipConfirm: facts.needConfirm, prefetchedStatus: facts.status }
  }

  return { verifySheet, confirmSheet, verifyBalancePay, confirmBeforeOrder, ensureBalanceSufficient }
}

export type BalancePay = ReturnType<typeof useBalancePay>
