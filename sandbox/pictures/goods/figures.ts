/*
 * Draws standing figures and dolls as layered SVG. The figure is composed from independently
 * rolled pieces such as hair, headwear, held object and skirt, which share a body centred on x
 * 210. The doll rolls a common look once and hands it to one of four builders, centred on x 220
 * before any shift. Symmetrical details are written for the left side only and passed to mirrored
 * with that centre, so moving a body means changing its centre in those calls too.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { fabrics, woven } from '../kit/fabric'
import { matt, polished, round, shine, vivid } from '../kit/materials'
import { motifs } from '../kit/motifs'
import { area, ball, disc, down, group, line, mirrored, oval, parts, rect, text } from '../kit/svg'

const skin = '#fde0cf'

/** A drawn face of 170 across about 210 190, as sculpted figures have it. */
const sculptedFace = (iris: string, dice: Dice) =>
  parts(
    area('M126 160Q124 250 210 286Q296 250 294 160Q280 84 210 84T126 160', down(light(skin, 0.3), skin)),
    mirrored(
      210,
      oval(172, 204, 19, 27, dark(iris, 0.5)),
      oval(172, 212, 14, 18, iris),
      disc(178, 194, 7, '#fff'),
      line('M150 190Q170 168 194 186', '#3a2a35', 7),
      oval(152, 240, 15, 8, '#ff9aa2', 'opacity=".6"'),
    ),
    dice.pick([line('M198 250q12 10 24 0', '#b5525c', 5), area('M196 246h28q-4 20-14 20t-14-20', '#b5525c')]),
  )

export const figure: Draw = (dice) => {
  const hair = dice.turn(['#f3c766', '#6d4a3b', '#8fc7e0', '#f0a3bd', '#3a3548', '#b9a4e4', '#d9604f', '#dfe3ea'])
  const dress = dice.turn(vivid)
  const trim = dice.pick(['#fff', '#ffd76a', light(dress, 0.6)])
  const iris = dice.pick(['#4f9ed0', '#b5607a', '#5fa06f', '#9068c8'])
  const paint = matt(hair)
  // The choices reuse paint, as do the fringe and the cat ears further down, so the hair keeps one
  // colour from back to front.
  const back = dice.turn([
    area('M110 150Q60 400 110 470Q160 440 170 300H250Q260 440 310 470Q360 400 310 150z', paint),
    parts(
      area('M110 120Q10 130 20 400Q80 380 130 200zM310 120Q410 130 400 400Q340 380 290 200z', paint),
      disc(108, 136, 18, trim),
      disc(312, 136, 18, trim),
    ),
    area('M104 150Q84 290 130 306H290Q336 290 316 150z', paint),
    area('M280 70Q420 60 390 330Q380 400 330 420Q370 200 270 140z', paint) + disc(290, 86, 18, trim),
  ])
  // The empty string stands for a bare head. The tall hat's tip lies at y -40, above the top of
  // the frame, so clipping the art to its own box would cut it off.
  const headwear = dice.pick([
    mirrored(210, area('M124 110L112 24 186 72z', paint), area('M132 92L126 48 164 74z', '#f7a8b4')),
    area('M210 66L150 30Q136 66 150 96zM210 66L270 30Q284 66 270 96z', dress) + disc(210, 66, 14, dark(dress)),
    area('M160 74L150 14 186 44 210 4 234 44 270 14 260 74z', '#f0c552', 'stroke="#b98a2f" stroke-width="3"'),
    parts(
      area('M84 92Q210 40 336 92L330 70 250 60 230-40Q180-20 170 60L92 74z', matt(dark(dress, 0.3))),
      line('M166 62Q210 48 254 62', trim, 10),
    ),
    '',
  ])
  // These pieces stand near x 330, where the right arm ends at 322, 352. The moon replaces a white
  // trim with gold because its second colour is already white.
  const held = dice.pick([
    parts(
      line('M330 200V470', '#b98a5c', 11),
      group('translate(330 180) scale(.42)', motifs.moon(trim === '#fff' ? '#ffd76a' : trim, '#fff')),
    ),
    parts(
      area('M322 360L316 150 330 110 344 150 338 360z', polished('#c9d3dd')),
      rect(296, 356, 68, 14, '#d8b35a', 5),
      line('M330 370V410', '#6d4a3b', 14),
    ),
    line('M330 400Q326 300 330 250', '#6d8f5f', 8) + group('translate(330 236) scale(.5)', motifs.flower('#f2a7b8', '#ffd76a')),
    disc(334, 330, 26, ball('#fff', trim, dress)) + disc(334, 330, 40, trim, 'opacity=".3"'),
  ])
  // The sock is stroked 34 wide over a leg of 32, so it covers the skin with 1 to spare on both
  // sides.
  const legs = mirrored(
    210,
    line('M186 440L180 540', skin, 32),
    line('M182 500L180 548', dice.pick(['#fff', '#3a3548', dress]), 34),
    area('M160 548H198V580H148Q146 560 160 548', dark(dress, 0.3)),
  )
  const skirt = dice.pick([
    'M170 350L104 452Q130 476 158 456Q184 480 210 458Q236 480 262 456Q290 476 316 452L250 350z',
    'M172 350L140 456Q210 478 280 456L248 350z',
    'M170 350L90 500Q210 536 330 500L250 350z',
  ])
  const stand = dice.pick([dress, '#e9edf2', '#3a3a46'])
  // The layers run from back to front: stand, back hair, legs, held object, arms, clothes, face,
  // fringe, headwear. Drawing the arms after the held object puts the hand in front of it. The
  // bodice reaches down to y 360 and the skirt starts at 350, so the bodice must follow the skirt
  // to hide the trim along the waist. The stand's side ends in half an ellipse with the radii of
  // its top, 154 and 28, and its lowest point is 612 + 28 = 640, the full height.
  return {
    width: 420,
    height: 640,
    colour: dress,
    place: 'table',
    foot: [60, 360],
    art: parts(
      area('M56 590V612A154 28 0 0 0 364 612V590z', round(stand)),
      oval(210, 590, 154, 28, light(stand, 0.35)),
      oval(210, 590, 126, 20, 'none', `stroke="${light(stand, 0.7)}" stroke-width="3"`),
      back,
      legs,
      held,
      line('M176 312L112 372', skin, 25),
      line('M244 312L322 352', skin, 25),
      line('M178 310L146 340M242 310L282 332', matt(dress), 40),
      area(skirt, matt(dress), `stroke="${trim}" stroke-width="7"`),
      area('M170 292Q210 276 250 292L254 360H166z', matt(light(dress, 0.08))),
      area('M180 288L210 330 240 288 250 296 210 352 170 296z', trim),
      disc(210, 336, 10, dark(dress)),
      sculptedFace(iris, dice),
      area('M112 196Q92 60 210 56T308 196Q296 160 276 132Q270 160 250 172Q250 140 232 122Q216 160 182 174Q190 150 184 136Q150 150 144 184Q128 170 128 150Q116 170 112 196z', paint),
      shine('M146 112Q176 84 214 86', 12, 0.45),
      headwear,
    ),
  }
}

