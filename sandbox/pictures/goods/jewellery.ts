/*
 * Draws watches and rings as SVG fragments. For both, a look function first rolls the colours and
 * builds the shared pieces, then one of several models arranges them. The watch models return bare
 * art laid over a common strap, so watch itself supplies the size and outline; the ring models
 * return whole pictures that are spread over a few defaults.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { allMetals, leathers, matt, metals, polished, stitch } from '../kit/materials'
import { across, area, ball, body, disc, down, group, inset, line, oval, parts, rect, repeat, slant, text } from '../kit/svg'

/** The hours about 150 260, from one radius to another. */
const marks = (from: number, to: number) => repeat(12, (at) => {
  // Sine gives x and minus cosine gives y, so mark 0 points to twelve and the rest run clockwise,
  // 30 degrees apart. For marks(88, 104), mark 3 has sine 1 and cosine 0 and runs from 238 260 to
  // 254 260.
  const [sin, cos] = [Math.sin, Math.cos].map(wave => wave(at * Math.PI / 6))
  return `M${150 + sin * from} ${260 - cos * from}L${150 + sin * to} ${260 - cos * to}`
})

/**
 * Two half circles of radius 140, because an SVG arc that ends where it began draws nothing.
 */
const roundCase = 'M10 260a140 140 0 0 1 280 0a140 140 0 0 1-280 0'
const squareCase = 'M70 120H230L274 164V356L230 400H70L26 356V164z'

/**
 * Rolls everything the models share. The dice go along in the result because diver and
 * digitalWatch take further numbers from them.
 */
function watchLook(dice: Dice) {
  const metal = dice.turn(allMetals)
  const face = dice.turn(['#f6f3ec', '#1f2f4f', '#24242a', '#2f5c4c', '#f3d9cf', '#7d2c3a', '#cfe0e6'])
  const ink = inkOn(face)
  const band = dice.turn(leathers)
  const links = dice.chance(0.4)
  // Yields a pair of joints mirrored about y 260: the two heights add up to 520. Joint 0 lies at
  // 16 and 504 from x 98 to 202; joint 8 lies at 144 and 376 from 86.8 to 213.2, widening with the
  // strap towards the case.
  const link = (at: number) => [16 + at * 16, 504 - at * 16].map(y => `M${98 - at * 1.4} ${y}H${202 + at * 1.4}`).join('')
  const wrist = links
    ? parts(
        body(across(dark(metal), light(metal, 0.6), metal, light(metal, 0.5), dark(metal))),
        line(`M124 6V514M176 6V514${repeat(9, link)}`, dark(metal, 0.6), 3, 'opacity=".5"'),
      )
    : parts(
        body(matt(band)),
        stitch('M96 140L106 30M204 140L194 30M96 380L106 490M204 380L194 490'),
        disc(150, 430, 6, '#0006'),
        disc(150, 460, 6, '#0006'),
        disc(150, 490, 6, '#0006'),
      )
  // The hands meet at 150 260, the centre the round dials share. The thick one is about 57 long
  // and the thinner about 89, close to ten past ten. The red pointer passes some 6 units beside
  // the centre, so the dot of radius 8 comes last to cover the crossing.
  const hands = parts(
    line('M150 260L104 226', ink, 11),
    line('M150 260L196 184', ink, 8),
    line('M138 290L162 172', '#e2574c', 3),
    disc(150, 260, 8, '#e2574c'),
  )
  const bezel = dice.pick(['#24242a', '#1f3f6b', '#2f5c4c'])
  return { metal, face, ink, hands, bezel, dice, band, links, wrist }
}

type WatchLook = ReturnType<typeof watchLook>

const dressWatch = ({ metal, face, ink, hands }: WatchLook) => parts(
  disc(150, 260, 138, polished(metal)),
  disc(150, 260, 118, dark(metal, 0.4)),
  disc(150, 260, 114, slant(light(face, 0.15), face, dark(face, 0.2))),
  line(marks(88, 104), ink, 6),
  hands,
)

/**
 * The second set of marks is one unit long and 13 thick, so stroke width and caps give them their
 * shape, not their length. The date window is painted after them because it lies over the mark at
 * three o'clock, and a number from 1 to 28 is a day that any month has.
 */
