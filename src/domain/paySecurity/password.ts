import { addQuery } from '@/utils/address'

export const pinLength = 6

export const payPasswordPage = '/pages/users/user_pay_pwd/index'
export const payPasswordSettingPage = '/pages/users/user_pay_pwd/setting'

/** By this entry source the pay-password page knows that it has taken the place of a payment. */
export const forgotWhilePaying = '忘记密码支付'

export const isWeakPin = (pin: string) => /^(\d)\1+$/.test(pin) || '0123456789'.includes(pin) || '9876543210'.includes(pin)

/** The key of the text that tells why this won't do as a new pay password. */
export function newPinProblem(pin: string, oldPin?: string) {
  if (!/^\d{6}$/.test(pin))
    return 'user_pay_pwd.needSixDigit'
  if (pin === oldPin)
    return 'user_pay_pwd.sameAsOld'
  return isWeakPin(pin) ? 'user_pay_pwd.weakPwd' : undefined
}

export interface PayOrigin {
  /** "order" for anything that is bought. */
  scene?: 'order' | 'cash'
  source?: 'auction' | 'purchaseAgent' | 'message' | 'photo' | 'subscribe' | ''
  /** Where an auction's payment goes on after a reset. */
  returnPath?: string
}

/** Where "忘记密码？" leads. A page that has created its order already must not be come back to, so it is replaced. */
export function forgotPasswordRoute({ scene, source, returnPath }: PayOrigin) {
  const goesBack = source === 'purchaseAgent' || source === 'message'
  const isPayment = goesBack || source === 'auction' || (scene === 'order' && !source)
  const path = addQuery(payPasswordPage, {
    type: 'reset',
    entry_source: isPayment ? forgotWhilePaying : '忘记密码',
    ...source === 'auction' && { return_path: returnPath || '/subPackages/pages/auction/index?statusId=4' },
    ...goesBack && { return_mode: 'back' },
  })
  return { path, type: isPayment ? 'closePageGo' : 'goto' } as const
}
