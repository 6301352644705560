/*
 * Draws two cosmetics as SVG scenes, a perfume bottle and a lipstick picture. The perfume is put
 * together in one pass from its dice draws. For the lipstick, `lipstickLook` settles the colours
 * and part builders once, one of five layout functions arranges them, and `lipstick` adds colour
 * and place. What comes later in a `parts` list is painted over what comes earlier, so moving an
 * entry changes what hides what.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { allMetals, round, shine } from '../kit/materials'
import { allMotifs, motifs } from '../kit/motifs'
import { across, area, ball, disc, down, group, line, parts, rect, repeat, slant, text } from '../kit/svg'

const scents = ['Jardin', 'Minuit', 'Aube', 'Soie', 'Neige', 'Figue', 'Lune']

export const perfume: Draw = (dice) => {
  const juice = dice.turn(['#f2b8a8', '#e8c46a', '#9fc7d8', '#c3a8dc', '#a8cbb0', '#e88f9c', '#d99a5f'])
  const metal = dice.turn(allMetals)
  const cap = dice.pick([metal, '#2b2a30', '#f6f1e8', '#8a5a3c'])
  // `d` is the glass outline and `label` the height on which the label is centred: at 380 the
  // paper label of 104 covers 328 to 432. A new shape needs a value where its body has room for
  // the words.
  const bottle = dice.turn([
    { d: 'M60 180H340Q370 180 370 210V530Q370 560 340 560H60Q30 560 30 530V210Q30 180 60 180z', label: 380 },
    { d: 'M200 170Q380 180 380 370T200 560T20 370T200 170z', label: 376 },
    { d: 'M120 180H280L370 300 330 560H70L30 300z', label: 420 },
    { d: 'M110 180H290Q310 180 310 204V540Q310 560 290 560H110Q90 560 90 540V204Q90 180 110 180z', label: 390 },
    { d: 'M150 180H250Q260 250 340 330Q390 440 330 530Q310 560 270 560H130Q90 560 70 530Q10 440 60 330Q140 250 150 180z', label: 440 },
  ])
  const top = dice.turn([
    rect(136, 30, 128, 116, round(cap), 8),
    disc(200, 84, 70, ball(light(cap, 0.7), cap, dark(cap, 0.5))),
    group('translate(200 70) scale(.85)', motifs.flower(cap === '#2b2a30' ? metal : cap, '#ffd76a')),
    parts(
      area('M140 146L160 20H240L260 146z', round(cap)),
      line('M170 30L156 140M200 26V142M230 30L244 140', '#fff', 3, 'opacity=".4"'),
    ),
  ])
  const box = dice.chance(0.35)
  // All three entries are evaluated before `turn` selects one, so the scent and motif picks are
  // made for every bottle, whichever label it shows.
  const label = dice.turn([
    parts(
      rect(130, bottle.label - 52, 140, 104, '#fffdf8', 4, 'opacity=".92"'),
      text(200, bottle.label + 4, 32, '#4a3f44', dice.pick(scents), 'font-family="serif"'),
      text(200, bottle.label + 32, 15, '#8a7f84', 'EAU DE PARFUM'),
    ),
    parts(
      text(200, bottle.label + 6, 44, '#fff', dice.pick(scents), 'font-family="serif" font-style="italic"'),
      text(200, bottle.label + 40, 17, '#fff', '50 ml'),
    ),
    group(`translate(200 ${bottle.label}) scale(.7)`, dice.pick(allMotifs)('#fffdf8', metal)),
  ])
  // The box is painted first so that the bottle stands in front of it, and it widens both the
  // picture and the foot. The liquid reuses the glass path, shrunk so that a rim of clear glass is
  // left: y 180 becomes 372 - 0.86 * 186, about 212, and y 560 becomes about 539.
  return {
    width: box ? 620 : 400,
    height: 562,
    colour: juice,
    place: 'table',
    foot: [40, box ? 610 : 360],
    art: parts(
      box
        ? parts(
            rect(330, 90, 260, 472, slant(light(juice, 0.4), light(juice, 0.15)), 4),
            area('M590 90l26 18v440l-26 14z', dark(juice, 0.35)),
            rect(352, 112, 216, 428, 'none', 2, `stroke="${metal}" stroke-width="4"`),
            disc(490, 300, 44, 'none', `stroke="${dark(juice, 0.4)}" stroke-width="3"`),
            line('M474 310q16-40 32 0', dark(juice, 0.4), 3),
          )
        : '',
      rect(176, 132, 48, 56, across(dark(metal), light(metal, 0.7), metal, dark(metal, 0.4)), 4),
      top,
      area(bottle.d, slant('#ffffffee', light(juice, 0.6), '#ffffffcc'), `stroke="#fff" stroke-width="6"`),
      group('translate(200 372) scale(.87 .86) translate(-200 -366)', area(bottle.d, down(light(juice, 0.45), juice, dark(juice, 0.12)))),
      line('M200 190V520', '#fff', 4, 'opacity=".5"'),
      label,
      shine(`M${dice.pick([78, 110])} 330V480`, 16, 0.55),
      shine('M290 440v70', 7, 0.5),
    ),
  }
}

function lipstickLook(dice: Dice) {
  const shades = ['#c9344a', '#e8728a', '#a83a3f', '#e2604a', '#b5607f', '#8a2f45', '#f08f7a', '#d84f6f']
  const first = dice.turn([0, 1, 2, 3, 4, 5, 6, 7])
  const metal = dice.turn(allMetals)
  const tube = dice.turn(['#2b2a30', '#f3ece2', '#8e2f3c', metal, '#e9b9c0'])
  const tips = dice.pick(['M18 110V60Q30 0 92 14V110z', 'M18 110V40Q55-10 92 40V110z', 'M18 110V70L92 6V110z'])
  // Neighbouring pieces overlap by 4 to close the joints: the stick ends at 110 under a collar
  // that starts at 106, and the collar ends at 196 under a tube that starts at 192. Tip, tube and
  // metal are drawn once per look, so only the shade varies between calls.
  const open = (shade: string) => parts(
    area(tips, across(dark(shade, 0.2), light(shade, 0.35), shade, dark(shade, 0.3))),
    rect(14, 106, 82, 90, round(metal), 3),
    line('M16 130H94M16 184H94', dark(metal), 3, 'opacity=".5"'),
    rect(0, 192, 110, 200, round(tube), 8),
    rect(0, 206, 110, 8, round(metal)),
    group('translate(55 300) scale(.26)', motifs.flower(metal, '#fff')),
  )
  const cap = rect(0, 0, 114, 220, round(tube), 10) + rect(0, 192, 114, 14, round(metal))
  const smear = (shade: string, y: number) => parts(
    line(`M34 ${y}q96-22 172-4`, shade, 34, 'opacity=".85"'),
    line(`M44 ${y - 8}q80-16 150-2`, '#fff', 5, 'opacity=".35"'),
  )
  // Steps of 3 through 8 shades visit all of them before one repeats. With `first` 6, steps 0, 1
  // and 2 give indexes 6, 1 and 4.
  const shade = (step: number) => shades[(first + step * 3) % shades.length]
  return { open, shade, cap, smear, metal }
}

type LipstickLook = ReturnType<typeof lipstickLook>

const lipstickAndCap = ({ open, shade, cap }: LipstickLook): Model => ({
  width: 300,
  height: 392,
  art: group('translate(20)', open(shade(0))) + group('translate(170 172)', cap),
})

const threeLipsticks = ({ open, shade }: LipstickLook): Model => ({
  width: 480,
  height: 392,
  art: repeat(3, at => group(`translate(${20 + at * 156})`, open(shade(at)))),
})

/**
 * The smaller stick still stands on the same ground: 12 + 392 * 0.97 is about 392, the height of
 * the picture.
 */
