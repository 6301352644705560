/*
 * Draws the prizes of campaigns as small SVG strings: a coupon, a coin of points or a consoling
 * face. The shapes are bare fragments that are joined as text and wrapped once in an svg root, and
 * the name in a picture's address decides what is drawn.
 */
import { renderSVG } from 'uqr'

/**
 * With preserveAspectRatio at none, the drawing stretches to the box it is shown in instead of
 * keeping its proportions.
 */
export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="none" font-family="sans-serif" font-weight="800" text-anchor="middle">${content}</svg>`
export const box = (x: number, y: number, width: number, height: number, radius: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
export const disc = (x: number, y: number, radius: number, fill: string) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`
/** Centred on the point. */
export const words = (x: number, y: number, size: number, fill: string, text: string | number) =>
  `<text x="${x}" y="${y + size * 0.36}" font-size="${size}" fill="${fill}">${text}</text>`

/** These are all 100 × 100. */
export const coin = (label: string | number) => disc(50, 53, 42, '#e8920f') + disc(50, 49, 42, '#ffc933') + disc(50, 49, 33, '#ffe27a') + words(50, 49, 30, '#c96a00', label)
/**
 * Labels of five or more characters take smaller type: 1000 is set at 25, 10000 at 21.
 */
export const ticket = (label: string | number) =>
  `<path d="M10 22h80q6 0 6 6v14a8 8 0 0 0 0 16v14q0 6-6 6H10q-6 0-6-6V58a8 8 0 0 0 0-16V28q0-6 6-6" fill="#ff4d5e"/>${words(50, 50, String(label).length > 4 ? 21 : 25, '#fff3c9', label)}`
export const face = (fill: string) =>
  `${disc(50, 52, 40, fill)}${disc(36, 48, 4, '#5a3214')}${disc(64, 48, 4, '#5a3214')}${disc(27, 60, 6, '#ff9a9a')}${disc(73, 60, 6, '#ff9a9a')}<path d="M42 61q8 9 16 0" fill="none" stroke="#5a3214" stroke-width="3" stroke-linecap="round"/>`

/**
 * campaignPicture reads this name back, so a new kind must be added in both; a value of other than
 * one to six digits finds no picture.
 */
export const prizeUrl = (kind: 'coupon' | 'points' | 'thanks', value: number) => `/pictures/campaigns/${kind}-${value}.svg`

/** The code of the staff's account that hands out red-envelope covers. */
export const welfareCode = () => renderSVG('https://social.example/brisoma/welfare')

export function campaignPicture(name: string): string | undefined {
  // coupon-500 gives the kind coupon and the value 500. Any other form leaves kind undefined,
  // which is then returned before anything is drawn. A thanks picture needs a number too, though
  // its face doesn't show it.
  const [, kind, value] = /^(coupon|points|thanks)-(\d{1,6})$/.exec(name) ?? []
  return kind && svg(100, 100, { coupon: ticket(value), points: coin(value), thanks: face('#ffd45c') }[kind]!)
}
