/*
 * Draws cameras seen from the front and a single standing lens. `cameraLook` draws the materials
 * once and hands them, with the dice, to one of five body layouts, which share the knob, window
 * and barrel helpers. `camera` calls only the chosen layout and merges its result over the
 * defaults. `lens` works alone: it stacks slices of a round body, and nearly all its heights
 * follow from one drawn length.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { across, area, disc, down, glow, line, oval, parts, rect, repeat, slant, text } from '../kit/svg'

/**
 * The near-black leather stands in the list twice, so two of the seven entries lead to it.
 */
const leathers = ['#2c2b30', '#8a5436', '#2c2b30', '#8e2f3c', '#31594b', '#34496f', '#d8c3a4']

const metals = ['#d4d5d9', '#36363c', '#cfbf9f']

const paints = ['#f2b8c0', '#9ccfc4', '#f5e3c3', '#a9bfe6', '#f4f1ec', '#f0c35b', '#c9b3e0']

const coatings = ['#6a4fb0', '#2f7c8f', '#a8505f', '#3f6fb5']

/** Coated glass that catches the window in its upper left. */
const glass = (x: number, y: number, radius: number, coating: string) =>
  parts(
    disc(x, y, radius, '#121117'),
    disc(x, y, radius * 0.86, glow('#0a0a10', dark(coating, 0.7), coating, dark(coating, 0.6))),
    disc(x, y, radius * 0.4, '#08080d', 'opacity=".75"'),
    oval(x - radius * 0.34, y - radius * 0.38, radius * 0.34, radius * 0.2, '#fff', `opacity=".55" transform="rotate(-42 ${x - radius * 0.34} ${y - radius * 0.38})"`),
    disc(x + radius * 0.34, y + radius * 0.4, radius * 0.13, light(coating, 0.5), 'opacity=".6"'),
  )

/** A lens seen from the front, with its rings and marks. */
const barrel = (x: number, y: number, radius: number, metal: string, coating: string) =>
  parts(
    disc(x + 8, y + 12, radius + 6, '#0004'),
    disc(x, y, radius, slant(light(metal, 0.5), metal, dark(metal, 0.5))),
    disc(x, y, radius * 0.9, slant('#4a4a50', '#1b1b20')),
    disc(x, y, radius * 0.79, 'none', `stroke="#fff" stroke-width="${radius * 0.06}" stroke-dasharray="3 ${radius * 0.15}" opacity=".75"`),
    disc(x, y, radius * 0.69, slant('#0d0d11', '#55555c')),
    glass(x, y, radius * 0.62, coating),
  )

/**
 * The grooves are a single dashed line, 9 thick with dashes of 1 and gaps of 5, which shows as
 * upright ticks. Butt caps are essential: round ones would add 4.5 to both ends of each dash and
 * close the gaps.
 */
const knob = (x: number, y: number, width: number, metal: string) =>
  parts(
    rect(x, y, width, 34, across(dark(metal), light(metal, 0.5), metal, dark(metal, 0.4)), 5),
    line(`M${x + 3} ${y + 9}h${width - 6}`, dark(metal, 0.6), 9, 'stroke-dasharray="1 5" stroke-linecap="butt" opacity=".5"'),
  )

/**
 * The dice travel along in the look because the pocket and instant cameras make further draws of
 * their own. The pane of a `window` is inset by 6 on all sides, so width and height must stay
 * above 12; 34 by 32 leaves a pane of 22 by 20.
 */
function cameraLook(dice: Dice) {
  const leather = dice.turn(leathers)
  const metal = dice.pick(metals)
  const paint = dice.turn(paints)
  const coating = dice.pick(coatings)
  const plate = down(light(metal, 0.45), metal, dark(metal, 0.18))
  const hide = slant(light(leather, 0.16), leather, dark(leather, 0.35))
  const window = (x: number, y: number, width: number, height: number) =>
    parts(
      rect(x, y, width, height, '#17171c', 7),
      rect(x + 6, y + 6, width - 12, height - 12, slant('#9fc4d8', '#27313f', '#4d3a66'), 4),
    )
  return { leather, metal, plate, hide, coating, window, paint, dice }
}

type CameraLook = ReturnType<typeof cameraLook>

/**
 * The knobs are painted before the plate, which hides their feet: the left one ends at 110 while
 * the top of the body lies at 102. The barrel follows the leather because it reaches above it,
 * from 108 to 384 against 168 to 358.
 */
