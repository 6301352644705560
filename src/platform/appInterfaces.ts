type Interfaces = Record<string, ((options?: object) => unknown) | undefined>

/** A browser's build holds only those of the framework's interfaces that are named somewhere. */
const inBrowser = () => ({
  navigateTo: uni.navigateTo,
  redirectTo: uni.redirectTo,
  reLaunch: uni.reLaunch,
  switchTab: uni.switchTab,
  navigateBack: uni.navigateBack,
  showToast: uni.showToast,
  hideToast: uni.hideToast,
  showLoading: uni.showLoading,
  hideLoading: uni.hideLoading,
  showModal: uni.showModal,
  setClipboardData: uni.setClipboardData,
  previewImage: uni.previewImage,
})

/** The framework's interfaces by name, for callers that choose one while the client runs. */
export const getAppInterfaces = () => (__PHONE__ ? uni : inBrowser()) as unknown as Interfaces

/** The phone's own interfaces. */
export const getNativeRuntime = (): unknown => __PHONE__ ? plus : undefined
