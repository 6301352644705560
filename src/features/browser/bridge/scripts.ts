import pageSide from './pageSide.js?raw'

/** What a web page finds in `$__APP_INFO__`. */
export interface AppInfo {
  appVersion: number
  appPlatform: string
  appChannel: ''
  languageName: string
  appWebviewId: string
  /** JSON text. */
  userInfo: string
  token: string
  statusbarHeight: number
}

/** A value as script. Older engines end a line at two characters that JSON leaves as they are. */
const literal = (value: unknown) => JSON.stringify(value).replace(/[\u2028\u2029]/g, character => `\\u${character.charCodeAt(0).toString(16)}`)

/** A web view tells its new address while the last page still stands, so the script itself looks where it has landed. */
export const onlyAt = (origin: string, script: string) => `if (location.origin === ${literal(origin)}) { ${script} }`

/** Links to other origins than `ownOrigins` are left to the client; without these, all are followed in place. */
export const jsFunCode = (info: AppInfo, isDebug: boolean, ownOrigins?: string[]) =>
  `(function () {\n${pageSide}\ninstallBridge(${literal(info)}, ${isDebug}, ${literal(ownOrigins ?? null)})\n})()`

export const messageScript = (message: object) => `window.$__ON_APP_MESSAGE__ && $__ON_APP_MESSAGE__(${literal(JSON.stringify(message))})`
