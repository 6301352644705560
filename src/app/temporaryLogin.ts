import { getStorageSync, removeStorageSync } from '@/config/storage'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'

const longest = 30 * 60_000

const tell = (title: string, content: string) => uni.showModal({ title, content, showCancel: false })

/** A developer may look at another person's account for half an hour, and is told so whenever the client is shown. */
export function checkTemporaryLogin(now = Date.now()) {
  const borrowed = getStorageSync('temp_login_token')
  if (!borrowed || !borrowed.token || !borrowed.time)
    return
  const app = useApp()
  if (borrowed.token !== app.token) {
    removeStorageSync('temp_login_token')
    return tell('token变更', '检测到您的token发生变化，已为您移除token检测，您可以正常使用app！')
  }
  if (now - borrowed.time <= longest)
    return tw('当前登录的非本人账号，请谨慎操作！')
  removeStorageSync('temp_login_token')
  app.LOGOUT()
  return tell('退出提醒', '当前token已使用超30分钟，现在已为您自动退出该账号！如果需要您可重新登录账号')
}
