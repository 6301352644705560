/** No message leaves the stand-in service, so every one holds the same code. */
export const theCode = '246810'

/** Codes that prove a phone number or an e-mail address. */
export function createCodes() {
  const sentTo = new Set<string>()
  return {
    send: (account: string) => void sentTo.add(account),
    isRight: (account: string, code?: string) => sentTo.has(account) && code === theCode,
  }
}
