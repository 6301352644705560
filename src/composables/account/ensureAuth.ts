import { toLogin } from '@/request/login'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'

interface Options {
  /** Ask a guest to log in. */
  autoToLogin?: boolean
  loginOptions?: Parameters<typeof toLogin>[0]
}

/** Whether the user may go on to what needs an account, unless guests may look around at present. */
export function ensureAuth({ autoToLogin = true, loginOptions }: Options = {}): boolean {
  if (useSetting().noAuth || useApp().isLogin)
    return true
  if (autoToLogin)
    toLogin(loginOptions)
  return false
}

/** Whether the user is logged in, which a guest is asked to do. */
export function ensureLogin(): boolean {
  const { isLogin } = useApp()
  if (!isLogin)
    toLogin()
  return isLogin
}
