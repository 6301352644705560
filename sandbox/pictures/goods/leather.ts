/*
 * Draws handbags, wallets and backpacks from a rolled look and one of several models. A look
 * carries colours together with small drawing functions, such as a handle or a zip, which close
 * over those colours so the models pass little more than a path. Handbag and wallet models return
 * their own size and outline, which are spread over defaults; backpack models return art alone for
 * the front of one common shape. Order matters throughout, as later pieces are painted over
 * earlier ones.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { allMetals, creases, leathers, matt, polished, shine, stitch, stud } from '../kit/materials'
import { area, body, disc, down, line, oval, parts, rect, repeat, text } from '../kit/svg'

function handbagLook(dice: Dice) {
  const colour = dice.turn(leathers)
  const metal = dice.pick(allMetals)
  // Lays three strokes on one path for a rounded look. At the default width of 20 they are 24, 20
  // and 5 wide; drawstringBag passes 14 and gets 18, 14 and 3.5.
  const handle = (d: string, width = 20) => parts(
    line(d, dark(colour, 0.45), width + 4),
    line(d, colour, width),
    line(d, light(colour, 0.35), width * 0.25, 'opacity=".7"'),
  )
  const second = dice.pick([dark(colour, 0.3), light(colour, 0.35)])
  // Placed by fixed coordinates around x 142, from y 250 to 384, and not adapted to the model. A
  // new bag therefore needs its front to cover that area. The value has to be a string, because
  // handbag joins it to the art with a plus.
  const charm = dice.chance(0.4)
    ? parts(
        line('M150 250Q130 290 142 330', metal, 5),
        area('M142 326C100 290 84 330 142 384C200 330 184 290 142 326', dice.pick(['#e8616b', '#f2c14e', '#7fb7d4']), 'opacity=".95"'),
      )
    : ''
  return { handle, colour, second, metal, charm }
}

type HandbagLook = ReturnType<typeof handbagLook>

/**
 * The handle comes before the body, so its ends at y 230 vanish behind the bag, whose top is at
 * 210. The patches are 40 wide from 150 and 370, which centres them on the handle's ends at 170
 * and 390, and the studs use the same two positions.
 */
const tote = ({ handle, colour, second, metal }: HandbagLook): Model => ({
  width: 560,
  height: 540,
  outline: 'M60 210H500L540 500Q544 540 500 540H60Q16 540 20 500z',
  art: parts(
    handle('M170 230V130Q170 20 280 20T390 130V230'),
    body(matt(colour)),
    stitch('M74 226H486L522 500Q524 522 498 522H62Q36 522 38 500z'),
    rect(150, 206, 40, 70, second, 8),
    rect(370, 206, 40, 70, second, 8),
    stud(170, 254, 9, metal),
    stud(390, 254, 9, metal),
    rect(234, 330, 92, 54, light(colour, 0.15), 6, `stroke="${dark(colour)}" stroke-width="3"`),
    text(280, 366, 24, dark(colour, 0.5), 'atelier', 'font-family="serif"'),
  ),
})

/**
 * The strap is a chain: wide metal dashes with a thin dark line through them. The flap is painted
 * over a darker body and its lower edge reaches 376, so the clasp, from 340 to 398, sits across
 * that edge. The creases begin below it, at 400.
 */
const satchel = ({ metal, colour }: HandbagLook): Model => ({
  width: 560,
  height: 500,
  outline: 'M30 200Q30 160 70 160H490Q530 160 530 200V460Q530 500 490 500H70Q30 500 30 460z',
  art: parts(
    line('M60 180Q110-10 280 14T500 180', metal, 12, 'stroke-dasharray="10 13"'),
    line('M60 180Q110-10 280 14T500 180', dark(metal), 4),
    body(matt(dark(colour, 0.12))),
    area('M30 196Q30 160 70 160H490Q530 160 530 196V320Q500 376 420 376H140Q60 376 30 320z', matt(colour)),
    stitch('M44 318Q70 360 144 360H416Q490 360 516 318'),
    creases('M120 400V490M440 400V490', colour),
    rect(240, 340, 80, 58, polished(metal), 10),
    rect(262, 356, 36, 26, dark(metal, 0.4), 6),
  ),
})

