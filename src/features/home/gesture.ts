import { pointOf } from '@/utils/pointOf'

/** The touch that is under way on the home page. */
export const gesture = {
  /** A widget that moves by itself has taken it, so the categories stay. The page frees it as the next touch begins. */
  isTaken: false,
}

/** How far a finger has come since it touched, in pixels, and in how many milliseconds. */
export interface Stroke { dx: number, dy: number, duration: number }

/** Begins to follow a touch; gives what tells its stroke at each later event. */
export function strokeFrom(first: TouchEvent) {
  const start = pointOf(first)
  const time = Date.now()
  return (event: TouchEvent): Stroke => {
    const { x, y } = pointOf(event)
    return { dx: x - start.x, dy: y - start.y, duration: Date.now() - time }
  }
}

/** Fingers that scroll drift a little; that is no swipe yet. */
export const isSideways = ({ dx, dy }: Stroke) => Math.abs(dx) >= 10 && Math.abs(dx) > Math.abs(dy)

/** A swipe to the left brings what stands to the right. */
const stepOf = (dx: number) => dx < 0 ? 1 : -1

/** By how many categories a swipe moves: as the line under them has promised, or else as a flick does. */
export function categoryStep({ dx, dy, duration }: Stroke, line?: { ready: boolean, direction: number, ratio: number }) {
  if (line?.ready)
    return line.ratio >= 0.5 ? line.direction : 0
  return Math.abs(dx) >= Math.max(60, Math.abs(dy)) && duration <= 400 ? stepOf(dx) : 0
}

/** By how many feeds a swipe moves: it must be long, or quick. */
export function feedStep({ dx, duration }: Stroke, windowWidth: number) {
  const way = Math.abs(dx)
  return way >= windowWidth / 5 || (way > 30 && duration < 300) ? stepOf(dx) : 0
}
