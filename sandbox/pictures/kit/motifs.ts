/*
 * Draws small figures as SVG text around 0 0, so that a caller can move and scale them into place.
 * Each motif takes a main and a second colour and stacks its shapes from back to front. The
 * animals share `face`, while the ghost and the sun reuse just its eyes and cheeks. Nothing here
 * rolls dice, so equal colours give equal text.
 */
import { dark, light, mix } from './colour'
import { area, disc, group, line, oval, parts, rect, repeat } from './svg'

/** A small picture in a circle of radius 100 about 0 0, for prints, labels and covers. */
type Motif = (main: string, second: string) => string

/**
 * Draws the mouth as well, 18 below the eyes and always in the middle, whatever `apart` is.
 */
const eyes = (y: number, apart: number, colour: string) =>
  disc(-apart, y, 9, colour) + disc(apart, y, 9, colour) + line(`M-10 ${y + 18}q5 8 10 0q5 8 10 0`, colour, 4)

const cheeks = (y: number, apart: number) => parts(
  disc(-apart, y, 11, '#ff8f9c', 'opacity=".6"'),
  disc(apart, y, 11, '#ff8f9c', 'opacity=".6"'),
)

/**
 * The ears lie under the head, which hides their lower ends. Rabbit and bear draw theirs
 * beforehand and pass an empty path.
 */
const face = (ears: string, main: string, second: string) =>
  area(ears, main) + oval(0, 16, 78, 64, main) + eyes(10, 32, dark(second, 0.7)) + cheeks(34, 50)

/** Five notched petals around the middle. */
const petals = repeat(5, (at) => {
  // Each petal is turned by a further 72 degrees, 0.4 of pi.
  const [sin, cos] = [Math.sin, Math.cos].map(wave => wave(at * Math.PI * 0.4))
  // Turns a point about 0 0 and ends with a space that keeps it apart from the next number. For
  // the second petal the notch at 0 -72 becomes 68 -22.
  const turned = (x: number, y: number) => `${Math.round(x * cos - y * sin)} ${Math.round(x * sin + y * cos)} `
  return `M0 0C${turned(-44, -26)}${turned(-40, -80)}${turned(-12, -84)}L${turned(0, -72)}${turned(12, -84)}C${turned(40, -80)}${turned(44, -26)}0 0`
})

/**
 * Only 1 in radius, so the scale in `moon` is the star's radius in the finished picture.
 */
const star = 'M0-1L.3-.3 1 0 .3.3 0 1-.3.3-1 0-.3-.3z'

/**
 * `satisfies` gives the arrow functions their parameter types and still lets callers use the exact
 * names.
 */
export const motifs = {
  cat: (main, second) => face('M-76 4L-72-74-22-44zM76 4L72-74 22-44z', main, second),
  rabbit: (main, second) => parts(
    oval(-32, -54, 18, 48, main),
    oval(32, -54, 18, 48, main),
    oval(-32, -52, 8, 32, '#f7a8b4'),
    oval(32, -52, 8, 32, '#f7a8b4'),
    face('', main, second),
  ),
  bear: (main, second) => parts(
    disc(-56, -34, 26, main),
    disc(56, -34, 26, main),
    face('', main, second),
    oval(0, 30, 24, 17, light(main, 0.6)),
    oval(0, 23, 9, 6, dark(second, 0.7)),
  ),
  // The snow repeats the peak's outline from -14 -54 to 14 -54, so both paths must change
  // together.
  mountain: (main, second) => parts(
    disc(34, -34, 34, second),
    area('M-96 62L-14-54Q0-68 14-54L96 62z', main),
    area('M-42-14L-14-54Q0-68 14-54L42-14 20-24 4-6-16-22z', light(main, 0.85)),
    line('M-80 80h160', main, 8),
  ),
  wave: (main, second) => parts(
    disc(40, -36, 28, second),
    area('M-92 64Q-88-62 20-58Q62-54 58-20Q36-42 12-26Q-14 0 16 26Q46 48 92 34V64z', main),
    line('M-60 44Q-54-24 0-38M-30 46Q-28 12-8-4', light(main, 0.7), 7),
  ),
  flower: (main, second) => parts(
    area(petals, main),
    disc(0, 0, 15, second),
  ),
  planet: (main, second) => parts(
    disc(0, 0, 56, main),
    area('M-50-24Q0-6 54-14A56 56 0 0 0-24-50Q-44-40-50-24', light(main, 0.35)),
    line('M-50 14C-120 50-90 62 0 26S110-50 50-22', second, 9),
    disc(-66, -62, 6, second),
    disc(70, 62, 8, second),
  ),
  // Two arcs between the same ends form the crescent. These are about 132 apart, so the inner
  // radius of 68 is just over the least possible, 66.
  moon: (main, second) => parts(
    area('M18-84A84 84 0 1 0 84 30A68 68 0 0 1 18-84', main),
    [[48, -40, 12], [70, 0, 7], [28, -6, 6]].map(([x, y, size]) => group(`translate(${x} ${y}) scale(${size})`, area(star, second))),
  ),
  // The seeds are painted last, since the fruit would cover them.
  berry: (main, second) => parts(
    area('M0 88Q-84 34-70-26Q-50-62 0-44Q50-62 70-26Q84 34 0 88', main),
    area('M0-40L-50-58-20-66 0-90 20-66 50-58z', second),
    line('M-34-6v8M0-16v8M34-6v8M-20 28v8M20 28v8M0 56v6', light(main, 0.7), 7),
  ),
  rocket: (main, second) => parts(
    area('M-40 34L-64 70-30 62zM40 34L64 70 30 62z', second),
    area('M0-92Q52-40 36 58H-36Q-52-40 0-92', main),
    disc(0, -16, 18, second),
    disc(0, -16, 11, light(second, 0.7)),
    area('M-18 64Q0 110 18 64z', '#f7a63c'),
  ),
  ghost: (main, second) => parts(
    area('M-66 76V-10A66 70 0 0 1 66-10V76L44 58 22 76 0 58-22 76-44 58z', main),
    eyes(-12, 26, dark(second, 0.7)),
    cheeks(10, 44),
  ),
  sun: (main, second) => parts(
    line('M0-88v-4M62-62l2-2M88 0h4M62 62l2 2M0 88v4M-62 62l-2 2M-88 0h-4M-62-62l-2-2', second, 18),
    disc(0, 0, 60, main),
    eyes(-6, 24, dark(second, 0.7)),
    cheeks(14, 36),
  ),
} satisfies Record<string, Motif>

/**
 * Follows the order written above, so a motif inserted in the middle shifts the index of those
 * after it.
 */
export const allMotifs: Motif[] = Object.values(motifs)

/** A square scene of 200 about 0 0, for covers and sleeves. */
export const landscape = (sky: string, ground: string) =>
  parts(
    rect(-100, -100, 200, 200, sky),
    disc(30, -30, 42, light(sky, 0.7)),
    area('M-100 40Q-40-20 10 30T100 10V100H-100z', mix(sky, ground, 0.5)),
    area('M-100 70Q-20 20 40 64T100 60V100H-100z', ground),
  )
