/*
 * Draws the surroundings of a subject as SVG text: a table, floor, wall or street behind it, and
 * optionally a corner note and darker corners on top. Each backdrop takes a Stage, picks colours
 * that stand out from the subject and joins its layers from back to front, so later parts cover
 * earlier ones. The dice in the stage are shared and move on with each roll. Adding, removing or
 * reordering a roll therefore changes the choices after it, even for the same seed.
 */
import type { Dice } from './dice'
import { contrast, dark, light } from './colour'
import { above, beside } from './props'
import { across, area, disc, down, glow, line, oval, parts, rect, repeat, slant, text, vignette } from './svg'

/** The picture's measure, and the subject that its background sets off. */
export interface Stage {
  width: number
  height: number
  /**
   * The subject's main colour as hex, which `behind` compares with each candidate.
   */
  colour: string
  /** Where the subject ends above and below, and how wide it is. */
  top: number
  /**
   * Measured downwards like all y values, so it is greater than `top`. Table edges and the podium
   * are placed from it.
   */
  base: number
  span: number
  dice: Dice
}

type Backdrop = (stage: Stage) => string

const walls = ['#f6f1ea', '#e9e4dc', '#dfe7ea', '#f7dfd9', '#d8e6db', '#e4def0', '#f8e8c4', '#c9d8e6', '#b9c7b4', '#e8b9a6', '#d9c1a5', '#9db4c0', '#90a596', '#e0a592', '#93adbf', '#b7abc8']
const woods = ['#e3c49b', '#c99a67', '#a87246', '#7a4f33', '#d9cdbd', '#57403a']
const cloths = ['#f1ebe1', '#dcd3c6', '#c7d3da', '#e9cfc9', '#b7c2ad', '#8d99a6', '#595f6e', '#e9dcb4']

/** One of the colours before which the subject can be seen well. */
function behind(colours: string[], { colour, dice }: Stage) {
  // White and '#f6f1ea' are only about 0.06 apart, so that wall is dropped for a white subject. If
  // no colour passes, the whole list is used, because a pick from an empty list would give
  // undefined.
  const clear = colours.filter(other => contrast(other, colour) > 0.2)
  return dice.pick(clear.length ? clear : colours)
}

const fill = ({ width, height }: Stage, paint: string) => rect(0, 0, width, height, paint)

/** Something of the room, out of focus: above a low subject, else at its side. */
function decor({ width, dice, top }: Stage, edge: number, wall: string) {
  // With a top of 400 the prop hangs at y 200, somewhere in the middle 40% of the width. With a
  // top of 300 or less it stands on `edge`, a tenth of the width from one side.
  const [x, y, props] = top > 300
    ? [width * dice.between(30, 70) / 100, top * 0.5, above]
    : [width * dice.pick([0.1, 0.9]), edge, beside]
  // The prop rolls its own dice only if it is drawn, so the number of rolls used here varies.
  return dice.chance(top > 300 ? 0.8 : 0.5) ? `<g opacity=".65" transform="translate(${x} ${y})">${dice.pick(props)(wall, dice)}</g>` : ''
}

/** Light that falls through a window. */
const sunlight: Backdrop = ({ width, height, dice }) => {
  const x = dice.between(0, width / 2)
  // A slanted pane that moves left by 0.45 of the height on its way down. At a width of 1000 each
  // pane is 200 wide and the second starts 240 after the first, which leaves a bar of 40 between
  // them.
  const pane = (from: number) => `M${x + from} 0h${width * 0.2}l-${height * 0.45} ${height}h-${width * 0.2}z`
  return area(pane(0) + pane(width * 0.24), '#fff', 'opacity=".13"')
}

