/** Lengths are in rpx, times in milliseconds. A track has no ends: its items repeat in both directions. */
const itemWidth = 250
const itemInterval = 260
const POINTER = 283

export const DRAW_TIME = 7000
export const EFFECT_TIME = 6500

/** How far the idle track drifts in one frame; a late frame doesn't make it jump. */
export const drift = (elapsed: number, speed: number) => Math.min(elapsed, 100) / 16.67 * speed

/** After a result the track rests, then eases back to its idle speed. */
export const recoverySpeed = (elapsed: number) => elapsed < 800 ? 0 : 0.2 + 1.8 * Math.min((elapsed - 800) / 2000, 1) ** 2

/** Two seconds faster and faster, two at full speed, three slowing down. */
export function drawProgress(elapsed: number): number {
  if (elapsed < 2000)
    return 0.15 * (elapsed / 2000) ** 2.5
  if (elapsed < 4000)
    return 0.15 + 0.5 * (elapsed - 2000) / 2000
  return 1 - 0.35 * (1 - Math.min((elapsed - 4000) / 3000, 1)) ** 3
}

/** The offset, about two loops further left, that has the item `index` of `count` under the pointer. */
export function drawTarget(offset: number, index: number, count: number): number {
  const loop = count * itemInterval
  return offset - offset % loop + POINTER - index * itemInterval - itemWidth / 2 - 2 * loop
}

/** The items within sight. `nearness` is 1 under the pointer and fades to 0; `key` stays with an item while it passes. */
export function itemsInSight(offset: number, count: number) {
  const first = Math.floor(-offset / itemInterval) - 1
  const wrapped = (place: number, length: number) => (place % length + length) % length
  return Array.from({ length: count && 5 }, (_, step) => {
    const place = first + step
    const left = place * itemInterval + offset
    const nearness = Math.max(0, 1 - Math.abs(left + itemWidth / 2 - POINTER) / (2 * POINTER))
    return { key: wrapped(place, 5), index: wrapped(place, count), left, nearness }
  }).sort((one, other) => one.key - other.key)
}