/**
 * The zip is a dark stroke with metal dashes of 3 and gaps of 4 on top. Butt caps are needed:
 * round ones would add half the stroke width, 3, at both ends of a dash and close the gaps. The
 * corner patches mirror each other about x 280.
 */
const holdall = ({ handle, colour, metal, second }: HandbagLook): Model => ({
  width: 560,
  height: 500,
  outline: 'M90 210Q280 120 470 210Q540 260 540 440Q540 500 480 500H80Q20 500 20 440Q20 260 90 210z',
  art: parts(
    handle('M180 210Q176 40 280 40T380 210'),
    body(matt(colour)),
    line('M84 240Q280 150 476 240', dark(colour, 0.4), 14),
    line('M84 240Q280 150 476 240', metal, 6, 'stroke-dasharray="3 4" stroke-linecap="butt"'),
    rect(462, 226, 18, 44, polished(metal), 6),
    area('M20 430Q110 400 120 500H80Q20 500 20 440zM540 430Q450 400 440 500H480Q540 500 540 440z', second),
    stitch('M24 422Q118 396 134 498M536 422Q442 396 426 498'),
    creases('M200 250Q180 380 196 490M360 250Q384 380 366 490', colour),
  ),
})

/**
 * The dark oval is the mouth of the bag. It spans y 188 to 256 and is painted before the body,
 * which starts at 220, so the back rim alone stays in view. The discs come after the cords and cap
 * their ends.
 */
const drawstringBag = ({ handle, colour, second }: HandbagLook): Model => ({
  width: 560,
  height: 560,
  outline: 'M110 220H450L480 500Q484 556 420 556H140Q76 556 80 500z',
  art: parts(
    handle('M120 240Q90 10 280 10T440 240', 14),
    oval(280, 222, 170, 34, dark(colour, 0.5)),
    body(matt(colour)),
    creases('M170 240Q150 380 168 540M230 240Q236 400 224 550M330 240Q322 400 338 550M390 240Q410 380 392 540', colour),
    line('M112 282Q280 318 448 282', second, 14),
    line('M250 306Q236 360 250 410M310 306Q330 360 312 400', second, 9),
    disc(250, 414, 13, second),
    disc(312, 404, 13, second),
    rect(82, 500, 396, 56, second, 18),
  ),
})

export const handbag: Draw = (dice) => {
  const look = handbagLook(dice)
  const bag = dice.turn([tote, satchel, holdall, drawstringBag])(look)
  // The order of the spread decides the result: the bag overrides the defaults, such as foot, and
  // art is set after it. Were the bag spread last, its own art would replace the joined one and
  // the charm would be lost.
  return { colour: look.colour, place: 'table', foot: [40, 520], ...bag, art: bag.art + look.charm }
}

function walletLook(dice: Dice) {
  const colour = dice.turn(leathers)
  const metal = dice.pick(allMetals)
  const inside = dice.pick([dark(colour, 0.2), '#e8d9c0', '#c9605a'])
  // Draws a bank card of 210 by 130 with its chip and stripe placed relative to the corner x y, so
  // openWallet can put it in any pocket.
  const card = (x: number, y: number, paint: string) => parts(
    rect(x, y, 210, 130, paint, 12),
    rect(x + 18, y + 18, 34, 26, '#e8cf86', 5),
    line(`M${x + 70} ${y + 30}h60`, '#fff', 7, 'opacity=".7"'),
  )
  return { colour, metal, inside, card, dice }
}

type WalletLook = ReturnType<typeof walletLook>

/**
 * The tab ends at x 600, flush with the wallet's edge, so its stitching is left open on that side.
 */
