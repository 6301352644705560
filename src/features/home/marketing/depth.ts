/** The way around the ring from picture `b` to picture `a`: forwards, or backwards below 0. */
function getCircularDistance(a: number, b: number, count: number): number {
  const distance = a - b
  if (distance > count / 2)
    return distance - count
  return distance < -count / 2 ? distance + count : distance
}

const places: Record<number, string> = { '-1': 'previous', '0': 'front', '1': 'next', '2': 'second' }

export const getDepthClass = (index: number, current: number, count: number) =>
  count > 1 ? places[getCircularDistance(index, current, count)] ?? 'far' : 'front'

/** The pictures that cross the back of the ring as it turns: seen to fly there, they would disturb. */
export function crossing(from: number, to: number, count: number): number[] {
  if (count <= 2)
    return []
  const moved = (index: number) => Math.abs(getCircularDistance(index, to, count) - getCircularDistance(index, from, count))
  return Array.from({ length: count }, (_, index) => index).filter(index => moved(index) > 1)
}

/** In pixels. */
const SWIPE_THRESHOLD = 50

/** Which way a swipe turns the ring: on by 1 to the left or up, back to the right or down, or not at all. */
export function swipeStep(dx: number, dy: number): -1 | 0 | 1 {
  const way = Math.abs(dx) > Math.abs(dy) ? dx : dy
  if (Math.abs(dx) === Math.abs(dy) || Math.abs(way) < SWIPE_THRESHOLD)
    return 0
  return way < 0 ? 1 : -1
}
