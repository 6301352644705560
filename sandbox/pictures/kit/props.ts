/*
 * Draws furnishings for a blurred background, each mixed towards the wall colour it gets. The dice
 * choose colours and variants, so the same wall and dice state give the same prop. Callers pick
 * from `beside` or `above` and move the result into place; `shelf` does the same with two other
 * props.
 */
import type { Dice } from './dice'
import { dark, light, mix } from './colour'
import { across, area, disc, group, line, oval, parts, rect } from './svg'

/** Things of a lived-in room, standing on 0 0 or hanging there; their colours lean to the wall's, as if out of focus. */
type Prop = (wall: string, dice: Dice) => string

/**
 * Leaves turn about 0 -100, inside the pot, which is painted later and hides where they meet. Only
 * the upright leaf, at turn 0, is darker, and it lies behind the others.
 */
const plant: Prop = (wall, dice) => {
  // Goes 35% of the way to the wall: a red of 95 before a wall's 246 becomes 148.
  const leaf = mix(dice.pick(['#5f8f63', '#7a9a5f', '#4f8a7a']), wall, 0.35)
  return parts(
    [0, -38, 34, -70, 66].map(turn =>
      area('M0-100C-40-190-22-260 0-290C26-250 36-180 0-100', turn % 4 ? leaf : dark(leaf, 0.15), `transform="rotate(${turn} 0 -100)"`)),
    area('M-52-120h104l-14 104q-38 12-76 0z', across(light(wall, 0.5), dark(wall, 0.15))),
    oval(0, -120, 52, 9, dark(wall, 0.4)),
  )
}

/**
 * The vase comes last, so its neck covers the point where the twigs join.
 */
const twigs: Prop = (wall, dice) => {
  const bloom = mix(dice.pick(['#e88f9c', '#f2c14e', '#fff']), wall, 0.2)
  return parts(
    line('M0-110Q-10-220-60-300M0-110Q10-240 50-330M0-110Q0-200 6-260', mix('#7a5a44', wall, 0.3), 7),
    [[-60, -300], [-36, -240], [50, -330], [34, -270], [6, -260], [-14, -200], [20, -210]].map(([x, y]) => disc(x, y, 17, bloom)),
    area('M-18-130h36q-6 40 26 70q10 50-20 60h-48q-30-10-20-60q32-30 26-70', across(light(wall, 0.6), dark(wall, 0.2))),
  )
}

/**
 * Three books rise in steps of 36 to y -106, where the cup or ball rests. Another book would have
 * to move both.
 */
const books: Prop = (wall, dice) =>
  ['#d98c7a', '#7a9bb0', '#e3c27e'].map((cover, at) => rect(-80 + at * 8, -34 - at * 36, 150 - at * 10, 34, mix(cover, wall, 0.4), 4)).join('')
  + dice.pick([
    area('M-26-106v-58h56v58q-28 14-56 0', mix('#fff', wall, 0.25)),
    disc(0, -142, 36, mix('#f2c14e', wall, 0.4)),
  ])

/**
 * Hangs with its middle on 0 0. The rows of the third print mix text and numbers, hence the String
 * and Number calls.
 */
const picture: Prop = (wall, dice) =>
  parts(
    rect(-76, -100, 152, 200, light(wall, 0.65), 4),
    rect(-60, -84, 120, 168, mix('#f3d9c4', wall, 0.3)),
    dice.pick([
      disc(14, -20, 30, mix('#e58f73', wall, 0.35)) + area('M-60 84V30q50-50 70-10q20-20 50 4V84z', mix('#6d8b86', wall, 0.35)),
      area('M0 64V-40M0 0Q-44-10-40-56Q-4-50 0 0Q4-60 44-62Q46-14 0 0M0 40Q-40 30-40-4Q-6 0 0 40Q6-10 42-10Q40 34 0 40', mix('#5f8f63', wall, 0.35), `stroke="${mix('#5f8f63', wall, 0.35)}" stroke-width="5"`),
      [['#d98c7a', -20], ['#7a9bb0', 20], ['#e3c27e', 0]].map(([paint, x], at) => disc(Number(x), -30 + at * 30, 30, mix(String(paint), wall, 0.35), 'opacity=".8"')).join(''),
    ]),
  )

/**
 * One hand points straight up and the dice set only the other, shorter one, on the right half.
 */
const clock: Prop = (wall, dice) => parts(
  disc(0, 0, 76, light(wall, 0.7), `stroke="${dark(wall, 0.3)}" stroke-width="8"`),
  line(`M0 0V-46M0 0l${dice.between(20, 36)} ${dice.between(-20, 24)}`, dark(wall, 0.5), 7),
)

/**
 * Both groups are moved to y 60, the board's top, because plant and books stand on their own 0 0.
 */
const shelf: Prop = (wall, dice) =>
  parts(
    rect(-190, 60, 380, 14, mix('#b98a5c', wall, 0.35), 3),
    group('translate(-100 60) scale(.6)', plant(wall, dice)),
    group('translate(60 60) scale(.75)', books(wall, dice)),
  )

/** Beside the subject, on its table. */
export const beside: Prop[] = [plant, plant, twigs, books]

/** On the wall above a low subject. */
export const above: Prop[] = [picture, picture, clock, shelf, shelf]
