import { clamp } from '@/utils/clamp'

export interface Size { width: number, height: number }

/** The square that is cut out of a picture, in the picture's own pixels. */
export interface Frame { left: number, top: number, side: number }

export const mostZoom = 5

/** The largest square, in the middle. */
export function wholeFrame({ width, height }: Size): Frame {
  const side = Math.min(width, height)
  return { left: (width - side) / 2, top: (height - side) / 2, side }
}

/** The frame after the picture was enlarged about its middle and pushed by parts of the frame's side. It never leaves the picture. */
export function moved(frame: Frame, picture: Size, { dx = 0, dy = 0, scale = 1 }): Frame {
  const whole = wholeFrame(picture).side
  const side = clamp(frame.side / scale, whole / mostZoom, whole)
  const inset = (frame.side - side) / 2
  return {
    left: clamp(frame.left + inset - dx * side, 0, picture.width - side),
    top: clamp(frame.top + inset - dy * side, 0, picture.height - side),
    side,
  }
}
