/*
 * Draws teapots, bowls and matcha sets as SVG pictures for a table. The teapot and bowl functions
 * roll each choice themselves and assemble a single layered picture, whereas matcha prepares its
 * pieces in a look and lets one of four arrangements place them. Glazes, the clay shading, the
 * steam and the flowering branch are shared between the drawings. Where a choice is a list of
 * functions, the chosen one is called on the spot, so the others neither build anything nor roll
 * the dice.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { matt, round, shine } from '../kit/materials'
import { motifs } from '../kit/motifs'
import { area, ball, disc, down, group, line, oval, parts, rect, repeat, slant, stamped, text } from '../kit/svg'

const glazes = ['#4f6f8f', '#e9e2d4', '#8a5138', '#3c3d44', '#7d9a7f', '#d9a08a', '#b9473f', '#c9b58a']

const clay = (colour: string) => ball(light(colour, 0.45), colour, dark(colour, 0.45))

/**
 * Two wisps climb from their starting points, the left by 132 units and the right by 112. The t
 * commands mirror the previous bend, which gives the S shape without a second control point.
 */
const steam = (x: number, y: number) => line(`M${x} ${y}q-22-34 0-66t0-66M${x + 44} ${y - 10}q-20-30 0-56t0-56`, '#fff', 11, 'opacity=".3"')

/**
 * Drawn around 0,0, so the caller has to move and scale it. One colour serves both parts: darkened
 * for the twig, as given for the blossoms. Each stamp moves before it scales, so the flower
 * positions are in the twig's own units.
 */
const branch = (colour: string) => parts(
  line('M-90 40Q-20 30 10-10T90-50M-30 26L-50-20M30-24L20-70', dark(colour, 0.4), 6),
  stamped(motifs.flower(colour, '#ffd76a'), [[-50, -24], [20, -74], [88, -54], [0, 4], [52, -20]].map(([x, y]) => `translate(${x} ${y}) scale(.26)`)),
)

export const teapot: Draw = (dice) => {
  const colour = dice.turn(glazes)
  const ink = dice.pick([light(colour, 0.7), dark(colour, 0.5), '#d9b35b'])
  // The final call runs the chosen decoration and leaves a plain string, which is empty for an
  // undecorated pot. The branch rolls its blossom colour inside its function, so that roll happens
  // just when the branch is chosen.
  const decor = dice.turn([
    () => group('translate(300 310) scale(.95)', branch(dice.pick(['#f2b8c0', '#fff', '#d8505a']))),
    () => line('M136 330Q300 380 464 330M140 352Q300 402 460 352', ink, 6),
    () => area('M130 240Q300 190 470 240Q480 290 440 282T370 300T300 290T220 308T150 286Q118 290 130 240', ink, 'opacity=".8"'),
    () => repeat(5, at => disc(180 + at * 60, 318 + (at % 2) * 26, 15, 'none', `stroke="${ink}" stroke-width="6"`)),
    () => '',
  ])()
  // The cup is 132 high and starts at y 308, so it stands on 440, the height of the picture. A
  // change to either number has to keep that sum.
  const cup = (x: number) => group(
    `translate(${x} 308)`,
    area('M0 0Q4 112 26 132H94Q116 112 120 0z', round(colour)),
    oval(60, 0, 60, 13, dark(colour, 0.2)),
    oval(60, 3, 50, 9, '#9fae55'),
  )
  const bodyPath = 'M170 210Q300 170 430 210Q520 290 440 410Q430 436 400 436H200Q170 436 160 410Q80 290 170 210z'
  // These are painted before the body so that their ends disappear beneath it. The arched one ends
  // at 180,226 and 420,226, inside the body's outline; shorter ends would leave a gap.
  const handles = [
    () => parts(
      line('M180 226Q170 20 300 20T420 226', '#4a3024', 24),
      line('M180 226Q170 20 300 20T420 226', '#b98a55', 15, 'stroke-dasharray="9 4" stroke-linecap="butt"'),
    ),
    () => line('M450 250Q580 220 570 320T440 380', dark(colour, 0.4), 34) + line('M450 250Q580 220 570 320T440 380', colour, 26),
    () => area('M430 280L590 200Q616 210 606 240L460 350z', round(dark(colour, 0.1))),
  ]
  // Rolled once up front because the width, the foot and the art must agree. With a cup at x 560,
  // its right edge of 680 needs the width of 700.
  const withCup = dice.chance(0.5)
  return {
    width: withCup ? 700 : 610,
    height: 440,
    colour,
    place: 'table',
    foot: [40, withCup ? 690 : 560],
    art: parts(
      group(
        'translate(0 0)',
        area('M150 330Q70 310 40 200Q30 176 10 176L54 160Q80 160 92 200Q110 240 170 240z', matt(colour)),
        dice.turn(handles)(),
        area(bodyPath, clay(colour)),
        decor,
        oval(300, 204, 110, 22, dark(colour, 0.35)),
        area('M196 200Q210 150 300 150T404 200Q300 226 196 200z', clay(light(colour, 0.06))),
        disc(300, 140, 22, clay(colour)),
        shine('M164 270Q180 230 226 220', 13, 0.45),
        shine('M150 310v20', 11, 0.35),
      ),
      withCup ? cup(560) : '',
      dice.chance(0.3) ? steam(20, 150) : '',
    ),
  }
}

