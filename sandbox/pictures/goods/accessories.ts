/*
 * Draws sunglasses, hats and sneakers from dice, which choose the colours, the cut and the
 * details. A drawing returns its size, its main colour, where it is placed and its art, whose
 * coordinates are reckoned in that size. Parts are painted in the order in which they are listed,
 * so seams, badges and bands have to follow the surface that they lie on. Hats share one set of
 * choices, from which one of four styles is built.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { fabrics, woven } from '../kit/fabric'
import { allMetals, matt, metals, shine, stitch } from '../kit/materials'
import { allMotifs } from '../kit/motifs'
import { area, disc, down, group, line, mirrored, oval, parts, rect, repeat, stamped } from '../kit/svg'

export const sunglasses: Draw = (dice) => {
  const frame = dice.turn(['#2a282d', '#8a5230', metals.gold, '#e9d8c6', '#b5414a', '#4b6f8f', metals.silver])
  const tint = dice.turn(['#3c3a44', '#6b4a34', '#3f6f86', '#8a5a83', '#4f7350'])
  // Outlines of the left lens. They have to stay left of x 320, the axis about which half is
  // mirrored.
  const lens = dice.turn([
    'M44 96Q50 70 90 68H230Q276 70 280 100Q284 200 220 232Q150 258 92 222Q46 190 44 96z',
    'M60 154a108 100 0 0 1 216 0a108 100 0 0 1-216 0z',
    'M50 92Q160 50 282 84Q290 190 230 236Q160 268 100 220Q50 170 50 92z',
    'M24 62Q150 50 278 96Q280 190 220 222Q140 244 88 196Q50 150 24 62z',
    'M60 80H266L284 150 250 226H96L46 160z',
  ])
  // The width of the rim. Metal frames are thin, and their width below 20 also brings the second,
  // straight bar over the nose.
  const thin = allMetals.includes(frame) ? 10 : 24
  // The lens is drawn twice: first filled, with a dark outline 5 wider than the rim, then as the
  // rim alone. A metal rim of 10 thus covers the middle of a line of 15 and leaves 2.5 of dark
  // edge on either side.
  const half = parts(
    line('M44 100L20 84Q6 120 50 250', dark(frame, 0.25), 14),
    area(lens, down(dark(tint, 0.35), tint, light(tint, 0.55)), `fill-opacity=".93" stroke="${dark(frame, 0.45)}" stroke-width="${thin + 5}"`),
    area(lens, 'none', `stroke="${frame}" stroke-width="${thin}"`),
  )
  // The bridge and the small discs are set by hand for both sides, so they must be kept even about
  // 320: the disc at 36 answers the one at 604.
  return {
    width: 640,
    height: 262,
    colour: frame,
    place: 'table',
    foot: [60, 580],
    art: parts(
      line('M270 110Q320 76 370 110', dark(frame, 0.4), thin + 4),
      line('M270 108Q320 74 370 108', frame, thin * 0.8),
      thin < 20 ? line('M264 78H376', frame, 9) : '',
      mirrored(320, half),
      shine('M96 150L150 92M120 178L194 96M418 150L472 92M442 178L516 96', 13, 0.3),
      shine('M70 78Q110 66 170 66', 4, 0.6),
      disc(36, 92, 5, light(frame, 0.8)),
      disc(604, 92, 5, light(frame, 0.8)),
    ),
  }
}

/**
 * The colours are chosen before the style is, so a look may hold some that its hat doesn't use:
 * straw serves the straw hat alone. The dice go along because the cap still has a motif to choose.
 */
function hatLook(dice: Dice) {
  const colour = dice.turn(['#33506b', '#d8c6a5', '#b8474a', '#2f3036', '#7f9270', '#e7b04d', '#e8e2d8', '#a88fc4'])
  const second = dice.pick(['#2f3342', '#b34a45', '#f2ead9', '#53735f'])
  const straw = dice.pick(['#e6c88f', '#d9b27a', '#f0dfbd'])
  return { colour, dice, second, straw }
}

