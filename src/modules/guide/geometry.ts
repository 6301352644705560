import type { GuideHighlight, GuideStep, GuideTip } from '@/domain/guide/guide'

/** In pixels. */
export interface Screen { width: number, height: number }

const pixels = (rpx: number, { width }: Screen) => rpx * width / 750
/** Between a hole and its bubble, in pixels. */
const distance = 20

export const isMeasured = ({ highlights }: GuideStep) => highlights.length > 0 && highlights.every(({ width, height }) => width > 0 && height > 0)

export const cornerOf = ({ radius, width, height }: GuideHighlight, screen: Screen) => Math.min(pixels(radius || 24, screen), width / 2, height / 2)

/** A picture as large as the screen that dims all but the highlights. */
export function maskOf(highlights: GuideHighlight[], screen: Screen): string {
  const holes = highlights.map(hole => `<rect x="${hole.left}" y="${hole.top}" width="${hole.width}" height="${hole.height}" rx="${cornerOf(hole, screen)}"/>`)
  const whole = '<rect width="100%" height="100%"'
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${screen.width}" height="${screen.height}">`
    + `<mask id="holes">${whole} fill="#fff"/>${holes.join('')}</mask>${whole} opacity=".7" mask="url(#holes)"/></svg>`
  return `url("data:image/svg+xml,${encodeURIComponent(svg)}")`
}

/** Where a bubble begins, seen from what it explains, and where its arrow points; in pixels. */
export function placeTip(tip: GuideTip, highlights: GuideHighlight[], screen: Screen): { edge: number, isAbove: boolean, arrowLeft: number } {
  const hole = highlights.find(({ key }) => key === tip.associationKey)
  if (!hole)
    return { edge: 0, isAbove: false, arrowLeft: 0 }
  const below = hole.top + hole.height + distance
  const isAbove = below + heightOf(tip, screen) > screen.height
  const arrowLeft = hole.left + { left: 20, center: hole.width / 2, right: hole.width - 30 }[tip.arrowPosition.x]
  return { edge: isAbove ? hole.top - distance : below, isAbove, arrowLeft }
}

/** The room that a bubble may take. */
function heightOf({ showButton }: GuideTip, screen: Screen) {
  return pixels(showButton ? 426 : 312, screen)
}
