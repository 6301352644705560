import type { Withdrawal } from '@/api/wallet'
import { $t } from '@/locale'

export interface WithdrawalForm {
  extractType: Withdrawal['extractType']
  /** Who holds the card, or the account at WeChat or Alipay. */
  name: string
  cardum?: string
  bankName?: string
  /** A picture of the account's code. */
  qrcodeUrl?: string
  money: string
}

/** What the amount field keeps of what is typed. */
export const filterMoney = (text: string) => /^\d*(?:\.\d{0,2})?/.exec(text)![0]

const nameMissing = { bank: 'user_cash.cardholderName', weixin: 'user_cash.inputWechatAccount', alipay: 'user_cash.inputAccount' } as const

export function withdrawalProblem({ extractType, name, cardum, bankName, money }: WithdrawalForm, minPrice: number | string): string | undefined {
  if (!name)
    return $t(nameMissing[extractType])
  if (extractType === 'bank' && !cardum)
    return $t('user_cash.inputCardNo')
  if (extractType === 'bank' && !bankName)
    return $t('user_cash.chooseBanks')
  if (!money)
    return $t('user_cash.inputWithdrawalAmount')
  if (filterMoney(money) !== money)
    return $t('user_cash.inputWithdrawalRuleTips')
  // An amount of 0 would pass without the pay password.
  const amount = Number(money)
  return amount > 0 && amount >= Number(minPrice) ? undefined : `${$t('user_cash.withdrawalAmountRuleTips')}${minPrice}`
}

export function withdrawalOf({ extractType, name, money, cardum, bankName, qrcodeUrl = '' }: WithdrawalForm): Withdrawal {
  const account = { bank: { cardum, bankName }, weixin: { wechat: name, qrcodeUrl }, alipay: { alipayCode: name, qrcodeUrl } }
  return { extractType, name, money, ...account[extractType] }
}
