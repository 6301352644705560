/** The screen as layouts need it: in pixels, and in rpx, of which the width of every screen has 750. */
export function getWindowInfo() {
  const system = uni.getSystemInfoSync()
  const statusBar = system.statusBarHeight ?? 0
  const safeBottom = system.safeAreaInsets?.bottom ?? 0
  const toRpx = (pixels: number) => pixels * 750 / system.windowWidth
  return {
    system: { ...system, pixelRatio: Math.round(system.pixelRatio * 100) / 100 },
    capsule: { bottom: 78, height: 30, left: 283, right: 363, top: 48, width: 0 },
    navbar: {
      heightPx: uni.upx2px(84) + statusBar,
      bodyHeightPx: uni.upx2px(84),
      bodyWidthPx: system.windowWidth,
      capsuleWidthPx: 0,
      capsuleRightPx: 0,
    },
    height: toRpx(system.windowHeight),
    width: 750,
    statusBarHeight: toRpx(statusBar),
    safeBottom,
    safeBottomRpx: Math.ceil(safeBottom * 750 / uni.upx2px(750)),
    footNavbarHeight: uni.upx2px(100) + safeBottom,
  }
}

export type WindowInfo = ReturnType<typeof getWindowInfo>
