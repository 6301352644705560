/*
 * Draws a T-shirt, a jacket, a dress and a kimono, each as a silhouette with details on top. The
 * silhouette goes into `outline` as path data, while `body` gets only a fill, so the two must be
 * thought of together. Things behind the cloth, such as the hanger or the inside of the collar,
 * come before the first `body` call, and prints, seams and creases after it. The jacket alone has
 * a look object, which one of five cut functions turns into details over a common coat shape.
 */
import type { Dice } from '../kit/dice'
import type { Draw } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { fabrics, woven } from '../kit/fabric'
import { creases, matt } from '../kit/materials'
import { allMotifs, motifs } from '../kit/motifs'
import { across, area, body, disc, down, group, line, oval, parts, rect, repeat, stamped, text } from '../kit/svg'

const dyes = ['#f4f1ea', '#2f3542', '#d9695f', '#7fa8c9', '#e8c46a', '#5c7f68', '#c7b8dd', '#b9bcc2', '#274a7a', '#f0c3bd', '#4b3a34']

/**
 * Must be painted before the garment so that the cloth covers the wooden arms. The arms slope from
 * `top` + 42 in the middle to `top` + 78 at the ends, while the hook climbs about 25 above `top`,
 * so with `top` 0 it has negative heights.
 */
const hanger = (middle: number, top: number, half: number) =>
  parts(
    line(`M${middle} ${top + 44}v-22q26-8 22-30q-6-20-26-16q-16 4-16 18`, '#8d8f98', 7),
    line(`M${middle - half} ${top + 78}L${middle} ${top + 42}L${middle + half} ${top + 78}`, '#b98a5c', 16),
  )

const graphic = (dice: Dice, shirt: string) => {
  const ink = inkOn(shirt)
  const second = dice.pick(['#f2a541', '#e8616b', '#58a89b', '#7b8fe0'])
  const motif = dice.pick(allMotifs)
  const words = dice.pick(['SUNDAY', 'のんびり', 'GOOD DAY', '東京散歩', 'OCEAN', 'おやつ'])
  // The layouts are functions and the last pair of brackets runs just the chosen one. Second
  // colour, motif and words are drawn beforehand, so the number of draws is the same for a layout
  // without words.
  return dice.turn([
    () => group('translate(310 290) scale(1.05)', motif(second, ink)),
    () => group('translate(310 262) scale(.8)', motif(ink, second)) + text(310, 400, 42, ink, words, 'font-weight="800"'),
    () => parts(
      rect(360, 210, 84, 92, dark(shirt, 0.08), 8, `stroke="${dark(shirt)}" stroke-width="3"`),
      group('translate(402 250) scale(.24)', motif(second, ink)),
    ),
    () => text(310, 290, 58, ink, words, 'font-weight="800"') + rect(220, 312, 180, 10, second),
    () => rect(190, 190, 240, 240, second, 8) + group('translate(310 310) scale(1.05)', motif('#fff8ec', dark(second, 0.4))),
  ])()
}

export const tshirt: Draw = (dice) => {
  const colour = dice.turn(dyes)
  const hangs = dice.chance(0.6)
  const striped = dice.chance(0.2)
  // One flag decides both the hanger and the place, so a shirt on the floor has no hanger. The
  // dark oval and the small label show through the neck, because the front edge dips from 58 to 93
  // in the middle while the label ends at 82. A striped shirt skips `graphic` and its draws
  // altogether.
  return {
    width: 620,
    height: 640,
    colour,
    place: hangs ? 'wall' : 'floor',
    outline: 'M214 58Q310 128 406 58L476 84Q502 94 518 122L612 272 514 334 474 280V612Q474 626 460 628Q310 642 160 628Q146 626 146 612V280L106 334 8 272 102 122Q118 94 144 84z',
    art: parts(
      hangs ? hanger(310, 0, 130) : '',
      oval(310, 66, 92, 24, dark(colour, 0.35)),
      rect(292, 62, 36, 20, '#fff', 3),
      body(matt(colour)),
      striped ? fabrics.stripes(dice.pick(['#33456b', '#c9564f', '#3f6b58'])) + body(woven, 'opacity=".8"') : graphic(dice, colour),
      line('M214 58Q310 128 406 58', dark(colour, 0.12), 16),
      line('M206 66Q310 150 414 66', dark(colour), 3, 'opacity=".5"'),
      line('M146 280Q140 180 156 96M474 280Q480 180 464 96M20 262l92 58M600 262l-92 58M150 606q160 18 320 0', dark(colour), 3, 'opacity=".45"'),
      creases('M170 330Q210 420 180 560M450 340Q410 440 436 570M160 300Q200 290 230 250M460 300Q430 290 404 250', colour),
    ),
  }
}

