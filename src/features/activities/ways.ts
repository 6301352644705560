import { alert } from '@/composables/ui/dialogs'

/** Where the forwarding service keeps its coupons. */
export const COUPON_TAB = 14

export const goHome = () => uni.switchTab({ url: '/pages/index/index' })

/** The seasonal lotteries have no way to the login of their own. */
export async function sendGuestHome() {
  await alert({ title: '提示', text: '請先登錄後再參加抽獎活動', confirmText: '確定' })
  goHome()
}