const painted = (x: number, y: number, size: number, main: string) => group(
  `translate(${x} ${y}) scale(${size})`,
  motifs.flower(main, '#f2c14e'),
)

function dollLook(dice: Dice) {
  const colour = dice.turn(['#c8434a', '#3d5f8f', '#e3a63c', '#5a8a6b', '#8a5a9e', '#e0868f'])
  const second = dice.pick(['#f6efe0', '#ffd98a', '#f3b9c0'])
  const hair = dice.pick(['#2b2529', '#2b2529', '#5b3a2c'])
  const wood = '#f0d2a6'
  // The argument is the height of the eyes, and the rest hangs from it: 166 puts the cheeks at 194
  // and the mouth at 200. The x positions are fixed, so it suits only a head centred on 220.
  const calmFace = (y: number) => parts(
    mirrored(220, line(`M162 ${y}q16-13 32 0`, '#2b2529', 6), disc(154, y + 28, 13, '#ef8d8d', 'opacity=".5"')),
    area(`M212 ${y + 34}q8-8 16 0q-8 10-16 0`, '#c8434a'),
  )
  return { colour, second, wood, hair, calmFace, dice }
}

type DollLook = ReturnType<typeof dollLook>

/**
 * The head spans y 22 to 278 and the body starts at 250, so the head is drawn later to cover the
 * neckline. The face goes last, over the hair.
 */
const kokeshi = ({ colour, second, wood, hair, calmFace }: DollLook): Model => ({
  width: 440,
  height: 620,
  foot: [130, 310],
  art: parts(
    area('M150 250Q110 420 124 600Q220 632 316 600Q330 420 290 250z', round(colour)),
    line('M134 340Q220 362 306 340M122 560Q220 586 318 560', second, 12),
    painted(220, 450, 0.7, second),
    painted(166, 400, 0.34, second),
    painted(276, 510, 0.34, second),
    area('M184 262L220 330 256 262 284 268 220 380 156 268z', second),
    disc(220, 150, 128, ball('#fff3df', wood, dark(wood, 0.2))),
    area('M92 160Q84 16 220 18T348 160Q330 90 290 84Q220 100 150 84Q110 90 92 160z', matt(hair)),
    area('M92 150Q90 210 110 236L118 130zM348 150Q350 210 330 236L322 130z', hair),
    shine('M140 62Q176 40 220 40', 10, 0.3),
    painted(306, 70, 0.36, colour),
    calmFace(166),
  ),
})

/**
 * The eye whites are mirrored but the pupils are not, because they can differ: the left one is
 * drawn without a roll, the right one with a chance of 0.4. Its x of 282 is 158 reflected about
 * 220.
 */