/**
 * The common silhouette of the five jackets, mirrored about x 320. The cut functions place hems,
 * cuffs and pockets by fixed numbers that fit it: the hem band of the bomber, 42 wide about 606,
 * ends at 627, just inside the edge at 628. Reshaping the coat means moving those too.
 */
const coat = 'M226 62L124 100Q90 114 80 152L20 516Q16 546 42 552L112 566Q126 566 130 548L162 336V612Q162 628 180 628H460Q478 628 478 612V336L510 548Q514 566 528 566L598 552Q624 546 620 516L560 152Q550 114 516 100L414 62Q320 104 226 62z'

function jacketLook(dice: Dice) {
  const colour = dice.turn(['#4a6a92', '#2d3038', '#a5563f', '#6d7a55', '#d8c7a8', '#7c2f3d', '#9fb4c4', '#e2b24c', '#394b6b'])
  const seam = dark(colour, 0.4)
  const metal = '#d9c38a'
  // The teeth are the gaps in a dashed line of 6 over a dark band of 10, so the dark line must
  // come first.
  const zip = parts(
    line('M320 120V616', dark(colour, 0.55), 10),
    line('M320 120V616', metal, 6, 'stroke-dasharray="3 5" stroke-linecap="butt"'),
    rect(313, 150, 14, 34, metal, 4),
  )
  // Lays a dashed stroke as wide as the band over a darker one. Each dash of 3 in a step of 10
  // becomes a rib across the band, and butt caps keep the ribs from running together.
  const ribs = (d: string, width: number) => parts(
    line(d, dark(colour, 0.28), width, 'stroke-linecap="butt"'),
    line(d, light(colour, 0.15), width, 'stroke-dasharray="3 7" stroke-linecap="butt" opacity=".5"'),
  )
  const collar = 'M226 62Q250 150 318 168L320 112Q270 96 226 62zM414 62Q390 150 322 168L320 112Q370 96 414 62z'
  return { ribs, collar, colour, zip, seam, metal, dice }
}

type JacketLook = ReturnType<typeof jacketLook>

const bomber = ({ ribs, collar, colour, zip, seam }: JacketLook) => parts(
  ribs('M164 606H476', 42),
  ribs('M28 534L122 552M612 534L518 552', 34),
  area(collar, dark(colour, 0.25)),
  zip,
  line('M196 420l34 90M444 420l-34 90', seam, 8),
  rect(98, 210, 44, 56, dark(colour, 0.1), 6, `stroke="${seam}" stroke-width="3" transform="rotate(8 120 240)"`),
)

/**
 * The pockets mirror each other about x 320: the left one spans 190 to 286 and the right one 354
 * to 450. A second pair of values must keep that sum of 640.
 */
const denim = ({ seam, colour, metal, collar }: JacketLook) => parts(
  line('M176 200H464M222 200V600M418 200V600M164 588H476M320 150V620', seam, 4),
  line('M170 206H470M316 170V620', '#e0a860', 3, 'stroke-dasharray="9 6"'),
  [190, 354].map(x => parts(
    rect(x, 208, 96, 104, matt(colour), 6, `stroke="${seam}" stroke-width="3"`),
    area(`M${x} 208h96v26l-48 20-48-20z`, dark(colour, 0.12)),
    disc(x + 48, 240, 6, metal),
  )),
  area(collar, matt(colour), `stroke="${seam}" stroke-width="4"`),
  repeat(6, at => disc(330, 200 + at * 74, 7, metal)),
)

/**
 * Shirt, tie and lapels are stacked in this order, so the lapels trim the shirt to a narrow V. The
 * tie colour is an extra draw that the other cuts do not make.
 */
const blazer = ({ dice, colour, seam }: JacketLook) => parts(
  area('M226 62L262 84 320 300 378 84 414 62 320 100z', '#f7f4ee'),
  area('M312 130L330 130 336 270 320 300 304 270z', dice.pick(['#8e3340', '#2f4d7a', '#3c6b57'])),
  area('M226 62L186 170 222 190 204 214 320 380 320 300 262 84zM414 62L454 170 418 190 436 214 320 380 320 300 378 84z', matt(light(colour, 0.08)), `stroke="${seam}" stroke-width="3"`),
  line('M320 380V624M190 450h84M366 450h84M370 260l50-8', seam, 5),
  disc(334, 400, 9, dark(colour, 0.5)),
  disc(334, 466, 9, dark(colour, 0.5)),
)

/**
 * The inner `parts` joins path data, not art, so that all seams form one line. Sleeve seams move
 * 11 outwards per row to follow the slanting arm, from x 76 at height 200 to x 32 at 464. The pale
 * strokes lie 22 below each seam, where the padding bulges.
 */