const diver = ({ metal, bezel, face, ink, dice, hands }: WatchLook) => parts(
  disc(150, 260, 142, polished(metal)),
  disc(150, 260, 134, bezel),
  line(marks(116, 128), '#fff', 5),
  area('M150 128l10 16h-20z', '#fff'),
  disc(150, 260, 106, slant(light(face, 0.15), face)),
  line(marks(84, 85), ink, 13),
  rect(204, 248, 34, 24, '#fff', 3),
  text(221, 267, 20, '#222', dice.between(1, 28)),
  hands,
)

/**
 * The dashed circle makes the minute ticks: radius 109 gives a circumference of about 685, and a
 * dash of 2 plus a gap of 9.4 fits into that 60 times. Changing the radius means changing the gap
 * too. The lowest small dial reaches 85 from the centre, clear of the marks, which begin at 94.
 */
const chronograph = ({ metal, face, ink, hands }: WatchLook) => parts(
  rect(284, 190, 22, 24, metal, 4),
  rect(284, 306, 22, 24, metal, 4),
  disc(150, 260, 140, polished(metal)),
  disc(150, 260, 120, slant(light(face, 0.15), face)),
  disc(150, 260, 109, 'none', `stroke="${ink}" stroke-width="6" stroke-dasharray="2 9.4" stroke-linecap="butt"`),
  line(marks(94, 112), ink, 5),
  [[104, 260], [196, 260], [150, 314]].map(([x, y]) => parts(
    disc(x, y, 31, dark(face, 0.12), `stroke="${ink}" stroke-opacity=".5" stroke-width="3"`),
    line(`M${x} ${y}l14-14`, ink, 4),
  )),
  hands,
)

const squareWatch = ({ metal, face, ink, hands }: WatchLook) => parts(
  rect(26, 120, 248, 280, polished(metal), 54),
  rect(48, 142, 204, 236, slant(light(face, 0.15), face), 38),
  line('M150 158v22M150 340v22M64 260h22M214 260h22', ink, 8),
  hands,
)

/**
 * Hours and minutes both start at 10, so they have two digits without padding. textLength holds
 * the time to 176 units, inside the screen's 192.
 */
const digitalWatch = ({ band, dice }: WatchLook) => parts(
  rect(14, 112, 272, 296, matt(band), 46),
  rect(38, 150, 224, 190, '#1f2126', 20),
  rect(54, 168, 192, 150, slant('#cbd6c0', '#aebca2'), 8),
  text(150, 266, 74, '#2a3027', `${dice.between(10, 23)}:${dice.between(10, 59)}`, 'font-family="monospace" font-weight="700" textLength="176"'),
  text(150, 302, 24, '#2a3027', 'SU 12-24', 'font-family="monospace"'),
  text(150, 382, 22, inkOn(band), 'WATER 10 BAR', 'opacity=".8"'),
)

export const watch: Draw = (dice) => {
  const look = watchLook(dice)
  const model = dice.turn([dressWatch, diver, chronograph, squareWatch, digitalWatch])
  // The case outline follows from which function was picked, so a new angular model has to be
  // named here as well, or it gets the round rim.
  const rim = model === squareWatch || model === digitalWatch ? squareCase : roundCase
  // The strap goes down first, then the crown, the chosen model over both, and the pale gloss
  // last.
  return {
    width: 300,
    height: 520,
    colour: look.links ? look.metal : look.band,
    place: 'floor',
    outline: `M82 150L94 24Q96 0 150 0T206 24L218 150V370L206 496Q204 520 150 520T94 496L82 370z${rim}`,
    art: parts(
      look.wrist,
      rect(284, 244, 24, 32, polished(look.metal), 6),
      model(look),
      area('M64 200Q90 150 150 146L90 300Q54 260 64 200', '#fff', 'opacity=".16"'),
    ),
  }
}

