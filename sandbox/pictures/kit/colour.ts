/** Red, green and blue of `#rrggbb` or `#rgb`. */
const channels = (hex: string) => hex.length === 4
  ? [1, 2, 3].map(at => Number.parseInt(hex[at], 16) * 17)
  : [1, 3, 5].map(at => Number.parseInt(hex.slice(at, at + 2), 16))

/** A share of 0 keeps the first, 1 gives the second. */
export function mix(from: string, to: string, share: number) {
  const other = channels(to)
  return `#${channels(from).map((value, at) => Math.round(value + (other[at] - value) * share).toString(16).padStart(2, '0')).join('')}`
}

export const light = (colour: string, share = 0.3) => mix(colour, '#ffffff', share)

/** Shade turns towards a warm violet, since pure black looks dirty. */
export const dark = (colour: string, share = 0.3) => mix(colour, '#1d1424', share)

export const brightness = (colour: string) => {
  const [red, green, blue] = channels(colour)
  return (red * 0.3 + green * 0.59 + blue * 0.11) / 255
}

/** How far apart two colours look: 0 the same, about 1 black and white. */
export function contrast(one: string, two: string) {
  const other = channels(two)
  return Math.hypot(...channels(one).map((value, at) => value - other[at])) / 441
}

export const inkOn = (colour: string) => brightness(colour) > 0.6 ? dark(colour, 0.75) : '#ffffff'