const quilted = ({ seam, colour, zip }: JacketLook) => parts(
  line(parts(
    repeat(6, at => `M166 ${210 + at * 76}Q240 ${226 + at * 76} 316 ${210 + at * 76}Q400 ${226 + at * 76} 474 ${210 + at * 76}`),
    repeat(5, at => `M${76 - at * 11} ${200 + at * 66}l84 18M${564 + at * 11} ${200 + at * 66}l-84 18`),
  ), seam, 6, 'opacity=".7"'),
  line(repeat(6, at => `M180 ${232 + at * 76}Q240 ${242 + at * 76} 300 ${232 + at * 76}M340 ${232 + at * 76}Q400 ${242 + at * 76} 460 ${232 + at * 76}`), '#fff', 12, 'opacity=".16"'),
  rect(232, 40, 176, 86, matt(colour), 34, `stroke="${seam}" stroke-width="4"`),
  zip,
)

/**
 * The hood is part of the details, not of the outline, so it is painted over the body and its
 * collar area, and the dark oval then opens it.
 */
const hoodie = ({ colour, seam, ribs }: JacketLook) => parts(
  area('M196 150Q180 30 320 22Q460 30 444 150Q390 190 320 190Q250 190 196 150z', matt(colour), `stroke="${seam}" stroke-width="4"`),
  oval(320, 104, 82, 62, dark(colour, 0.45)),
  line('M282 166v120M358 166v110', '#f4f1ea', 8),
  area('M206 420H434L466 560H174z', dark(colour, 0.1), `stroke="${seam}" stroke-width="4"`),
  ribs('M164 610H476', 34),
  ribs('M28 534L122 552M612 534L518 552', 34),
)

export const jacket: Draw = (dice) => {
  const look = jacketLook(dice)
  const { colour } = look
  return {
    width: 640,
    height: 640,
    colour,
    place: 'wall',
    outline: coat,
    art: parts(
      hanger(320, 4, 140),
      oval(320, 76, 92, 26, dark(colour, 0.5)),
      body(matt(colour)),
      creases('M162 336Q150 240 170 150M478 336Q490 240 470 150M60 420q40 10 70-6M580 420q-40 10-70-6', colour),
      dice.turn([bomber, denim, blazer, quilted, hoodie])(look),
    ),
  }
}

export const dress: Draw = (dice) => {
  const colour = dice.turn(['#e7a6a1', '#34405c', '#f4ead9', '#8fae94', '#b33c4a', '#a9c3df', '#d9a94f', '#2c2a30', '#c4b1da'])
  const print = light(colour, colour === '#f4ead9' ? 0 : 0.6)
  // The two nulls leave two of the five entries without a print.
  const pattern = dice.pick([fabrics.flowers, fabrics.dots, fabrics.check, null, null])
  // Prints are normally a lighter tint of the dress, but on the cream one that would hardly show,
  // so it gets a fixed red.
  const second = colour === '#f4ead9' ? '#c96f5f' : print
  // `bodice` and `sleeves` are path data that join the outline, while `neck` is finished art laid
  // on top. An empty `sleeves` adds nothing to the outline and also switches off the armhole seams
  // further down.
  const cut = dice.turn([
    {
      bodice: 'M172 90L196 66Q240 150 284 66L308 90Q300 190 318 270H162Q180 190 172 90z',
      sleeves: '',
      neck: line('M176 96L196 30M304 96L284 30', colour, 12),
    },
    {
      bodice: 'M150 86L200 64Q240 116 280 64L330 86V270H150z',
      sleeves: 'M150 86Q60 84 58 190Q100 220 150 196zM330 86Q420 84 422 190Q380 220 330 196z',
      neck: '',
    },
    {
      bodice: 'M150 86L196 62Q240 90 284 62L330 86V270H150z',
      sleeves: 'M150 86Q112 96 100 140L44 400 92 412 156 220zM330 86Q368 96 380 140L436 400 388 412 324 220z',
      neck: area('M190 60Q240 96 290 60L306 100Q240 136 174 100z', light(colour, 0.7)),
    },
  ])
  const hem = dice.pick([620, 690, 700])
  // A larger value makes the skirt narrower, since it pulls in both ends of the hem: 10 gives 20
  // to 460, and 60 gives 70 to 410.
  const flare = dice.between(10, 60)
  // The skirt starts at 262 and the bodice ends at 270, so they overlap at the waist, and the belt
  // from 254 to 278 covers the joint. The hem curve sinks 16 below `hem`, so the longest dress
  // ends at 716 of 720.
  return {
    width: 480,
    height: 720,
    colour,
    place: 'wall',
    outline: `${cut.bodice}${cut.sleeves}M160 262H320Q${400 - flare / 2} 440 ${470 - flare} ${hem}Q240 ${hem + 32} ${10 + flare} ${hem}Q${80 + flare / 2} 440 160 262z`,
    art: parts(
      hanger(240, 4, 96),
      body(matt(colour)),
      pattern ? pattern(second) + body(woven, 'opacity=".85"') : '',
      cut.sleeves && line('M150 220Q140 150 152 96M330 220Q340 150 328 96', dark(colour), 3, 'opacity=".4"'),
      cut.neck,
      creases(`M190 280Q170 460 ${110 + flare} ${hem}M240 280V${hem + 10}M290 280Q310 460 ${370 - flare} ${hem}M214 280Q206 420 186 560`, colour),
      line(`M${16 + flare} ${hem - 26}Q240 ${hem + 6} ${464 - flare} ${hem - 26}`, dark(colour), 3, 'opacity=".4"'),
      rect(156, 254, 168, 24, dice.pick([dark(colour, 0.3), second]), 6),
      dice.chance(0.5)
        ? area('M240 266L200 244V290zM240 266L280 244V290zM236 268L216 350 238 340zM244 268L268 346 246 342z', dark(colour, 0.35))
        : repeat(3, at => disc(240, 140 + at * 36, 6, light(colour, 0.8))),
    ),
  }
}

