import type { Shape } from '../address'
import type { Place } from './backdrops'
import type { Dice } from './dice'
import type { Size } from './svg'
import { backdrops, corners, sticker } from './backdrops'
import { body, glow, group, oval, parts, sheet } from './svg'

/** A drawn thing in a box that starts at 0 0. */
export interface Subject {
  width: number
  height: number
  art: string
  /** Its main colour, so that the background sets it off. */
  colour: string
  /** Standing on a table or on the ground, seen from above on a floor, or hanging on a wall. */
  place: Place
  /** The silhouette as path data, for `body`; its shadow falls on the floor or wall. */
  outline?: string
  /** Where it touches the table; its whole width if absent. */
  foot?: [from: number, to: number]
  /** Drawn upright, and turned so that it fills the picture. */
  long?: boolean
}

/** One of the models of a kind; what it leaves out, all offers of the kind share. */
export type Model = Omit<Subject, 'colour' | 'place'> & Partial<Subject>

export type Draw = (dice: Dice, shape: Shape) => Subject

const sizes: Record<Shape, Size> = {
  square: [800, 800],
  portrait: [600, 800],
  landscape: [800, 600],
}

/** How far a long thing leans, in degrees from upright. */
const slopes: Record<Shape, number> = { square: 45, portrait: 16, landscape: 74 }

/** A soft edge from a few widening strokes: far cheaper to draw than a blur. */
const softShadow = `<g fill="#1d1424" stroke="#1d1424" opacity=".08">${
  [2, 12, 24, 38].map(width => body('', `stroke-width="${width}"`)).join('')}</g>`

const stands = ({ place }: Subject) => place === 'table' || place === 'ground'

/** How far a thing is turned, and how large it can be in the picture. */
function pose(subject: Subject, shape: Shape, dice: Dice) {
  const { width, height, place, long } = subject
  const sway = { table: 0, ground: 0, wall: 2, floor: 6 }[place]
  const wide = shape === 'portrait' && place === 'floor' && width > height * 1.7
  const turn = (long ? slopes[shape] : wide ? -64 : 0) + dice.between(-sway, sway)
  const [sin, cos] = [Math.sin, Math.cos].map(wave => Math.abs(wave(turn * Math.PI / 180)))
  const [fullWidth, fullHeight] = sizes[shape]
  // The corners of a long thing's box are empty: turned, it may reach further.
  const room = (long ? 1.2 : wide ? 1.1 : 1) * Math.min(
    fullWidth * 0.86 / (width * cos + height * sin),
    fullHeight * (stands(subject) ? 0.78 : 0.88) / (width * sin + height * cos),
  )
  return { turn, scale: room * dice.between(90, 103) / 100 }
}

/** The thing on its own, with the outline that its art refers to. */
export const wholeArt = ({ outline, art }: Subject) => outline ? `<defs><path id="o" d="${outline}"/></defs>${art}` : art

function standing(subject: Subject, scale: number, x: number, base: number) {
  const { width, height, foot: [from, to] = [0, width] } = subject
  const middle = x + ((from + to) / 2 - width / 2) * scale
  const half = (to - from) / 2 * scale
  return parts(
    oval(middle + 12, base, half * 1.25 + 10, half * 0.1 + 16, glow('#1d142488', '#1d142444', '#1d142400')),
    oval(middle, base, half, 7, '#1d1424', 'opacity=".3"'),
    group(`translate(${x - width / 2 * scale} ${base - height * scale}) scale(${scale})`, wholeArt(subject)),
  )
}

function flat(subject: Subject, scale: number, x: number, y: number, turn: number) {
  const { width, height, outline } = subject
  const at = (shift: number, art: string) =>
    group(`translate(${x + shift} ${y + shift * 1.6}) rotate(${turn}) scale(${scale}) translate(${-width / 2} ${-height / 2})`, art)
  return at(9, outline ? softShadow : '') + at(0, wholeArt(subject))
}

/** Puts the thing into a picture of the shape, before a background that suits it. */
export function photograph(subject: Subject, shape: Shape, dice: Dice) {
  const [width, height] = sizes[shape]
  const { turn, scale } = pose(subject, shape, dice)
  const x = width / 2 + dice.between(-2, 2) * width / 100
  const base = Math.min(height * 0.87, height * 0.54 + subject.height * scale / 2)
  const stage = { width, height, colour: subject.colour, top: base - subject.height * scale, base, span: subject.width * scale, dice }
  return sheet(
    sizes[shape],
    dice.pick(backdrops[subject.place])(stage),
    stands(subject) ? standing(subject, scale, x, base) : flat(subject, scale, x, height / 2, turn),
    corners(stage),
    sticker(stage),
  )
}