/**
 * The wall, its decoration, the rim, the inside, the food and the chopsticks are laid on in that
 * order, each overlapping the one before.
 */
export const bowl: Draw = (dice) => {
  const colour = dice.turn(glazes)
  const inside = dice.pick([light(colour, 0.5), '#f6f1e6', dark(colour, 0.25)])
  const ink = dice.pick([light(colour, 0.75), dark(colour, 0.55), '#3f6fa8'].filter(one => one !== colour))
  // The profiles share a top edge at y 110, where the rim oval later covers the seam. They bottom
  // out at 370, 340 and 380, while the base begins at 340 and is painted first, so no gap opens
  // under the shallowest.
  const side = dice.turn([
    'M20 110Q30 330 220 370H380Q570 330 580 110z',
    'M20 110Q100 300 240 340H360Q500 300 580 110z',
    'M40 110Q30 350 170 380H430Q570 350 560 110z',
  ])
  // In the row of bars, position and length follow the bowl's curve. The first starts at y 190 and
  // is 40 long; the third, with at 2, starts at 190 + 0.95 * 40 = 228 and is 60 - 0.5 * 8 = 56
  // long.
  const decor = dice.turn([
    () => line('M36 168Q300 262 564 168M44 192Q300 286 556 192', ink, 8),
    () => line('M62 190Q300 300 538 190', ink, 17, 'stroke-dasharray="1 27"') + line('M84 232Q300 330 516 232', ink, 5),
    () => area('M20 112Q300 210 580 112Q578 190 540 200T470 226T380 250T300 236T200 256T120 214T50 196Q24 170 20 112', ink, 'opacity=".75"'),
    () => group('translate(300 278) scale(.8)', branch(ink)),
    () => repeat(6, at => line(`M${100 + at * 80} ${190 + Math.sin(at / 5 * Math.PI) * 40}v${60 - Math.abs(at - 2.5) * 8}`, ink, 16)),
    () => '',
  ])()
  // The empty string fills two of the five places. It also decides the steam further down, which
  // is skipped when there is no food.
  const food = dice.pick([
    () => '',
    () => '',
    () => parts(
      oval(300, 118, 230, 54, '#f6f3ea'),
      repeat(9, at => oval(130 + at * 42, 112 + (at % 3) * 10, 18, 9, '#fff')),
      disc(300, 104, 26, '#c9423f'),
    ),
    () => parts(
      oval(300, 118, 234, 54, '#d9a25a'),
      line('M130 116q40-24 80 0t80 0t80 0t80 0M150 134q40-18 80 0t80 0t80 0', '#f7e3a8', 11),
      oval(220, 106, 44, 22, '#fff'),
      oval(222, 104, 20, 12, '#f2a33c'),
      oval(380, 104, 46, 22, '#e8b7a0', 'stroke="#b5705c" stroke-width="5"'),
      disc(300, 130, 7, '#6fa35a'),
      disc(320, 140, 7, '#6fa35a'),
    ),
    () => oval(300, 118, 230, 52, '#93ae4e') + oval(270, 112, 150, 28, '#b3c86c', 'opacity=".7"'),
  ])()
  // The darker strokes lie 3 units lower and are 4 wider, which reads as the underside of the
  // sticks.
  const sticks = dice.chance(0.4)
    ? parts(
        line('M60 76L590 34M66 92L592 56', dark('#a8453f', 0.3), 13),
        line('M60 73L590 31M66 89L592 53', dice.pick(['#b5493f', '#8a5a3c', '#3c3d44']), 9),
      )
    : ''
  // The inside is an oval of 264 by 67 within the rim's 280 by 76, and sits 2 lower, so the rim
  // shows 11 units at the back and 7 at the front.
  return {
    width: 600,
    height: 400,
    colour,
    place: 'table',
    foot: [180, 420],
    art: parts(
      area('M200 340H400L388 400H212z', round(dark(colour, 0.2))),
      area(side, clay(colour)),
      decor,
      oval(300, 110, 280, 76, light(colour, 0.25)),
      oval(300, 112, 264, 67, down(dark(inside, 0.55), inside)),
      food,
      sticks,
      shine('M70 200Q90 270 150 310', 14, 0.3),
      food ? steam(290, 70) : '',
    ),
  }
}

