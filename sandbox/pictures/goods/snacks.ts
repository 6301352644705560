/*
 * Draws snack packets: a bag, a box, a tin or a group of three bags. snackLook rolls a taste,
 * whose name and two colours stay together, and prepares the label size, the pictured bites and a
 * mascot function. One model then arranges these, and snack spreads the result over its defaults.
 * Models that need more chance receive the dice in the look.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { round, shine } from '../kit/materials'
import { allMotifs } from '../kit/motifs'
import { area, disc, group, leaf, line, oval, parts, rect, repeat, slant, text } from '../kit/svg'

const tastes = [
  { name: 'うすしお', colour: '#f2c14e', second: '#d8434a' },
  { name: 'いちごミルク', colour: '#f2a5b5', second: '#c9344a' },
  { name: 'のりわさび', colour: '#7fb069', second: '#2f5a3c' },
  { name: '焦がし醤油', colour: '#b5653a', second: '#ffe0a3' },
  { name: '塩バター', colour: '#5b9bd0', second: '#fff3c4' },
  { name: '黒糖くるみ', colour: '#6d4a3b', second: '#f0c98f' },
  { name: 'ゆずはちみつ', colour: '#f7d84e', second: '#e8863c' },
  { name: '紫いも', colour: '#8f6cb8', second: '#f3d9ff' },
]

function snackLook(dice: Dice) {
  const { name, colour, second } = dice.turn(tastes)
  const ink = inkOn(colour)
  // With paint-order set to stroke, the white edge is painted beneath the letters; otherwise its 9
  // units would eat into them.
  const label = `font-weight="800" stroke="#fff" stroke-width="9" paint-order="stroke"`
  const dough = dice.pick(['#e9b45f', '#f2d08a', '#c98f52'])
  const crumbs = slant(light(dough, 0.4), dough, dark(dough, 0.2))
  // The three kinds are drawn before one is picked. Their positions suit the 400 wide bag, so
  // biscuits shifts and shrinks them slightly for its narrower front.
  const bites = dice.pick([
    repeat(5, at => group(`translate(${90 + at * 56} ${440 + (at % 2) * 34}) rotate(${at * 34 - 60})`, oval(0, 0, 48, 32, crumbs))),
    repeat(4, at => group(
      `translate(${96 + at * 70} ${446 + (at % 2) * 24})`,
      disc(0, 0, 38, dough, `stroke="${dark(dough, 0.25)}" stroke-width="5"`),
      disc(-8, -6, 5, dark(dough, 0.6)),
      disc(10, 10, 5, dark(dough, 0.6)),
    )),
    repeat(6, at => group(`translate(${70 + at * 44} 440) rotate(${at * 7 - 18})`, rect(-10, -60, 22, 130, crumbs, 11))),
  ])
  // The motif is picked when a model calls this, not while the look is made, so two calls could
  // show different motifs.
  const mascot = (x: number, y: number, scale: number) => group(
    `translate(${x} ${y}) scale(${scale})`,
    dice.pick(allMotifs)('#fffaf0', second),
  )
  // Fits the name into about 330 units, counting one full-width character as one size. Six
  // characters give 330 / 6 = 55; four would give 82.5 and are held at 62. An empty name would
  // also end at 62.
  const size = Math.min(62, 330 / name.length)
  const bag = 'M14 0H386L400 20Q372 290 400 580L386 600H14L0 580Q28 290 0 20z'
  return { bag, colour, second, mascot, size, name, label, bites, ink, dice, dough }
}

type SnackLook = ReturnType<typeof snackLook>

const crisps = ({ bag, colour, second, mascot, size, name, label, bites }: SnackLook): Model => ({
  width: 400,
  height: 600,
  outline: bag,
  place: 'floor',
  art: parts(
    area(bag, slant(light(colour, 0.35), colour, dark(colour, 0.2))),
    area('M14 330Q200 270 386 330L392 520H8z', second, 'opacity=".85"'),
    mascot(200, 236, 0.75),
    text(200, 128, size, dark(colour, 0.6), name, label),
    bites,
    rect(8, 0, 384, 34, light(colour, 0.3), 2),
    rect(8, 566, 384, 34, light(colour, 0.3), 2),
    line('M16 17H384M16 583H384', dark(colour, 0.3), 26, 'stroke-dasharray="2 8" stroke-linecap="butt" opacity=".35"'),
    shine('M46 60Q70 290 44 530M354 70Q336 200 348 320', 14, 0.35),
  ),
})

const biscuits = ({ colour, second, mascot, size, name, label, bites, ink, dice }: SnackLook): Model => ({
  width: 440,
  height: 560,
  art: parts(
    area('M360 20L440 50V530L360 560z', dark(colour, 0.4)),
    area('M0 20L70 0H440L360 20z', light(colour, 0.5)),
    rect(0, 20, 360, 540, slant(light(colour, 0.3), colour)),
    disc(180, 250, 130, second),
    mascot(180, 250, 0.95),
    text(180, 96, size, dark(colour, 0.6), name, label),
    group('translate(-20 16) scale(.98)', bites),
    text(300, 536, 22, ink, `${dice.between(6, 16)}枚入`),
  ),
})

/**
 * The biscuits follow the dark opening, and the front rim comes last so that it hides their lower
 * parts and they seem to sit inside.
 */
