import { isRecord } from '@/utils/isRecord'

/** Android's passing and lasting lockout, and that of iOS. */
const lockoutCodes = [7, 9, -8]
const lockoutWords = /too many attempts|lock|尝试次数过多|嘗試次數過多|回数が上限|锁定/i

/** Whether an answer of the phone says that biometrics is locked after too many failures; every maker says it differently. */
export function isLockedOut(result: unknown): boolean {
  if (!isRecord(result))
    return false
  return result.locked === true || result.lockout === true
    || [result.errorCode, result.errCode, result.laErrorCode].some(code => lockoutCodes.includes(Number(code)))
    || lockoutWords.test([result.message, result.biometryName, result.errorMessage].filter(Boolean).join(' '))
}
