/** Where the forwarding service keeps its coupons. */
export const COUPON_TAB = 14

export const goHome = () => uni.switchTab({ url: '/pages/index/index' })