const tinOfCookies = ({ colour, second, dough, size, name, dice }: SnackLook): Model => ({
  width: 520,
  height: 420,
  art: parts(
    area('M20 90V390Q260 440 500 390V90z', round(colour)),
    rect(20, 200, 480, 90, second, 0, 'opacity=".8"'),
    oval(260, 90, 240, 50, dark(colour, 0.4)),
    repeat(7, at => oval(90 + at * 56, 74 + (at % 3) * 14, 50, 24, slant(light(dough, 0.4), dough, dark(dough, 0.25)))),
    disc(260, 250, 108, '#fffaf0'),
    text(260, 220, size * 0.62, dark(colour, 0.45), name, 'font-weight="800"'),
    group('translate(260 282) scale(.5)', dice.pick(allMotifs)(colour, dark(second, 0.2))),
    area('M20 90V120Q260 176 500 120V90Q260 146 20 90', light(colour, 0.4)),
  ),
})

/**
 * The outline repeats the placing of the three bags: offsets 0 60, 130 0 and 260 40 with turns of
 * -8, 1 and 10 degrees, and 360 by 540 is the 400 by 600 bag at scale .9. The label group copies
 * the transform of the last, foremost bag. Moving a bag means changing these places together.
 */
const threeBags = ({ colour, second, bag, size, name, dice }: SnackLook): Model => ({
  width: 640,
  height: 620,
  place: 'floor',
  outline: [[0, 60, -8], [130, 0, 1], [260, 40, 10]].map(([x, y, turn]) => leaf(x + 20, y + 20, 360, 540, turn)).join(''),
  art: parts(
    ['#e8616b', colour, second].map((paint, at) => group(
      `translate(${at * 130} ${[60, 0, 40][at]}) rotate(${at * 9 - 8} 180 280) scale(.9)`,
      area(bag, slant(light(paint, 0.35), paint, dark(paint, 0.2)), 'stroke="#0002" stroke-width="5"'),
      rect(8, 0, 384, 34, light(paint, 0.4)),
      rect(8, 566, 384, 34, light(paint, 0.4)),
    )),
    group(
      'translate(260 40) rotate(10 180 280) scale(.9)',
      disc(200, 290, 140, '#fffaf0'),
      text(200, 250, size * 0.8, dark(colour, 0.4), name, 'font-weight="800"'),
      group('translate(200 330) scale(.62)', dice.pick(allMotifs)(colour, '#e8616b')),
    ),
  ),
})

export const snack: Draw = (dice) => {
  const look = snackLook(dice)
  // The model wins over the defaults: crisps and threeBags set the floor as their place, while the
  // box and the tin keep the table.
  return { colour: look.colour, place: 'table', ...dice.turn([crisps, biscuits, tinOfCookies, threeBags])(look) }
}