const longWallet = ({ colour, metal }: WalletLook): Model => ({
  width: 600,
  height: 300,
  outline: 'M24 0H576Q600 0 600 24V276Q600 300 576 300H24Q0 300 0 276V24Q0 0 24 0z',
  art: parts(
    body(matt(colour)),
    stitch('M16 16H584V284H16z'),
    rect(510, 106, 90, 88, matt(dark(colour, 0.18)), 18),
    stitch('M586 120H528V180H586'),
    stud(550, 150, 16, metal),
    creases('M70 0V300', colour),
    shine('M90 26H380', 6, 0.25),
  ),
})

/**
 * Paint order builds the pockets. The notes start at y 0 and the body at 40, leaving a strip of 40
 * showing. The upper card starts at 96 and its pocket at 160, so 64 of it shows; the lower one
 * starts at 190 behind a pocket at 250, so 60 shows. Moving a pocket in the list would bury or
 * bare a card.
 */
const openWallet = ({ colour, inside, card, dice }: WalletLook): Model => ({
  width: 560,
  height: 460,
  outline: 'M20 40H540Q560 40 560 60V440Q560 460 540 460H20Q0 460 0 440V60Q0 40 20 40z',
  art: parts(
    rect(24, 0, 512, 120, '#dfe6d3', 4),
    rect(40, 14, 480, 100, 'none', 4, 'stroke="#93a583" stroke-width="4"'),
    body(matt(colour)),
    rect(14, 66, 532, 380, inside, 10),
    card(36, 96, dice.pick(['#3f74b5', '#d9606a'])),
    rect(28, 160, 228, 270, matt(colour), 8),
    card(38, 190, '#efe9df'),
    rect(28, 250, 228, 180, matt(colour), 8),
    stitch('M34 258H250'),
    rect(304, 160, 228, 270, matt(colour), 8),
    stitch('M310 168H526'),
    area('M280 40V460', 'none', `stroke="${dark(colour, 0.4)}" stroke-width="8"`),
  ),
})

/**
 * The two clasp balls come before the body: centred at y 18 with the top edge at 20, they show
 * little more than their upper halves.
 */
const purse = ({ metal, colour }: WalletLook): Model => ({
  width: 420,
  height: 380,
  outline: 'M30 20H390Q420 20 420 50V350Q420 380 390 380H30Q0 380 0 350V50Q0 20 30 20z',
  art: parts(
    stud(186, 18, 18, metal),
    stud(234, 18, 18, metal),
    body(matt(colour)),
    area('M0 50Q0 20 30 20H390Q420 20 420 50V190Q340 246 210 246T0 190z', matt(light(colour, 0.1))),
    stitch('M14 186Q90 230 210 230T406 186'),
    stitch('M16 220V340Q16 364 40 364H380Q404 364 404 340V220'),
    stud(210, 210, 15, metal),
  ),
})

/**
 * The diamonds are 100 wide and 100 apart, so neighbours touch at their points: the first spans x
 * 10 to 110, the next 110 to 210. A different step or width would open gaps or overlap them.
 */
const zippedWallet = ({ colour, metal }: WalletLook): Model => ({
  width: 600,
  height: 310,
  outline: 'M24 0H576Q600 0 600 24V286Q600 310 576 310H24Q0 310 0 286V24Q0 0 24 0z',
  art: parts(
    body(matt(colour)),
    line('M24 18H576Q584 18 584 34V290', dark(colour, 0.5), 16),
    line('M24 18H576Q584 18 584 34V290', metal, 8, 'stroke-dasharray="4 4" stroke-linecap="butt"'),
    area('M584 290l16 60h-24z', polished(metal)),
    repeat(5, at => line(`M${60 + at * 100} 60l50 95-50 95-50-95z`, light(colour, 0.3), 4, 'opacity=".5"')),
    text(490, 270, 22, light(colour, 0.5), 'classic', 'font-family="serif" font-style="italic"'),
  ),
})

export const wallet: Draw = (dice) => {
  const look = walletLook(dice)
  // The four models set neither colour nor place, so these defaults hold; size, outline and art
  // come from the model.
  return { colour: look.colour, place: 'floor', ...dice.turn([longWallet, openWallet, purse, zippedWallet])(look) }
}

