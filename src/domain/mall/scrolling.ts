/** The offset from which an element, now this far below the top of the screen, stands `room` pixels below it. */
export const stickPoint = (scrollTop: number, top: number, room: number) => Math.max(0, Math.round(scrollTop + top - room))

/** The shade at the end of a strip fades out over its last 80 pixels. */
export const shadeOpacity = (remaining: number) => Math.min(1, Math.max(0, remaining / 80))

/**
 * Where a page goes when its details give way to the short text about the seller, or come back; nothing to stay.
 * `mark` is the offset of the tabs, `leftAt` where the details were left.
 */
export function offsetAfterSwitch(tab: 'details' | 'seller', { scrollTop, mark, leftAt }: { scrollTop: number, mark: number, leftAt: number }) {
  if (tab === 'seller')
    return scrollTop > mark ? mark : undefined
  return leftAt > mark ? leftAt : undefined
}
