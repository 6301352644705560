let info: UniNamespace.GetSystemInfoResult | undefined

/** What doesn't change while the client runs; for sizes ask `getWindowInfo`. */
export const getSysInfo = () => info ??= uni.getSystemInfoSync()

export const isIos = () => getSysInfo().platform === 'ios'
