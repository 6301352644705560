/** The chat service puts its script into the pages that it shows beside a chat. The client has none of its own. */
interface ChatSdk {
  config: (config: object) => void
  ready: (listener: () => void) => void
  error: (listener: (error: unknown) => void) => void
  pushVisitorEvent: (event: object) => void
}

/** Shows a card in the chat. */
export type PushEvent = ChatSdk['pushVisitorEvent']

/** Hands the chat's script the query that the chat signed. Only a script that has accepted it gives a way to send. */
export const initEchatSDK = (config: object) => new Promise<PushEvent>((resolve, reject) => {
  const sdk = __PHONE__ ? undefined : (window as { echatSDK?: ChatSdk }).echatSDK
  if (!sdk)
    return reject(new Error('echatSDK未加载完成'))
  sdk.error(reject)
  sdk.config(config)
  sdk.ready(() => resolve(event => sdk.pushVisitorEvent(event)))
})
