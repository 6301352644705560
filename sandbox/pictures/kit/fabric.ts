/*
 * Writes repeating SVG tiles in a given colour, and the paint that refers to them. A tile has to
 * be in the same SVG as the shapes filled with `woven`, and since all share the id "p", only one
 * fits in a picture.
 */
import { disc, line, parts, rect } from './svg'

const tile = (size: number, art: string) => `<pattern id="p" width="${size}" height="${size}" patternUnits="userSpaceOnUse">${art}</pattern>`

/** Woven or printed patterns; once written, they fill with `woven`. */
export const fabrics = {
  dots: (colour: string) => tile(40, disc(10, 10, 6, colour) + disc(30, 30, 6, colour)),
  stripes: (colour: string) => tile(44, rect(0, 0, 44, 16, colour)),
  // Where the two bands cross, their opacities add up to about 0.7, as 1 - 0.55 * 0.55, which
  // gives the darker squares.
  check: (colour: string) => tile(56, parts(
    rect(0, 0, 28, 56, colour, 0, 'opacity=".45"'),
    rect(0, 0, 56, 28, colour, 0, 'opacity=".45"'),
  )),
  flowers: (colour: string) => tile(84, parts(
    [[20, 20], [62, 58]].map(([x, y]) => parts(
      [[0, -9], [9, -2], [5, 8], [-5, 8], [-9, -2]].map(([dx, dy]) => disc(x + dx, y + dy, 7, colour)),
      disc(x, y, 5, '#ffd76a'),
    )),
    line('M58 18l8 8M14 62l8-6', colour, 5, 'opacity=".7"'),
  )),
  // Arcs run past the tile on purpose; the neighbouring tile shows the part that is cut off.
  waves: (colour: string) => tile(60, line('M0 30a30 30 0 0 1 60 0M12 30a18 18 0 0 1 36 0M-30 60a30 30 0 0 1 60 0a30 30 0 0 1 60 0M-18 60a18 18 0 0 1 36 0M42 60a18 18 0 0 1 36 0', colour, 4)),
}

export const woven = 'url(#p)'
