import { Refusal } from '../envelope'

/** No message leaves the stand-in service, so every one holds the same code. */
export const theCode = '246810'

/** Codes that prove a phone number or an e-mail address. */
export function createCodes() {
  const sentTo = new Set<string>()
  const isRight = (account: string, code?: string) => sentTo.has(account) && code === theCode
  return {
    send: (account: string) => void sentTo.add(account),
    isRight,
    check(account: string, code?: string) {
      if (!isRight(account, code))
        throw new Refusal(500, '验证码错误')
    },
  }
}