const reflex = ({ leather, metal, plate, hide, coating }: CameraLook): Model => ({
  width: 600,
  height: 400,
  art: parts(
    knob(66, 76, 84, metal),
    knob(446, 80, 72, metal),
    rect(176, 88, 26, 20, dark(metal), 5),
    area('M16 134Q16 102 50 102H196L226 34Q230 22 246 22H354Q370 22 374 34L404 102H550Q584 102 584 134V368Q584 400 550 400H50Q16 400 16 368z', plate),
    rect(16, 168, 568, 190, hide),
    area('M16 168H112Q132 168 132 190V336Q132 358 112 358H16z', slant(light(leather, 0.22), dark(leather, 0.3))),
    rect(258, 8, 84, 14, '#55555c', 3),
    line('M252 84h96', inkOn(metal), 5, 'opacity=".5"'),
    barrel(306, 246, 138, metal, coating),
    disc(520, 210, 9, '#e8434f'),
  ),
})

const rangefinder = ({ leather, metal, plate, hide, window, coating }: CameraLook): Model => ({
  width: 600,
  height: 372,
  art: parts(
    knob(60, 34, 62, metal),
    knob(400, 30, 78, metal),
    disc(510, 50, 18, dark(metal, 0.1)),
    rect(14, 56, 572, 316, plate, 44),
    rect(14, 150, 572, 174, hide),
    window(66, 82, 64, 44),
    window(206, 88, 34, 32),
    window(438, 76, 92, 56),
    barrel(300, 232, 112, metal, coating),
    line('M70 300h90', light(leather, 0.4), 3, 'opacity=".5"'),
  ),
})

/**
 * `colour` is set here because this body is painted rather than covered in leather. The megapixel
 * figure is drawn inside the layout, so the other layouts never make that draw.
 */
const pocketCamera = ({ paint, window, coating, dice }: CameraLook): Model => ({
  width: 560,
  height: 340,
  colour: paint,
  art: parts(
    rect(70, 14, 90, 30, dark(paint, 0.2), 10),
    disc(420, 34, 22, dark(paint, 0.25)),
    rect(10, 30, 540, 310, slant(light(paint, 0.4), paint, dark(paint, 0.2)), 46),
    rect(26, 46, 508, 278, 'none', 34, `stroke="${light(paint, 0.6)}" stroke-width="3" opacity=".7"`),
    rect(392, 66, 110, 46, slant('#fff', '#c8d3da', '#fff'), 10),
    window(64, 68, 62, 40),
    barrel(270, 192, 116, '#d4d5d9', coating),
    text(450, 286, 26, inkOn(paint), `${dice.between(8, 24)}MP`, 'font-weight="700" opacity=".7"'),
  ),
})

/**
 * The photo has to be painted before the body. It runs from 0 to 220 and the body begins at 130,
 * so the lower 90 are hidden and the print seems to slide out of the slot.
 */
const instantCamera = ({ paint, window, dice, coating }: CameraLook): Model => ({
  width: 480,
  height: 540,
  colour: paint,
  art: parts(
    rect(110, 0, 260, 220, '#fffdf8', 6),
    rect(130, 18, 220, 180, down('#8ec3e6', '#f7d9b5', '#e79c7c')),
    disc(290, 80, 22, '#fff6d8'),
    rect(10, 130, 460, 410, slant(light(paint, 0.45), paint, dark(paint, 0.18)), 74),
    rect(80, 130, 320, 12, dark(paint, 0.5), 6),
    rect(44, 176, 96, 66, slant('#fff', '#cfd8dd'), 16),
    window(336, 176, 90, 62),
    disc(240, 360, 142, light(paint, 0.55)),
    barrel(240, 360, 116, dice.pick(['#d4d5d9', paint]), coating),
    disc(420, 300, 20, dice.pick(['#e8434f', '#fff', '#f0a832'])),
  ),
})

const twinLens = ({ plate, hide, metal, coating }: CameraLook): Model => ({
  width: 350,
  height: 520,
  art: parts(
    area('M60 60L84 4H266L290 60z', slant('#55555c', '#1f1f24')),
    rect(316, 250, 34, 80, plate, 8),
    disc(333, 290, 26, plate),
    rect(24, 56, 296, 464, hide, 18),
    rect(52, 72, 240, 424, plate, 20),
    barrel(172, 176, 82, metal, coating),
    barrel(172, 374, 100, metal, coating),
    rect(112, 268, 120, 12, dark(metal, 0.4), 6),
  ),
})