/**
 * Nothing here depends on the dice, so one string serves all pictures. The eleven tines fan out
 * from x 68 to 132 at the top to 28 to 172 at the bottom. Their ends dip to y 274 in the middle,
 * just inside the curved lower edge at 275.
 */
const whisk = parts(
  area('M70 0H130L136 90H64z', round('#e3c58c')),
  area('M64 86H136L180 260Q100 290 20 260z', round('#ead2a0')),
  line(repeat(11, at => `M${68 + at * 6.4} 92L${28 + at * 14.4} ${264 + Math.sin(at / 10 * Math.PI) * 10}`), '#a98650', 3, 'opacity=".7"'),
  line('M66 104H134', '#3c3440', 6),
)

/**
 * Tin and pouch are both built, with the same words and colour, before one is kept; the tin fills
 * two of the three places. Two characters at size 76 need about 152 units of the label's 172,
 * while a single one is set at 96.
 */
function matchaLook(dice: Dice) {
  const colour = dice.turn(['#4f7a4a', '#2f3b36', '#e9e2cf', '#b9473f', '#7d9a5f', '#d9b35b', '#3d5878'])
  const glaze = dice.pick(['#3c3d44', '#8a5138', '#e9e2d4', '#6f8f9a'])
  const ink = inkOn(colour)
  const words = dice.pick(['抹茶', '宇治', '緑茶', '茶', '煎茶'])
  const tin = parts(
    area('M0 60V390Q110 420 220 390V60z', round(colour)),
    oval(110, 60, 110, 20, light(colour, 0.2)),
    area('M-4 56V120Q110 148 224 120V56z', round(dark(colour, 0.15))),
    oval(110, 56, 114, 20, light(colour, 0.3)),
    area('M50 168H170V340H50z', '#f7f1df'),
    text(110, 254, words.length > 1 ? 76 : 96, '#2f4a34', words, 'writing-mode="vertical-rl" font-family="serif" font-weight="700"'),
    rect(132, 306, 26, 26, '#c9423f', 4),
  )
  const pouch = parts(
    area('M10 40H250L262 400H-2z', slant(light(colour, 0.2), colour, dark(colour, 0.25))),
    rect(10, 24, 240, 34, light(colour, 0.2), 3),
    line('M14 76H246', dark(colour), 4, 'stroke-dasharray="8 6"'),
    disc(130, 230, 88, '#f7f1df'),
    text(130, 260, 80, '#2f4a34', words, 'font-family="serif" font-weight="700"'),
    text(130, 370, 28, ink, `${dice.pick([40, 50, 100])}g`),
    area('M20 60L60 390H10z', '#fff', 'opacity=".15"'),
  )
  const cup = parts(
    area('M0 40Q6 190 110 206H190Q294 190 300 40z', clay(glaze)),
    oval(150, 40, 150, 36, light(glaze, 0.2)),
    oval(150, 43, 138, 29, dark(glaze, 0.3)),
    oval(150, 50, 124, 22, slant('#b9cf6a', '#7f9d3f')),
    repeat(5, at => disc(80 + at * 32, 48 + (at % 2) * 8, 5, '#d9e6a0')),
  )
  const pack = dice.turn([tin, pouch, tin])
  return { pack, cup, colour }
}

type MatchaLook = ReturnType<typeof matchaLook>

/**
 * The cup is 206 high, so a shift of 208 puts its base on the picture's height of 414.
 */
const teaAndBowl = ({ pack, cup }: MatchaLook): Model => ({
  width: 620,
  height: 414,
  art: group('translate(40)', pack) + group('translate(300 208)', cup),
})

const teaAndWhisk = ({ pack }: MatchaLook): Model => ({
  width: 520,
  height: 414,
  art: group('translate(20)', pack) + group('translate(310 148)', whisk),
})

/**
 * The pack goes first, since the cup reaches x 300 and must overlap the pack that starts near 260.
 */
const teaCeremony = ({ pack, cup }: MatchaLook): Model => ({
  width: 760,
  height: 414,
  art: group('translate(260 -10) scale(.98)', pack) + group('translate(0 210)', cup) + group('translate(540 146)', whisk),
})

/**
 * Both packs are the same string, so their words and colours match. The one at the back is
 * slightly smaller and painted first.
 */
const twoPacks = ({ pack }: MatchaLook): Model => ({
  width: 500,
  height: 414,
  art: group('translate(250 4) scale(.96)', pack) + group('translate(16 14)', pack),
})

/**
 * The look's colour describes the pack, not the cup, whose glaze is a separate choice.
 */
export const matcha: Draw = (dice) => {
  const look = matchaLook(dice)
  return { colour: look.colour, place: 'table', ...dice.turn([teaAndBowl, teaAndWhisk, teaCeremony, twoPacks])(look) }
}