const table: Backdrop = (stage) => {
  const { width, height, base, dice } = stage
  const wall = behind(walls, stage)
  const wood = behind(woods, stage)
  // The table's far edge lies a tenth of the height above the subject's foot, so the subject
  // stands on the wood and not on its rim. A base of 800 in a height of 1000 puts the edge at 700.
  const edge = base - height * 0.1
  return parts(
    fill(stage, down(light(wall, 0.2), wall)),
    decor(stage, edge + 24, wall),
    rect(0, edge, width, height - edge, down(light(wood, 0.15), dark(wood, 0.22))),
    rect(0, edge, width, 5, light(wood, 0.5)),
    repeat(4, at => line(`M${dice.between(0, width / 2)} ${edge + 24 + at * (height - edge) * 0.23}q${width * 0.2} ${dice.between(-8, 8)} ${width * 0.45} 0`, dark(wood, 0.5), 2, 'opacity=".25"')),
    sunlight(stage),
  )
}

const studio: Backdrop = (stage) => {
  const { width, height, base } = stage
  // White is listed twice and so has double the chance of a single wall colour, unless the subject
  // is too light for it.
  const paper = behind([...walls, '#ffffff', '#ffffff'], stage)
  return parts(
    fill(stage, down(light(paper, 0.35), paper, dark(paper, 0.07), light(paper, 0.25))),
    oval(width / 2, base - height * 0.3, width * 0.6, height * 0.5, glow('#ffffffaa', '#ffffff00')),
  )
}

const cloth: Backdrop = (stage) => {
  const { width, height, base, dice } = stage
  const wall = behind(walls, stage)
  const linen = behind(cloths, stage)
  // The cloth's far rim is a curve around this height, not a straight line, hence the prop's foot
  // 20 lower, where the cloth covers it.
  const edge = base - height * 0.12
  return parts(
    fill(stage, down(wall, dark(wall, 0.08))),
    decor(stage, edge + 20, wall),
    area(`M0 ${edge + 10}Q${width * 0.3} ${edge - 12} ${width * 0.6} ${edge + 4}T${width} ${edge}V${height}H0z`, down(light(linen, 0.3), dark(linen, 0.1))),
    [0.1, 0.35, 0.72, 0.93].map(x => line(`M${width * x} ${edge + 14}q${dice.between(-40, 40)} ${height * 0.14} ${dice.between(-70, 70)} ${height}`, dark(linen), 9, 'opacity=".12"')),
  )
}

const podium: Backdrop = (stage) => {
  const { width, height, base, span, dice } = stage
  const wall = behind(walls, stage)
  const block = light(wall, 0.45)
  // The block reaches beyond the subject: a span of 500 gives a radius of 320. It stops at 0.47 of
  // the width, so that both ends stay within the picture.
  const rx = Math.min(width * 0.47, span * 0.6 + 20)
  return parts(
    fill(stage, down(wall, dark(wall, 0.12))),
    disc(width * dice.between(38, 62) / 100, height * 0.42, Math.min(width, height) * 0.36, light(wall, 0.3)),
    rect(0, base + height * 0.07, width, height, down(dark(wall, 0.16), wall)),
    area(`M${width / 2 - rx} ${base}v${height}h${rx * 2}v-${height}z`, across(light(block, 0.4), block, dark(block, 0.25))),
    oval(width / 2, base, rx, 26, light(block, 0.5)),
  )
}

const planks: Backdrop = (stage) => {
  const { width, height, dice } = stage
  const wood = behind(woods, stage)
  const size = dice.between(90, 150)
  // Rounded up so that the boards reach the bottom: a height of 1000 with boards of 120 gives 9
  // rows, the last ending at 1080. Each row has one cross joint, at least 60 from the sides.
  const joints = repeat(Math.ceil(height / size), at => `M0 ${(at + 1) * size}H${width}M${dice.between(60, width - 60)} ${at * size}v${size}`)
  return parts(
    fill(stage, slant(light(wood, 0.22), wood, dark(wood, 0.12))),
    repeat(7, () => line(`M${dice.between(-100, width)} ${dice.between(0, height)}q90 ${dice.between(-10, 10)} ${dice.between(140, 330)} 0`, dark(wood), 3, 'opacity=".2"')),
    line(joints, dark(wood, 0.6), 3, 'opacity=".55"'),
  )
}