type HatLook = ReturnType<typeof hatLook>

/**
 * The brim follows the crown and the motif, so that it covers the lower edge of the crown; its own
 * seam comes last.
 */
const cap = ({ colour, dice, second }: HatLook): Model => ({
  width: 560,
  height: 330,
  art: parts(
    area('M60 270Q40 30 270 24Q490 30 480 250Q280 290 60 270z', matt(colour)),
    line('M270 24Q200 110 190 276M270 24Q370 110 380 268', dark(colour, 0.4), 4),
    disc(270, 22, 14, dark(colour)),
    group('translate(286 170) scale(.62)', dice.pick(allMotifs)(dice.pick(['#fff', '#f3c35a']), second)),
    area('M120 262Q300 220 480 246Q580 300 548 326Q400 270 180 318Q100 300 120 262z', matt(dark(colour, 0.12))),
    stitch('M160 290Q350 244 520 300', light(colour, 0.5)),
  ),
})

/**
 * The three seams widen with the brim: each starts 32 further out at both ends and 20 lower, from
 * 110 to 490 for the first and from 46 to 554 for the last.
 */
const bucketHat = ({ colour, second }: HatLook): Model => ({
  width: 600,
  height: 330,
  art: parts(
    area('M160 210L190 40Q300-10 410 40L440 210z', matt(colour)),
    oval(300, 40, 108, 22, light(colour, 0.15)),
    area('M160 190Q300 230 440 190Q540 240 600 300Q440 350 300 330T0 300Q60 240 160 190z', matt(light(colour, 0.05))),
    [0, 1, 2].map(at => stitch(`M${110 - at * 32} ${236 + at * 20}Q300 ${282 + at * 18} ${490 + at * 32} ${236 + at * 20}`, dark(colour, 0.5))),
    rect(380, 120, 48, 28, second, 3),
  ),
})

/**
 * Brim and crown are each drawn twice with the same outline, once shaded and once woven at half
 * opacity, so the shading shows through the weave. The band follows, as it must lie over both.
 * This hat names its own colour, since it isn't made in that of the look.
 */
const strawHat = ({ straw, second }: HatLook): Model => ({
  width: 680,
  height: 300,
  colour: straw,
  art: parts(
    fabrics.check(dark(straw, 0.25)),
    oval(340, 236, 340, 62, matt(straw)),
    oval(340, 236, 340, 62, woven, 'opacity=".5"'),
    area('M180 226Q176 20 340 12T500 226Q340 270 180 226z', matt(straw)),
    area('M180 226Q176 20 340 12T500 226Q340 270 180 226z', woven, 'opacity=".5"'),
    area('M180 176Q340 220 500 176V226Q340 270 180 226z', second),
    area('M460 200l70 60-36 6-14 30-44-80z', dark(second, 0.2)),
  ),
})

/**
 * The bobble comes first, so the cap hides its lower part. The nine ribs start 38 apart at the rim
 * and meet at (210, 96), while the thirteen of the cuff run straight down from x 36 to 384.
 */
const beanie = ({ colour, second }: HatLook): Model => ({
  width: 420,
  height: 440,
  art: parts(
    disc(210, 62, 60, matt(second)),
    line('M170 40l20 10M230 24l-10 20M250 70l-20-4M190 90l6-16', light(second, 0.5), 6),
    area('M30 330Q20 90 210 86T390 330z', matt(colour)),
    line(repeat(9, at => `M${58 + at * 38} 324Q${80 + at * 32} 180 210 96`), dark(colour), 7, 'opacity=".4"'),
    rect(10, 310, 400, 130, matt(light(colour, 0.1)), 36),
    line(repeat(13, at => `M${36 + at * 29} 326v98`), dark(colour), 8, 'opacity=".35"'),
    rect(268, 350, 74, 46, second, 5),
  ),
})

