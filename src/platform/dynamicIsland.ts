import { getSysInfo, isIos } from './systemInfo'

type NativeView = new (id: string, styles: object, tags: object[]) => PlusNativeObjView & { interceptTouchEvent: (on: boolean) => void }

/** No other phones have so much above their pages. */
const leastInset = 54

let overlay: PlusNativeObjView | undefined

/** The height of what lies above the pages, on a phone whose camera stands in an island there. */
function islandHeight({ safeAreaInsets, safeArea, statusBarHeight = 0 }: UniNamespace.GetSystemInfoResult): number {
  const inset = safeAreaInsets?.top || safeArea?.top || statusBarHeight
  return Math.max(inset, statusBarHeight) >= leastInset ? inset : 0
}

/** Lays a picture around the camera of phones that have it in an island. */
export function dressIsland() {
  const height = __PHONE__ && isIos() ? islandHeight(getSysInfo()) : 0
  if (!height || overlay)
    return
  const { screenWidth = 375 } = getSysInfo()
  const scale = screenWidth / 750
  const [width, tall] = [124 * scale, 32 * scale]
  const View = plus.nativeObj.View as unknown as NativeView
  const place = { left: `${(screenWidth - width) / 2}px`, top: `${(height - tall) / 2}px`, width: `${width}px`, height: `${tall}px` }
  const view = new View('dynamicIslandOverlay', { ...place, backgroundColor: 'transparent' }, [
    { tag: 'img', id: 'picture', src: '/static/app/new_images/already.png', position: { left: '0px', top: '0px', width: '100%', height: '100%' } },
  ])
  view.interceptTouchEvent(false)
  view.show()
  overlay = view
}

export function showIsland(isShown: boolean) {
  if (isShown)
    overlay?.show()
  else
    overlay?.hide()
}
