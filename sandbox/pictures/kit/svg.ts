type More = string

const tag = (name: string, attributes: string, more: More) => `<${name} ${attributes}${more && ` ${more}`}/>`

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more: More = '') =>
  tag('rect', `x="${x}" y="${y}" width="${width}" height="${height}"${radius ? ` rx="${radius}"` : ''} fill="${fill}"`, more)

export const disc = (x: number, y: number, radius: number, fill: string, more: More = '') =>
  tag('circle', `cx="${x}" cy="${y}" r="${radius}" fill="${fill}"`, more)

export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more: More = '') =>
  tag('ellipse', `cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"`, more)

export const area = (d: string, fill: string, more: More = '') => tag('path', `d="${d}" fill="${fill}"`, more)

export const line = (d: string, colour: string, width: number, more: More = '') =>
  tag('path', `d="${d}" fill="none" stroke="${colour}" stroke-width="${width}"`, more)

/** The subject's own outline, filled. */
export const body = (fill: string, more: More = '') => `<use href="#o"${fill && ` fill="${fill}"`}${more && ` ${more}`}/>`

/** A line of text centred on a point. */
export const text = (x: number, y: number, size: number, fill: string, words: string | number, more: More = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}"${more && ` ${more}`}>${words}</text>`

type Drawn = string | string[]

export const parts = (...drawn: Drawn[]) => drawn.flat().join('')

export const group = (transform: string, ...drawn: Drawn[]) => `<g transform="${transform}">${parts(...drawn)}</g>`

/** Art that shows only within a box, given as "x y width height". */
export function inset(box: string, ...drawn: Drawn[]) {
  const [x, y, width, height] = box.split(' ')
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${box}">${parts(...drawn)}</svg>`
}

/** A name that follows from the art, so that equal art may share it. */
function nameOf(art: string) {
  let sum = 7
  for (let at = 0; at < art.length; at++)
    sum = (sum * 31 + art.charCodeAt(at)) >>> 0
  return `s${sum.toString(36)}`
}

/** The same art in several places, written once. */
export function stamped(art: string, transforms: string[]) {
  const name = nameOf(art)
  return `<defs><g id="${name}">${art}</g></defs>${transforms.map(place => `<use href="#${name}"${place && ` transform="${place}"`}/>`).join('')}`
}

/** The art and its reflection about an upright line. */
export const mirrored = (middle: number, ...drawn: Drawn[]) => stamped(parts(...drawn), ['', `translate(${middle * 2}) scale(-1 1)`])

/** The outline of a flat thing that `group` moves and turns. */
export function leaf(x: number, y: number, width: number, height: number, degrees = 0) {
  const [sin, cos] = [Math.sin, Math.cos].map(wave => wave(degrees * Math.PI / 180))
  return `M${x} ${y}l${width * cos} ${width * sin} ${-height * sin} ${height * cos} ${-width * cos} ${-width * sin}z`
}

export const repeat = (count: number, draw: (at: number) => string) => Array.from({ length: count }, (_, at) => draw(at)).join('')

// A gradient is written where it is used, in place of a colour. `sheet` moves it into the definitions.
const gradient = (kind: string) => (...colours: string[]) => `{${kind}:${colours.join()}}`

/** Gradients from top to bottom, left to right, corner to corner, and from a lit spot outwards. */
export const down = gradient('linear x2="0" y2="1"')
export const across = gradient('linear')
export const slant = gradient('linear y2="1"')
export const ball = gradient('radial cx=".36" cy=".3" r=".75"')
export const glow = gradient('radial')
export const vignette = gradient('radial r=".75"')

export type Size = [width: number, height: number]

function define(id: string, description: string) {
  const [head, colours] = description.split(':')
  const [kind, ...direction] = head.split(' ')
  const stops = colours.split(',')
  return `<${kind}Gradient ${[`id="${id}"`, ...direction].join(' ')}>${
    stops.map((colour, at) => `<stop${at ? ` offset="${at / (stops.length - 1)}"` : ''} stop-color="${colour}"/>`).join('')
  }</${kind}Gradient>`
}

/** The whole picture: short numbers, no blanks, each gradient once. */
export function sheet([width, height]: Size, ...drawn: Drawn[]) {
  const ids = new Map<string, string>()
  const body = parts(...drawn).replace(/\{([^}]+)\}/g, (_, description: string) => {
    if (!ids.has(description))
      ids.set(description, `g${ids.size}`)
    return `url(#${ids.get(description)})`
  })
  const definitions = [...ids].map(([description, id]) => define(id, description)).join('')
  const tidy = `<defs>${definitions}</defs>${body}`
    .replace(/\s+/g, ' ')
    .replace(/> </g, '><')
    .replace(/(\d\d\.\d|\.\d\d)\d+/g, '$1')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" text-anchor="middle" font-family="sans-serif" stroke-linecap="round" stroke-linejoin="round">${tidy}</svg>`
}