const twoLipsticks = ({ open, shade, cap }: LipstickLook): Model => ({
  width: 420,
  height: 392,
  art: parts(
    group('translate(150 12) scale(.97)', open(shade(1))),
    group('translate(20)', open(shade(0))),
    group('translate(290 172)', cap),
  ),
})

/**
 * The top smear takes `shade(0)`, the same as the open lipstick beside the card; the other two are
 * further shades of the range.
 */
const swatches = ({ smear, shade, open }: LipstickLook): Model => ({
  width: 460,
  height: 392,
  art: parts(
    rect(210, 60, 240, 332, '#fffaf4', 10, 'stroke="#e6dccf" stroke-width="4"'),
    group('translate(210 40)', smear(shade(0), 90), smear(shade(1), 170), smear(shade(2), 250)),
    group('translate(40)', open(shade(0))),
  ),
})

const lipstickAndMirror = ({ metal, open, shade }: LipstickLook): Model => ({
  width: 420,
  height: 392,
  art: parts(
    disc(270, 260, 132, round(metal)),
    disc(270, 260, 116, slant('#f4fafc', '#b9cdd8', '#eef6f9')),
    area('M200 330L300 160 340 180 250 360z', '#fff', 'opacity=".5"'),
    group('translate(30)', open(shade(0))),
  ),
})

export const lipstick: Draw = (dice) => {
  const look = lipstickLook(dice)
  return { colour: look.shade(0), place: 'table', ...dice.turn([lipstickAndCap, threeLipsticks, twoLipsticks, swatches, lipstickAndMirror])(look) }
}
