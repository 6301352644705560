import type { Place } from '@/domain/guide/guide'

/** A square with the same middle, as far as the screen's left and upper edge let it. */
export const squareAround = ({ left, top, width, height }: Place, size: number): Place => ({
  left: Math.max(0, left + (width - size) / 2),
  top: Math.max(0, top + (height - size) / 2),
  width: size,
  height: size,
})