function backpackLook(dice: Dice) {
  const colour = dice.turn(['#3d5a73', '#d98b4a', '#2f3138', '#7d8f69', '#b8474a', '#d6c7ae', '#5a4a78', '#e3b94f'])
  const second = dice.pick([dark(colour, 0.35), '#a5673f', light(colour, 0.3)])
  const metal = dice.pick(allMetals)
  // Dark tape under metal dashes, again with butt caps so that the gaps of 4 between the teeth
  // stay open.
  const zip = (d: string) => line(d, dark(colour, 0.5), 12) + line(d, metal, 5, 'stroke-dasharray="3 4" stroke-linecap="butt"')
  return { zip, colour, second, metal }
}

type BackpackLook = ReturnType<typeof backpackLook>

/**
 * Like the other two packs, this returns art without a size, and relies on the 460 by 600 shape
 * that backpack sets up.
 */
const daypack = ({ zip, colour, second }: BackpackLook) => parts(
  zip('M70 360V190Q70 90 230 90T390 190V360'),
  rect(70, 360, 320, 216, matt(light(colour, 0.06)), 30, `stroke="${dark(colour)}" stroke-width="4"`),
  zip('M96 400H364'),
  rect(352, 396, 14, 46, second, 5),
  rect(180, 210, 100, 74, second, 8),
  text(230, 256, 26, '#fff', 'TRAIL', 'font-weight="700" opacity=".85"'),
)

/**
 * The straps run from y 250 on the flap down to 460 on the pocket, so they must follow both. A
 * buckle starts 8 left of its strap and is 42 wide against 26, leaving 8 on either side.
 */
const strappedPack = ({ colour, second, metal }: BackpackLook) => parts(
  area('M50 200Q50 60 230 60T410 200V330Q230 380 50 330z', matt(light(colour, 0.1))),
  stitch('M64 322Q230 364 396 322'),
  rect(84, 400, 292, 170, matt(colour), 18, `stroke="${dark(colour)}" stroke-width="4"`),
  [140, 300].map(x => parts(
    rect(x, 250, 26, 210, second, 6),
    rect(x - 8, 350, 42, 32, 'none', 5, `stroke="${metal}" stroke-width="8"`),
  )),
)

/**
 * The laces cross between x 100 and 360 at heights 300, 420 and 540. The studs use the same points
 * and come last to cover the turns.
 */
const lacedPack = ({ second, metal }: BackpackLook) => parts(
  area('M60 130Q230 60 400 130L420 250Q230 300 40 250z', matt(second)),
  line('M100 300L360 420M360 300L100 420M100 420L360 540M360 420L100 540', light(second, 0.3), 8),
  [300, 420, 540].map(y => stud(100, y, 10, metal) + stud(360, y, 10, metal)),
)

export const backpack: Draw = (dice) => {
  const look = backpackLook(dice)
  const { colour, second } = look
  // The top loop and shoulder straps precede the body, which hides their inner parts. The side
  // shading follows the body, then the chosen front goes over it, and the shine ends the stack.
  return {
    width: 460,
    height: 600,
    colour,
    place: 'table',
    foot: [30, 430],
    outline: 'M40 220Q40 50 230 50T420 220L440 540Q440 600 390 600H70Q20 600 20 540z',
    art: parts(
      line('M180 66Q176 10 230 10T280 66', second, 18),
      line('M44 250Q-20 360 28 540M416 250Q480 360 432 540', dark(second, 0.2), 26),
      body(matt(colour)),
      area('M40 220L20 540Q20 600 70 600Q56 420 40 220M420 220L440 540Q440 600 390 600Q404 420 420 220', down(dark(colour, 0.1), dark(colour, 0.45)), 'opacity=".6"'),
      dice.turn([daypack, strappedPack, lacedPack])(look),
      shine('M84 170Q110 110 180 92', 12, 0.25),
    ),
  }
}