/**
 * Its tile has the id "w", as have those of `tatami` and `rug`, so one SVG can hold only one of
 * these three. The tile has gaps, which is why the plain gradient is painted first.
 */
const weave: Backdrop = (stage) => {
  const linen = behind(cloths, stage)
  const { width, height, dice } = stage
  const fold = () => `M${dice.between(-50, width)} -20Q${dice.between(0, width)} ${height / 2} ${dice.between(0, width)} ${height + 20}`
  return parts(
    `<pattern id="w" width="8" height="8" patternUnits="userSpaceOnUse">${line('M0 2h8M2 0v8', dark(linen), 1, 'opacity=".22"')}${line('M0 6h8M6 0v8', '#fff', 1, 'opacity=".3"')}</pattern>`,
    fill(stage, slant(light(linen, 0.25), dark(linen, 0.06))),
    fill(stage, 'url(#w)'),
    repeat(3, () => line(fold(), dark(linen), 90, 'opacity=".05"') + line(fold(), '#fff', 70, 'opacity=".05"')),
  )
}

const paper: Backdrop = (stage) => {
  const { width, height, dice } = stage
  const one = behind(walls, stage)
  // Both entries are worked out before the pick, so the roll inside `behind` is spent even when
  // the lighter tint wins.
  const other = dice.pick([light(one, 0.45), behind(walls, stage)])
  // The border between the sheets passes through the picture's centre at any tilt: at a width of
  // 750, a tilt of 100 runs from 475 at the top to 275 at the bottom.
  const tilt = dice.between(-160, 160)
  return parts(
    fill(stage, slant(light(one, 0.15), one)),
    area(`M${width / 2 + tilt} 0H${width}V${height}H${width / 2 - tilt}z`, other, 'opacity=".8"'),
  )
}

/**
 * Keeps its own pale colours whatever the subject's colour is, as `tatami` does.
 */
const marble: Backdrop = (stage) => {
  const { width, height, dice } = stage
  // Each call rolls a new closed sliver, so the thin outlines below do not trace the filled veins
  // but lie elsewhere.
  const vein = () => {
    const [x, y, dx, dy] = [dice.between(-100, width), dice.between(-80, height), dice.between(90, 200), dice.between(60, 180)]
    return `M${x} ${y}q${dx * 0.3} ${dy} ${dx} ${dy}t${dx} ${dy}t${dx * 0.6} ${dy}l${-dx * 0.9} ${-dy * 0.8}t${-dx} ${-dy * 1.3}z`
  }
  return parts(
    fill(stage, slant('#fbfaf8', '#e9e7e6')),
    area(repeat(5, vein), '#8c8f9a', 'opacity=".13"'),
    line(repeat(3, vein), '#8c8f9a', 2, 'opacity=".12"'),
  )
}

const tatami: Backdrop = (stage) => {
  const { width, height, dice } = stage
  // The middle of the cloth border, 48 wide. At a width of 1000 it is 20 or 980, so the border
  // runs slightly over the picture's side.
  const x = dice.pick([0.02, 0.98]) * width
  return parts(
    `<pattern id="w" width="40" height="7" patternUnits="userSpaceOnUse">${line('M0 1h40M20 1v6', '#8a8460', 1.5, 'opacity=".35"')}</pattern>`,
    fill(stage, slant('#e6e0c2', '#cfc7a2')),
    fill(stage, 'url(#w)'),
    rect(x - 24, 0, 48, height, dice.pick(['#39513f', '#4d3b52', '#2f4560'])),
    line(`M${x} 0V${height}`, '#d9c27c', 8, 'stroke-dasharray="1 26" opacity=".7"'),
  )
}

const rug: Backdrop = (stage) => {
  const wool = behind(cloths, stage)
  return parts(
    `<pattern id="w" width="34" height="26" patternUnits="userSpaceOnUse">${line('M2 4l15 10L32 4M2 17l15 10 15-10', dark(wool), 6, 'opacity=".2"')}</pattern>`,
    fill(stage, slant(light(wool, 0.3), dark(wool, 0.05))),
    fill(stage, 'url(#w)'),
  )
}

