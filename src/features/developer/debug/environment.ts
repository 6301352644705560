import type { AppPlatform } from '@/config/build'
import { getAppPlatform, getRuntimeRequestDomain, setDebugCustomDomain } from '@/config/configs'
import { getManualModeByDomain, setNetworkLineMode } from '@/config/lines'
import { safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'

export interface Environment { host: string, platform: AppPlatform, isShowDevBubble: boolean }

/** What is wrong with a typed host, if anything. */
function hostProblem(host: string): string | undefined {
  if (!/^https?:\/\/[\w[]\S*$/.test(host))
    return 'api地址请以http(s)开头'
  return host.split('/').length > 3 ? 'api地址后面无需带“/”' : undefined
}

/** Stores what the next start is to use, or nothing and tells why. A login doesn't go along to another host. */
export function saveEnvironment({ host, platform, isShowDevBubble }: Environment): string | undefined {
  if (host !== getRuntimeRequestDomain()) {
    const problem = hostProblem(host)
    if (problem)
      return problem
    useApp().LOGOUT()
    setDebugCustomDomain(host)
    const line = getManualModeByDomain(host)
    if (line)
      setNetworkLineMode(line)
  }
  safeSetStorageSync('isShowDevBubble', isShowDevBubble ? 'yes' : 'no')
  if (platform !== getAppPlatform()) {
    safeSetStorageSync('Zorvik_appPlatform_r', 1)
    safeSetStorageSync('Zorvik_appPlatform', platform)
  }
}
