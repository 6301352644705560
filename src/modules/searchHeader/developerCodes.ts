import type { TestAccount } from '@/config/developer'
import { globalApi } from '@/api/login'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { developerSettings } from '@/config/developer'
import { sandboxHost } from '@/config/hosts'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { useSetting } from '@/store/setting'
import { Base64 } from '@/utils/base64'

/** Logs in as a test account, in place of whoever is logged in. */
export async function logInAsTestAccount({ value }: TestAccount) {
  const app = useApp()
  app.LOGOUT()
  const credentials = Base64.base64decode(value).replace('\0', '').split('|')
  if (credentials.length !== 2)
    throw new Error('A test account is a name, "|" and a password.')
  const [account, password] = credentials
  await whileLoading(async () => {
    const { token, uid } = await globalApi({ globalLoginTypeEnum: 'QUORVEL', account, password, spread_spid: '' })
    app.LOGIN({ token })
    app.SETUID(uid)
    await app.USERINFO()
  })
  // Phones hide a message together with the loading layer.
  setTimeout(tw, 300, $t('login.loginSuccess'), 'success')
}

async function tryGetAccountLogin(typed: string) {
  const account = developerSettings.accounts.find(({ code }) => code === typed)
  if (!account)
    return
  await logInAsTestAccount(account)
  useSearch().SET_VALUE('')
  uigo('back')
}

/** In a released build the codes and the developer pages do nothing unless the service has switched the developer tools on. */
export const hasDeveloperTools = () => Boolean(sandboxHost) || useSetting().isDevtools

/** For a field that knows only the code of the developer page. */
export function checkDebugCode(typed: string) {
  if (hasDeveloperTools() && typed === developerSettings.debugCode)
    uigo({ type: 'closePageGo', path: '/public/debug' })
}

/** The one gate for the codes that developers type into search fields: give it the raw text at every change. */
export function checkDeveloperCodes(typed: string) {
  checkDebugCode(typed)
  if (hasDeveloperTools() && typed.startsWith('@@'))
    tryGetAccountLogin(typed).catch(() => {})
}