const daruma = ({ colour, dice }: DollLook): Model => ({
  width: 440,
  height: 480,
  foot: [70, 370],
  art: parts(
    area('M220 8Q430 10 424 270Q410 476 220 476T16 270Q10 10 220 8z', ball(light(colour, 0.35), colour, dark(colour, 0.4))),
    area('M220 90Q350 60 362 180Q356 270 220 276T78 180Q90 60 220 90z', '#fff6e6'),
    mirrored(
      220,
      line('M110 134Q150 92 200 130', '#2b2529', 18),
      disc(158, 180, 32, '#fff', 'stroke="#2b2529" stroke-width="6"'),
      line('M96 220Q110 250 150 250', '#2b2529', 9),
    ),
    disc(158, 180, 17, '#2b2529'),
    dice.chance(0.4) ? disc(282, 180, 17, '#2b2529') : '',
    line('M200 240q20-16 40 0', '#c8434a', 8),
    text(220, 402, 92, '#f2c14e', dice.pick(['福', '寿', '夢', '勝']), 'font-weight="700" font-family="serif"'),
    line('M70 320Q96 420 160 450M370 320Q344 420 280 450', '#f2c14e', 10),
    shine('M96 90Q140 40 200 34', 16, 0.35),
  ),
})

/** A robe over the ones before it, each a little smaller. */
const robe = (at: number, colour: string) => {
  // Both sides move inwards as the index grows, keeping the centre at 220. Index 0 has a hem from
  // -56 to 496, index 4 one from 72 to 368, so 32 of the robe beneath shows at either side of the
  // hem with each step.
  const [inner, outer, y] = [at * 6, at * 24, 210 + at * 8]
  return area(`M${170 + inner} ${y}Q${outer - 40} ${330 + at * 10} ${at * 32 - 56} 510H${496 - at * 32}Q${480 - outer} ${330 + at * 10} ${270 - inner} ${y}z`, matt(colour))
}

/**
 * The robes must be painted in index order, widest first, or the wide ones would cover the rest.
 * The shift of 60 brings the widest hem to 4 and 556, inside the 560 frame, and the centre to 280.
 */
const courtLady = ({ colour, second, hair }: DollLook): Model => ({
  width: 560,
  height: 520,
  foot: [20, 540],
  art: group(
    'translate(60)',
    [colour, second, light(colour, 0.4), '#fff', dark(colour, 0.2)].map((layer, at) => robe(at, layer)),
    line('M186 226L220 290 254 226', '#fff', 14),
    painted(150, 440, 0.44, '#fff'),
    painted(296, 450, 0.44, '#fff'),
    painted(222, 400, 0.36, second),
    area('M220 350L150 310Q220 270 290 310z', '#f2c14e'),
    line('M220 346L180 308M220 346V296M220 346L260 308', '#b98a2f', 3),
    area('M120 130Q60 260 150 260H290Q380 260 320 130z', hair),
    disc(220, 140, 86, '#fff4ea'),
    area('M130 150Q120 40 220 40T310 150Q290 90 220 84T130 150z', hair),
    mirrored(
      220,
      line('M176 146q12-9 24 0', '#2b2529', 5),
      disc(170, 168, 10, '#ef8d8d', 'opacity=".5"'),
    ),
    disc(220, 180, 6, '#c8434a'),
    area('M180 46L190 4 206 30 220-10 234 30 250 4 260 46z', '#f0c552'),
  ),
})

/**
 * The dress path appears twice, plain colour below and woven on top, and the two copies must stay
 * equal. The darkest hair is swapped for a reddish brown in both the plaits and the cap of hair,
 * so that test must change in both places. Limbs come before the dress, which hides their upper
 * ends.
 */
const ragDoll = ({ colour, second, hair }: DollLook): Model => ({
  width: 440,
  height: 620,
  foot: [120, 320],
  art: parts(
    fabrics.flowers(light(colour, 0.6)),
    mirrored(
      220,
      line('M180 500V580', '#f7dcc4', 44),
      line('M180 560V584', dark(colour, 0.3), 46),
      line('M170 310L88 400', '#f7dcc4', 38),
      line('M168 308L116 366', second, 50),
    ),
    area('M168 276H272L350 510Q220 550 90 510z', matt(colour)),
    area('M168 276H272L350 510Q220 550 90 510z', woven),
    line('M96 500Q220 538 344 500', second, 12),
    mirrored(
      220,
      line('M106 130Q60 220 84 330', dark(hair === '#2b2529' ? '#b5643c' : hair, 0.1), 40, 'stroke-dasharray="1 30"'),
      disc(84, 346, 14, colour),
    ),
    disc(220, 160, 112, '#f9e2cd'),
    area('M106 170Q90 36 220 36T334 170Q300 90 220 100T106 170z', matt(hair === '#2b2529' ? '#b5643c' : hair)),
    line('M150 70Q140 100 124 130M190 50Q180 80 170 100M250 50Q260 80 270 100M290 70Q300 100 316 130', '#0002', 5),
    mirrored(220, disc(178, 170, 13, '#3a2a2a'), disc(150, 204, 15, '#f59a9a', 'opacity=".6"')),
    line('M196 212q24 20 48 0', '#b5525c', 5),
    area('M220 284L172 262V312zM220 284L268 262V312z', second),
  ),
})

/**
 * The look is rolled before the builder is chosen, and the model's own fields are spread in last.
 */
export const doll: Draw = (dice) => {
  const look = dollLook(dice)
  return { colour: look.colour, place: 'table', ...dice.turn([kokeshi, daruma, courtLady, ragDoll])(look) }
}
