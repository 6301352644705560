/*
 * Shows one small coloured label above the pages and reports touches on it, through a native view
 * on phones and a fixed element in browsers. Both versions take the same three finger callbacks
 * and give back the same `draw` and `move`, so the caller needn't know which one it holds. The tag
 * doesn't follow a finger by itself: it stays at the upper left until the caller answers the
 * reported points with `move`.
 */
import { getSysInfo } from './systemInfo'

export interface Point { x: number, y: number }
export interface TagLook { text: string, color: string, bgColor: string }

/** What a finger does on the tag, in pixels of the screen. */
export interface Finger { start: (at: Point) => void, move: (at: Point) => void, end: () => void }

/**
 * `draw` replaces the whole look, `move` sets the upper left corner; neither changes what the
 * other has set.
 */
export interface FloatingTag { draw: (look: TagLook) => void, move: (to: Point) => void }

interface NativeTouch { screenX: number, screenY: number }

/** The published types leave out what the view is made of. */
type NativeView = new (id: string, styles: Record<string, string>) => PlusNativeObjView

/** Where the tag can be; a browser's window is rarely as large as its screen. */
export function tagArea() {
  const { screenWidth, screenHeight } = getSysInfo()
  return __PHONE__ ? { width: screenWidth, height: screenHeight } : { width: innerWidth, height: innerHeight }
}

export const tagSize = { width: 70, height: 24 }
const size = { width: `${tagSize.width}px`, height: `${tagSize.height}px` }
const fontSize = '10px'

function onPhone(finger: Finger): FloatingTag {
  const View = plus.nativeObj.View as unknown as NativeView
  const view = new View('floating-tag', { top: '0px', left: '0px', ...size })
  const whole = { top: '0px', left: '0px', width: '100%', height: '100%' }
  view.interceptTouchEvent(true)
  // Points of the screen stay comparable while the tag moves under the finger; points within the
  // view would shift with it.
  view.addEventListener('touchstart', ({ screenX, screenY }: NativeTouch) => finger.start({ x: screenX, y: screenY }))
  view.addEventListener('touchmove', ({ screenX, screenY }: NativeTouch) => finger.move({ x: screenX, y: screenY }))
  view.addEventListener('touchend', finger.end)
  view.show()
  return {
    draw({ text, color, bgColor }) {
      // Without the reset a new text would be painted over the old one.
      view.reset()
      view.drawRect({ color: bgColor, radius: '4px' }, whole)
      view.drawText(text, whole, { size: fontSize, color })
    },
    move: ({ x, y }) => view.setStyle({ left: `${x}px`, top: `${y}px`, ...size }),
  }
}

function inBrowser(finger: Finger): FloatingTag {
  const box = document.createElement('div')
  Object.assign(box.style, {
    ...size,
    position: 'fixed',
    top: '0',
    left: '0',
    zIndex: '10050',
    borderRadius: '4px',
    font: `${fontSize}/${size.height} sans-serif`,
    textAlign: 'center',
    whiteSpace: 'nowrap',
    userSelect: 'none',
    touchAction: 'none',
  })
  box.addEventListener('pointerdown', ({ pointerId, clientX, clientY }) => {
    // The box is only 70 by 24 pixels, so a quick finger soon leaves it. With the capture its
    // moves still arrive here.
    box.setPointerCapture(pointerId)
    finger.start({ x: clientX, y: clientY })
  })
  box.addEventListener('pointermove', ({ clientX, clientY }) => finger.move({ x: clientX, y: clientY }))
  // The capture ends when the finger lifts and also when the browser cancels the touch, so one
  // listener covers both.
  box.addEventListener('lostpointercapture', finger.end)
  document.body.append(box)
  return {
    draw({ text, color, bgColor }) {
      box.textContent = text
      Object.assign(box.style, { color, background: bgColor, boxShadow: `0 0 6px ${bgColor}` })
    },
    // The box is fixed at 0, 0, so the translation is the position itself: { x: 100, y: 40 } puts
    // its corner there.
    move: ({ x, y }) => void (box.style.transform = `translate(${x}px, ${y}px)`),
  }
}

/** A small tag above every page, which takes the touches on it for itself. */
export const createFloatingTag = (finger: Finger) => __PHONE__ ? onPhone(finger) : inBrowser(finger)
