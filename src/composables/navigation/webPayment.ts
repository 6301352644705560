import { getIsYybPc } from '@/platform/native'
import { openInSystemBrowser } from '@/platform/systemBrowser'
import { uigo } from './uigo'

// Both open the page on which UnionPay or Antom is paid. The caller watches for the user's return.

export function goUnionPay(url: string, onFailure?: () => void) {
  uni.hideLoading()
  openInSystemBrowser(url, onFailure)
}

export function goAntomPay(url: string, onFailure?: () => void) {
  uni.hideLoading()
  if (getIsYybPc())
    uigo({ path: '/public/webview', data: { url, isPc: true } })
  else
    openInSystemBrowser(url, onFailure)
}
