import type { GuideHighlight, GuideStep, GuideTip } from '@/domain/guide/guide'

/** In pixels. */
export interface Screen { width: number, height: number }

const pixels = (rpx: number, { width }: Screen) => rpx * width / 750
/** Between a hole and its bubble, in pixels. */
const distance = 20

export const isMeasured = ({ highlights }: GuideStep) => highlights.length > 0 && highlights.every(({ target }) => target && target.width > 0 && target.height > 0)

/** The holes of a step, around its targets. */
export const holesOf = ({ highlights }: GuideStep): GuideHighlight[] => highlights.flatMap(({ target, ...wider }) => target
  ? { ...wider, left: target.left + wider.left, top: target.top + wider.top, width: target.width + wider.width, height: target.height + wider.height }
  : [])

export const cornerOf = ({ radius, width, height }: GuideHighlight, screen: Screen) => Math.min(pixels(radius || 24, screen), width / 2, height / 2)

/** A picture as large as the screen that dims all but the highlights. */
export function maskOf(holes: GuideHighlight[], screen: Screen): string {
  const cutOut = holes.map(hole => `<rect x="${hole.left}" y="${hole.top}" width="${hole.width}" height="${hole.height}" rx="${cornerOf(hole, screen)}"/>`)
  const whole = '<rect width="100%" height="100%"'
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${screen.width}" height="${screen.height}">`
    + `<mask id="holes">${whole} fill="#fff"/>${cutOut.join('')}</mask>${whole} opacity=".7" mask="url(#holes)"/></svg>`
  return `url("data:image/svg+xml,${encodeURIComponent(svg)}")`
}

/** Where a bubble begins, seen from what it explains, and where its arrow points; in pixels. */
export function placeTip(tip: GuideTip, holes: GuideHighlight[], screen: Screen): { edge: number, isAbove: boolean, arrowLeft: number } {
  const hole = holes.find(({ key }) => key === tip.associationKey)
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
