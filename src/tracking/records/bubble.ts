/*
 * Draws a small draggable tag above the pages and tells a drag from a tap. The touch handlers
 * share the tag's position and the current touch; the position is kept within the screen, stored
 * when the finger lifts and read again at the next start.
 */
import type { Point } from '@/platform/floatingTag'
import { resolveEnvTag } from '@/config/devTools'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { createFloatingTag, tagArea, tagSize } from '@/platform/floatingTag'
import { devTools } from './panel'

/** A finger that trembles still taps. */
const tremble = 3

const clamp = (value: number, most: number) => Math.min(Math.max(value, 0), most)

/**
 * The tag's size is subtracted so that all of it stays visible, also when a stored position comes
 * from a larger screen.
 */
function withinScreen({ x, y }: Point): Point {
  const { width, height } = tagArea()
  return { x: clamp(x, width - tagSize.width), y: clamp(y, height - tagSize.height) }
}

/** Where the bubble was left. */
export function loadTagConfig(): Point {
  const { width, height } = tagArea()
  return withinScreen({ x: width - 150, y: height - 240, ...getStorageSync('devTools_tagConfig') || {} })
}

/** Names the host that the client talks to, above every page. It can be dragged, and a tap opens the developer tools. */
export function showBubble() {
  let position = loadTagConfig()
  let touch: { finger: Point, tag: Point, hasMoved: boolean } | undefined

  const tag = createFloatingTag({
    start(finger) {
      // A second finger doesn't restart a touch that is under way.
      touch ??= { finger, tag: position, hasMoved: false }
    },
    move({ x, y }) {
      if (!touch)
        return
      // Measured from where the touch began, so stopping at an edge adds no drift.
      const [right, down] = [x - touch.finger.x, y - touch.finger.y]
      // Stays true once set: dragging back to the start is no tap. A shift of 2 and 2 (about 2.8)
      // still taps, one of 3 and 1 (about 3.2) drags.
      touch.hasMoved ||= Math.hypot(right, down) > tremble
      if (!touch.hasMoved)
        return
      position = withinScreen({ x: touch.tag.x + right, y: touch.tag.y + down })
      tag.move(position)
    },
    end() {
      if (!touch)
        return
      const { hasMoved } = touch
      touch = undefined
      safeSetStorageSync('devTools_tagConfig', position)
      if (!hasMoved)
        devTools.show()
    },
  })
  const { bubble } = devTools.options
  tag.draw(bubble)
  tag.move(position)
  uni.$on('devTools_refreshEnvTag', () => tag.draw({ ...bubble, ...resolveEnvTag() }))
}
