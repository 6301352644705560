import { clamp } from '@/utils/clamp'
import { isRecord } from '@/utils/isRecord'

/** The screen's width in rpx. */
const DESIGN_WIDTH = 750
/** The screen's width in the pixels that the staff write in. */
const RICH_TEXT_BASE = 375

const percentOf = (part: number, whole: number) => Number((100 * part / whole).toFixed(4))

/** Lets HTML grow with the screen. Hairlines, below the threshold, stay. */
export const pxToVw = (html?: string, threshold = 3) => (html ?? '').replace(/(-?\d+(?:\.\d+)?)px/g, (length, pixels: string) =>
  Math.abs(Number(pixels)) < threshold ? length : `${percentOf(Number(pixels), RICH_TEXT_BASE)}vw`)

/** A bare number counts as rpx, a text without a unit as px. Percentages and what can't be read give 0. */
export function toRpx(length: unknown): number {
  if (typeof length === 'number')
    return Number.isFinite(length) ? length : 0
  if (typeof length !== 'string' || length.includes('%'))
    return 0
  return toRpx(Number.parseFloat(length)) * (length.includes('rpx') ? 1 : DESIGN_WIDTH / RICH_TEXT_BASE)
}

export function baseWidthRpx(width: unknown): number {
  if (typeof width === 'string' && width.includes('%'))
    return DESIGN_WIDTH * (Number.parseFloat(width) || 100) / 100
  return toRpx(width) || DESIGN_WIDTH
}

/** The style of a tap area on a picture that is `width` rpx wide. `ratio` is its height by its width, 0 until it has loaded. */
export function toPercentPosition(position: unknown, width: number, ratio: number): Record<string, string | number> {
  const height = width * ratio
  const references: Partial<Record<string, number>> = { left: width, right: width, width, top: height, bottom: height, height }
  return Object.fromEntries(Object.entries(isRecord(position) ? position : {}).map(([field, value]) => {
    const [length, reference] = [toRpx(value), references[field]]
    return [field, length && reference ? `${percentOf(length, reference)}%` : value as string | number]
  }))
}

/** How far a strip scrolls to have a button in the middle of the view, without passing its ends. */
export const centerScroll = (button: { start: number, width: number } | undefined, strip: number, view: number) =>
  button ? clamp(button.start + (button.width - view) / 2, 0, Math.max(strip - view, 0)) : 0

/** The tips fade in steps of 20 px; right on a step they stay as they were. */
export function tipsOpacity(scrollTop: number, previous: number): number {
  if (scrollTop <= 0)
    return 1
  if (scrollTop > 80)
    return 0
  return scrollTop % 20 === 0 ? previous : (5 - Math.ceil(scrollTop / 20)) / 5
}