function ringLook(dice: Dice) {
  const metal = dice.turn([metals.gold, metals.silver, metals.rose])
  const gem = dice.turn(['#e9f3fa', '#3f74c4', '#d2405a', '#3fa37c', '#b98be0', '#f6c96b', '#f5efe6'])
  const velvet = dice.turn(['#33415f', '#7c2b3a', '#e9dccb', '#2f5248', '#d9a7a9'])
  // The cuts are drawn about 0 0, as are the claws and the stone, so a model can place and scale
  // them together with one group.
  const cuts = [
    'M-62-10L-40-46H40L62-10 0 66z',
    'M-58-20Q0-70 58-20Q70 20 0 62Q-70 20-58-20z',
    'M-50-44H50L62-28V30L46 46H-46L-62 30V-28z',
    'M0 62C-84 0-60-62 0-30C60-62 84 0 0 62z',
  ]
  const cut = dice.turn(cuts)
  // This gem colour doubles as a switch: it gives a plain ball in place of a faceted cut. The test
  // compares the exact string, so the list above and this line must change together.
  const stone = gem === '#f5efe6'
    ? disc(0, 0, 52, ball('#fff', '#f5efe6', '#c9bcae'))
    : parts(
        area(cut, slant(light(gem, 0.8), gem, light(gem, 0.5), dark(gem, 0.35)), `stroke="${light(gem, 0.6)}" stroke-width="3"`),
        line('M-62-10H62M-40-46L-22-10 0 62 22-10 40-46M-22-10L0-44 22-10', '#fff', 3, 'opacity=".55"'),
        area('M-40-40L-20-10-6-40z', '#fff', 'opacity=".7"'),
      )
  // Three strokes along one path: the dark one is 34 wide and the metal 28, leaving an edge of 3
  // on either side, and a thin highlight is shifted up and to the left.
  const band = (d: string) => parts(
    line(d, dark(metal, 0.45), 34),
    line(d, metal, 28),
    line(d, light(metal, 0.75), 7, 'transform="translate(-5 -4)"'),
  )
  const claws = line('M-52 40L-44-6M52 40L44-6M0 66V40', light(metal, 0.3), 9)
  // The side stones are mirrored about x 220 (124 and 316, 92 and 348), which suits the 440 wide
  // solitaire; boxedRing leaves them out.
  const sides = dice.chance(0.5)
    ? [[124, 144, 16], [316, 144, 16], [92, 180, 12], [348, 180, 12]].map(([x, y, radius]) => disc(x, y, radius, polished(light(gem, 0.4)), `stroke="${metal}" stroke-width="4"`))
    : []
  return { metal, band, sides, claws, stone, velvet }
}

type RingLook = ReturnType<typeof ringLook>

/**
 * The band's arc stops 0.1 short of its start, since identical end points would make the arc
 * vanish. The claws come before the stone so that the stone covers their inner ends.
 */
const solitaire = ({ band, sides, claws, stone }: RingLook): Model => ({
  width: 440,
  height: 460,
  foot: [130, 310],
  art: parts(band('M220 132A158 158 0 1 0 220.1 132z'), sides, group('translate(220 84) scale(1.25)', claws, stone)),
})

/**
 * Painted from back to front: lid, lining, cushion, slot, ring, front panel. The band is a circle
 * about 260 300, and the frame given to inset ends at 302, so the upper half stands in the slot at
 * 300.
 */
const boxedRing = ({ velvet, band, claws, stone }: RingLook): Model => ({
  width: 520,
  height: 500,
  colour: velvet,
  art: parts(
    area('M60 250L30 30Q28 0 60 0H460Q492 0 490 30L460 250z', matt(dark(velvet, 0.15))),
    area('M90 236L66 50Q66 34 82 34H438Q454 34 454 50L430 236z', down('#fffdf8', '#e6ddd0')),
    text(260, 100, 24, '#b29a78', 'for you', 'font-family="serif" font-style="italic"'),
    rect(30, 250, 460, 250, matt(velvet), 24),
    area('M50 250H470L450 330H70z', down(dark(velvet, 0.5), light(velvet, 0.2))),
    oval(260, 300, 130, 12, '#0006'),
    inset('0 0 520 302', band('M260 190A110 110 0 1 0 260.1 190z')),
    group('translate(260 170)', claws, stone),
    area('M50 324H470V470H50z', matt(light(velvet, 0.1))),
  ),
})

export const ring: Draw = (dice) => {
  const look = ringLook(dice)
  // The model is spread last, so its own fields win: boxedRing replaces the metal colour with its
  // velvet, while solitaire keeps the metal.
  return { colour: look.metal, place: 'table', ...dice.turn([solitaire, boxedRing])(look) }
}