/**
 * One of four wall finishes is picked as a function and only then called, so the others are never
 * built. The last leaves the wall bare.
 */
const room: Backdrop = (stage) => {
  const { width, height, dice } = stage
  const wall = behind(walls, stage)
  return parts(
    fill(stage, slant(light(wall, 0.3), dark(wall, 0.08))),
    dice.pick([
      () => rect(0, height * 0.93, width, height, light(wall, 0.6)) + rect(0, height * 0.93, width, 4, dark(wall, 0.25)),
      () => repeat(2, at => rect(width * (0.05 + at * 0.48), 40, width * 0.42, height - 80, 'none', 3, `stroke="${dark(wall, 0.3)}" stroke-width="5" opacity=".35"`)),
      () => line(repeat(Math.floor(width / 80), at => `M${40 + at * 80} 0V${height}`), dark(wall, 0.4), 4, 'opacity=".22"'),
      () => '',
    ])(),
    sunlight(stage),
  )
}

const street: Backdrop = (stage) => {
  const { width, height, base, dice } = stage
  const wall = behind(walls, stage)
  // The pavement is painted after the scene and hides what reaches below this height, such as the
  // lower parts of the bushes, whose radii of 70, 96 and 122 exceed their 60 above it.
  const edge = base - height * 0.11
  return parts(
    fill(stage, down(light(wall, 0.25), wall)),
    dice.pick([
      () => line(repeat(Math.ceil(edge / 34), at => `M0 ${edge - at * 34}H${width}`), dark(wall, 0.5), 5, 'opacity=".2"'),
      () => parts(
        line(repeat(5, at => `M${at * width * 0.25 - 40} 0V${edge}`), dark(wall, 0.5), 3, 'opacity=".25"'),
        rect(width * 0.66, edge - 430, 190, 430, dark(wall, 0.45), 4),
        rect(width * 0.66 + 24, edge - 400, 142, 170, '#f7e6bd', 3, 'opacity=".7"'),
      ),
      () => parts(
        fill(stage, down('#bfe0f0', '#f3f7ee')),
        repeat(6, at => disc(at * width * 0.19, edge - 60, 70 + at % 3 * 26, ['#8fb989', '#7aa97c', '#a3c795'][at % 3])),
      ),
    ])(),
    rect(0, edge, width, height, down('#c9c5bf', '#98938f')),
    rect(0, edge, width, 12, '#e4e0da'),
    line(`M${width * 0.3} ${edge}l-${width * 0.12} ${height}M${width * 0.75} ${edge}l${width * 0.09} ${height}`, '#6f6a68', 3, 'opacity=".4"'),
  )
}

/**
 * Repeated entries weigh more in an even pick: `planks` comes up 2 times in 9 on the floor.
 * `satisfies` checks the lists yet keeps the four keys exact, which Place relies on.
 */
export const backdrops = {
  table: [table, table, studio, cloth, podium],
  floor: [planks, planks, weave, weave, paper, paper, marble, tatami, rug],
  wall: [room],
  ground: [street],
} satisfies Record<string, Backdrop[]>

export type Place = keyof typeof backdrops

/** The corner note that many sellers put on their first picture. */
export function sticker({ width, height, dice }: Stage) {
  // Without a note only this one roll is spent; with one, three more follow.
  if (!dice.chance(0.08))
    return ''
  const words = dice.pick(['美品', '新品', '限定', '未使用', '即発送'])
  const y = dice.pick([88, height - 88])
  return parts(
    disc(width - 88, y, 64, dice.pick(['#e8434f', '#2f7fd0', '#f09a1a', '#2fa36b']), 'stroke="#fff" stroke-width="6"'),
    text(width - 88, y + 15, words.length > 2 ? 36 : 46, '#fff', words, 'font-weight="700"'),
  )
}

/** Lenses let less light into the corners. */
export const corners = (stage: Stage) => fill(stage, vignette('#0000', '#0000', '#0000002b'))