export const hat: Draw = (dice) => {
  const look = hatLook(dice)
  // The style is spread last, so the straw hat's own colour replaces that of the look; the other
  // three give none and keep it.
  return { colour: look.colour, place: 'table', ...dice.turn([cap, bucketHat, strawHat, beanie])(look) }
}

export const sneaker: Draw = (dice) => {
  const colour = dice.turn(['#f3f1ec', '#d8504c', '#2d2f38', '#7fb0d6', '#f0c24b', '#7aa77f', '#e8a5b4', '#34558a'])
  const second = dice.turn(['#33435f', '#f6f4ee', '#e77b4f', '#58a39a', '#e9c64f'])
  const third = dice.pick(['#e8616b', '#f6f4ee', '#3a3c46', '#9d8bd0'])
  // Decides the collar, the heel, the tongue, the number of laces and the height, which must all
  // agree.
  const high = dice.turn([false, false, true])
  // Goes into upper right after its start at the heel, (598, 292), and leads over the opening to
  // the tongue, from where upper runs on to the toe at the left. The high one rises to about y -6,
  // the low one to about 82.
  const collar = high ? 'Q612 110 592 4Q590-8 570-4Q500 14 430-6Q416-8 408 8' : 'Q606 220 592 156Q586 138 562 144Q520 158 478 138Q448 120 430 90Q418 72 396 82'
  const upper = `M598 292${collar}L366 72Q300 152 216 186Q110 206 60 236Q26 256 30 292z`
  // Painted after the upper, whose straight lower edge at y 292 it hides.
  const sole = dice.pick([
    'M22 276Q10 330 50 336H590Q624 332 618 272Q320 300 22 276z',
    'M22 276Q2 340 56 344H600Q640 336 620 250Q540 290 420 284T22 276z',
  ])
  const badge = dice.pick([
    disc(440, 220, 34, second) + disc(440, 220, 18, third),
    line('M340 264L400 200 430 250 490 180', second, 18),
    area('M350 262Q380 170 520 176Q490 260 350 262', second),
    [0, 1, 2, 3].map(at => disc(370 + at * 36, 250 - at * 16, 12, second)).join(''),
  ])
  const lace = dice.pick(['#fff', third])
  // The laces climb by 31 to the right and 25 up: five end at (362, 82), below the low collar's
  // end, and seven go on to (424, 32) on a high shoe.
  const shoe = parts(
    area(upper, matt(colour)),
    area('M30 292Q26 256 60 236Q104 214 156 206Q196 240 186 292z', matt(light(second, 0.1))),
    area(high ? 'M598 292Q612 110 592 4L540 8Q530 200 550 292z' : 'M598 292Q606 220 592 156Q586 138 562 144L536 150Q524 220 544 292z', matt(second)),
    area(high ? 'M408 8L366 72Q300 152 216 186L252 236Q360 200 452 90V0z' : 'M396 82L366 72Q300 152 216 186L252 236Q350 206 446 116z', matt(dark(colour, 0.1))),
    badge,
    line(repeat(high ? 7 : 5, at => `M${238 + at * 31} ${182 - at * 25}l34 34`), lace, 11),
    stitch('M200 290Q212 240 250 238Q360 206 446 104', dark(colour)),
    area(sole, down('#ffffff', '#dcd7cd')),
    line('M34 306Q320 326 610 300', third, 7),
    line('M50 338H592', dark(second, 0.3), 10, 'stroke-dasharray="14 12" stroke-linecap="butt"'),
  )
  // In a pair the other shoe is stamped first, and so lies behind, moved by 76 and scaled to .96;
  // 640 * .96 + 76 is about 690, the wider width below.
  const pair = dice.chance(0.6)
  // The high collar passes above y 0, so that shoe is moved down by 10 and gets 12 more in height.
  return {
    width: pair ? 690 : 640,
    height: high ? 356 : 344,
    colour,
    place: 'table',
    art: group(`translate(0 ${high ? 10 : 0})`, stamped(shoe, pair ? ['translate(76 -36) scale(.96)', ''] : [''])),
  }
}