export const kimono: Draw = (dice) => {
  const colour = dice.turn(['#27375e', '#b23a48', '#e9c9c6', '#3f6b5b', '#5b3a63', '#e7dcc3', '#2b2a33', '#7fa7b8'])
  const sash = dice.pick(['#d9b35b', '#c9524f', '#f0e3c8', '#57795f', '#8a5aa0'])
  const petal = dice.pick(['#fbe4e4', '#f5c5cb', '#f2d28a', '#ffffff'])
  const sleeve = dice.pick([380, 420, 460])
  /** Blossoms gather at the ends of the sleeves and at the hem. */
  const scattered = (places: number[][]) => places.map(([x, y], at) => `translate(${x} ${y}) scale(${dice.between(20, 46) / 100}) rotate(${at * 50})`)
  // Sleeve blossoms are placed relative to `sleeve`, so they stay near the lower edge when the
  // sleeves get longer; those on the skirt have fixed places.
  const flowers = parts(
    stamped(motifs.flower(petal, '#e0a33e'), scattered([[140, sleeve - 110], [40, sleeve - 150], [560, sleeve - 120], [670, sleeve - 150], [340, 620], [440, 710], [430, 560]])),
    stamped(motifs.flower(sash, '#fff'), scattered([[60, sleeve - 40], [640, sleeve - 40], [260, 690], [280, 540]])),
  )
  // `flowers` is a finished string, so its eleven size draws happen even when the waves, the one
  // pattern without blossoms, are chosen.
  const pattern = dice.turn([
    flowers,
    fabrics.waves(light(colour, 0.5)) + body(woven, 'opacity=".5"'),
    flowers,
    fabrics.stripes(dark(colour, 0.3)) + body(woven, 'opacity=".5"') + flowers,
  ])
  // The collar and sash follow the pattern so that no blossom lies on them. The sash spans 262 to
  // 370, its cord runs along the middle at 316, and it covers the joint below the collar, which
  // ends at 260.
  return {
    width: 700,
    height: 784,
    colour,
    place: 'wall',
    outline: `M290 50L10 72V${sleeve}H204V250V770Q350 786 496 770V250V${sleeve}H690V72L410 50z`,
    art: parts(
      line('M-20 64H720', '#5b3d2c', 16),
      disc(-20, 64, 12, '#3f2a20'),
      disc(720, 64, 12, '#3f2a20'),
      body(down(colour, colour, dark(colour, 0.2), light(colour, 0.2))),
      pattern,
      line(`M206 250V90M494 250V90M350 370L372 770`, dark(colour, 0.5), 4, 'opacity=".5"'),
      area('M290 46L350 210 410 46 440 50 366 260 330 260 260 50z', dice.pick(['#fffaf0', light(colour, 0.7)])),
      line('M276 48L352 240 L424 48', dark(colour, 0.2), 3),
      rect(200, 262, 300, 108, across(dark(sash, 0.15), light(sash, 0.2), dark(sash, 0.2)), 4),
      line('M200 316H500', dice.pick(['#fff', '#b23a48', '#34496f']), 9),
      disc(350, 316, 14, light(sash, 0.6)),
      creases(`M110 120V${sleeve}M590 120V${sleeve}M270 400V760M430 400V760`, colour),
    ),
  }
}
