/** What the offset of the home page means; all in pixels. */

/** The banners no longer give the page its look once their greater part is gone. */
export const isBannerScrolledAway = (offset: number, windowWidth: number) => offset >= 212 * windowWidth / 750

/** A tab counts as seen when it was scrolled by 30 % of its height. */
export const hasSeenTab = (offset: number, height: number) => height > 0 && offset >= height * 0.3

/** Whether a row that stands at `top` has arrived at the upper edge, where it stays. */
export const isStuck = (offset: number, top?: number) => top !== undefined && offset + 4 >= top

/** A feed is left for another one that was read to `depth`: how deep this one was read, and where the page goes. */
export function planFeedSwitch(offset: number, top: number | undefined, depth = 0): { leftAt: number, target?: number } {
  return top !== undefined && isStuck(offset, top) ? { leftAt: Math.max(0, offset - top), target: top + depth } : { leftAt: 0 }
}

/** The milliseconds between two offsets that the store hears of: the first wish that makes sense. */
export function syncInterval(...wishes: unknown[]) {
  const wish = wishes.map(Number).find(interval => interval > 0) ?? 32
  return Math.min(500, Math.max(16, wish))
}
