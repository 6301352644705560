import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { checkIsHuaWei, checkIsZhuoyiTong } from '@/platform/native'
import { pointReport } from '@/tracking/pointReport'

/** Tells in which environment a Huawei phone runs the client: at every start, and once for the installation. */
export function reportHuaweiEnvironment() {
  if (!checkIsHuaWei())
    return
  checkIsZhuoyiTong((isWithin) => {
    const report = (occasion: string) => pointReport.event('public', `华为环境判断 ==> ${isWithin ? '卓易通' : '非卓易通'} ==> ${occasion}`)
    report('应用启动')
    if (getStorageSync('Zorvik_ZhuoyiTongcheckInstalled'))
      return
    safeSetStorageSync('Zorvik_ZhuoyiTongcheckInstalled', true)
    report('应用安装')
  })
}