/**
 * The layout is spread last, so a `colour` it sets replaces the leather. The two painted cameras
 * rely on this.
 */
export const camera: Draw = (dice) => {
  const look = cameraLook(dice)
  return { colour: look.leather, place: 'table', ...dice.turn([reflex, rangefinder, pocketCamera, instantCamera, twinLens])(look) }
}

export const lens: Draw = (dice) => {
  const metal = dice.turn(['#34343a', '#34343a', '#e6e3dc', '#c9cacf', '#34343a'])
  const accent = dice.pick(['#d9a441', '#d8434a', '#4f86c6', '#5aa06f', '#cfcfd4'])
  const coating = dice.turn(coatings)
  const length = dice.turn([230, 380, 540, 300])
  const radius = dice.between(140, 165)
  const middle = 200
  const height = length + 80

  /** A slice of the round body between two heights, seen slightly from above. */
  const slice = (from: number, to: number, half: number, colour: string) => {
    // The sweep flag is left off because the two edges need different ones. The upper edge runs
    // left to right with 0 and the lower one right to left with 1, so both bow downwards and the
    // pale oval stays visible as the top face.
    const curve = `A${half} ${half * 0.24} 0 0`
    return parts(
      oval(middle, from, half, half * 0.24, light(colour, 0.12)),
      area(
        `M${middle - half} ${from}${curve} 0 ${middle + half} ${from}V${to}${curve} 1 ${middle - half} ${to}z`,
        across(dark(colour, 0.45), light(colour, 0.35), colour, dark(colour, 0.35), dark(colour, 0.6)),
      ),
    )
  }
  // Returns path data for `line`, not finished art.
  const ribs = (from: number, to: number, half: number) => repeat(15, (at) => {
    // Equal angles round the body, so the ribs crowd towards the sides. Dividing by 7.6 instead of
    // 7 keeps the outermost just inside the edge, at about 0.99 of `half`.
    const side = Math.sin((at - 7) / 7.6 * Math.PI / 2)
    // Lowers each rib to follow the curved rim. With `half` 150 the middle rib drops 36 and the
    // outermost about 4.5.
    const sag = half * 0.24 * Math.sqrt(1 - side * side)
    return `M${middle + half * side} ${from + sag}V${to + sag}`
  })
  // Top and bottom of the ribbed grip; a length of 300 gives 112 and 217. The focal length below
  // it gets text size 0 for lengths under 260: at 230 with radius 150 its baseline would be about
  // 283, below the metal, which ends near 278.
  const grip = [52 + length * 0.2, 52 + length * 0.55]
  // From the mount upwards, so that each part covers the one it stands on.
  const art = parts(
    slice(height - 60, height - 38, radius * 0.82, '#b9bac0'),
    slice(grip[1], height - 66, radius * 0.94, metal),
    slice(grip[1] + 16, grip[1] + 26, radius * 0.95, accent),
    text(middle, grip[1] + radius * 0.24 + length * 0.1 + 46, length < 260 ? 0 : 30, inkOn(metal), `${dice.pick([24, 35, 50, 85, 105, 135])}mm`, 'font-weight="700" opacity=".85"'),
    slice(grip[0], grip[1], radius, dark(metal, 0.25)),
    line(ribs(grip[0] + 6, grip[1] - 6, radius), '#000', 7, 'opacity=".35" stroke-linecap="butt"'),
    slice(62, grip[0], radius * 0.94, metal),
    slice(40, 62, radius, metal),
    oval(middle, 40, radius, radius * 0.24, slant(light(metal, 0.4), dark(metal, 0.3))),
    oval(middle, 41, radius * 0.88, radius * 0.2, '#15151a'),
    oval(middle, 44, radius * 0.76, radius * 0.16, across(dark(coating, 0.6), coating, light(coating, 0.3), dark(coating, 0.7))),
    oval(middle - radius * 0.3, 40, radius * 0.22, 6, '#fff', 'opacity=".7"'),
  )
  // The height leaves room for the bow of the lowest slice. With length 300 and radius 150 that
  // slice reaches 342 + 29.5 and the picture ends at 372.
  return {
    width: 400,
    height: height - 38 + radius * 0.2,
    art,
    colour: metal,
    place: 'table',
    foot: [middle - radius * 0.8, middle + radius * 0.8],
  }
}
