/*
 * Draws game consoles and cartridges as SVG models. For a console, one look with shell, pad and
 * key colours is rolled and given to one of four builders, which combine the shared screen, cross
 * and button helpers at their own sizes. The cartridge builds its picture through one inner
 * function, used once for a single cartridge and twice for an overlapping pair. Outlines are
 * written separately from the art, so a change of shape usually has to be made in both.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { brightness, dark, light } from '../kit/colour'
import { matt, shine } from '../kit/materials'
import { allMotifs } from '../kit/motifs'
import { area, body, disc, down, group, inset, leaf, line, parts, rect, slant, text } from '../kit/svg'

const shells = ['#e8e6e1', '#d8504c', '#3f6fae', '#f0b84a', '#5fa08e', '#3a3c46', '#b79ad9', '#f2a5b5']

/** A small platform game in a window of the given size. */
const playing = (x: number, y: number, width: number, height: number, dice: Dice) => {
  const [sky, hill, ground] = dice.pick([
    ['#8fd0f0', '#6fb98a', '#c98f5a'],
    ['#2f3566', '#5a4f94', '#8f78c4'],
    ['#f7c59a', '#e28a7a', '#8a5a6b'],
    ['#bfe8d4', '#7fb7a8', '#4f7f86'],
  ])
  const hero = dice.pick(['#e8616b', '#ffd34d', '#fff'])
  // The scene is laid out 300 wide and scaled to fit. A window of 248 by 206 shows 300 × 206 /
  // 248, about 249 units of height. The ground ends at 270, so a window taller than 0.9 of its
  // width would show a gap below it.
  return group(
    `translate(${x} ${y}) scale(${width / 300})`,
    inset(
      `0 0 300 ${300 * height / width}`,
      rect(0, 0, 300, 200, down(sky, light(sky, 0.5))),
      disc(236, 44, 18, '#fff6cf'),
      area('M0 160L60 90 110 140 170 70 240 150 300 110V200H0z', hill),
      rect(0, 160, 300, 110, ground),
      rect(0, 160, 300, 9, light(ground, 0.4)),
      rect(170, 110, 60, 14, ground),
      disc(186, 96, 7, '#ffd34d'),
      disc(212, 96, 7, '#ffd34d'),
      rect(86, 128, 24, 32, hero, 5),
      rect(98, 136, 5, 8, '#222'),
      area('M20 30h44v10H20z', '#fff', 'opacity=".8"'),
    ),
  )
}

/**
 * The darker copy lies 3 lower and is slightly thicker, which gives the pad its edge. Square line
 * ends add half the stroke width at each tip: size 25 makes the dark bar 50 + 22.5 long.
 */
const cross = (x: number, y: number, size: number, colour: string) =>
  parts(
    line(`M${x - size} ${y}h${size * 2}M${x} ${y - size}v${size * 2}`, dark(colour, 0.5), size * 0.9, 'stroke-linecap="square"'),
    line(`M${x - size} ${y - 3}h${size * 2}M${x} ${y - size - 3}v${size * 2}`, colour, size * 0.8, 'stroke-linecap="square"'),
  )

const button = (x: number, y: number, radius: number, colour: string) => parts(
  disc(x, y + 4, radius, dark(colour, 0.5)),
  disc(x, y, radius, slant(light(colour, 0.4), colour)),
)

/**
 * Places four buttons in the order top, right, bottom, left. The colours repeat when there are
 * fewer than four: one colours them all, two alternate, so top matches bottom. The list must not
 * be empty.
 */
const diamond = (x: number, y: number, reach: number, colours: string[]) =>
  [[0, -1], [1, 0], [0, 1], [-1, 0]].map(([dx, dy], at) => button(x + dx * reach, y + dy * reach, reach * 0.46, colours[at % colours.length])).join('')

function consoleLook(dice: Dice) {
  const shell = dice.turn(shells)
  // Pale shells get a dark pad and darker ones a pale pad. This must be settled before the keys
  // are picked, since one choice there is the pad colour alone.
  const pad = brightness(shell) > 0.6 ? '#45474f' : '#dcdad5'
  const keys = dice.pick([['#e8616b', '#f2c14e', '#58a58c', '#5b8fd0'], [pad], ['#8f78c4', '#c3b3e6']])
  const edge = `stroke="${dark(shell, 0.35)}" stroke-width="4"`
  return { shell, edge, dice, pad, keys }
}

type ConsoleLook = ReturnType<typeof consoleLook>

/**
 * The screen sits 16 and 14 inside its dark frame, and the faint white wedge follows it to lie
 * over the game as a reflection.
 */
const handheld = ({ shell, edge, dice, pad, keys }: ConsoleLook): Model => ({
  width: 720,
  height: 320,
  outline: 'M90 0H630Q720 0 720 100V230Q720 320 640 320Q590 320 560 300H160Q130 320 80 320Q0 320 0 230V100Q0 0 90 0z',
  art: parts(
    body(matt(shell), edge),
    rect(150, 26, 420, 252, '#1c1d23', 16),
    playing(166, 40, 388, 224, dice),
    area('M166 40H380L240 264H166z', '#fff', 'opacity=".1"'),
    cross(76, 170, 25, pad),
    disc(76, 78, 28, dark(pad, 0.4)),
    disc(76, 74, 22, matt(pad)),
    diamond(644, 92, 36, keys),
    disc(644, 212, 28, dark(pad, 0.4)),
    disc(644, 208, 22, matt(pad)),
    shine('M100 9H620', 4),
  ),
})

const pocketConsole = ({ shell, edge, dice, pad, keys }: ConsoleLook): Model => ({
  width: 380,
  height: 600,
  outline: 'M50 0H330Q380 0 380 50V510Q380 600 190 600T0 510V50Q0 0 50 0z',
  art: parts(
    body(matt(shell), edge),
    rect(34, 36, 312, 264, '#3b3d4a', 24),
    playing(66, 62, 248, 206, dice),
    cross(94, 410, 30, pad),
    button(238, 440, 29, keys[0]),
    button(312, 398, 29, keys[0]),
    line('M128 508h34M214 508h34', dark(shell, 0.45), 13),
    line('M154 556h72M166 572h48', dark(shell, 0.4), 7, 'stroke-dasharray="1 12"'),
    disc(50, 170, 5, '#ff5a5a'),
  ),
})

/**
 * The motif is placed at 280, 484, the centre of the lower screen: 154 + 252 / 2 and 388 + 192 /
 * 2.
 */
const clamshell = ({ shell, edge, dice, pad, keys }: ConsoleLook): Model => ({
  width: 560,
  height: 640,
  outline: 'M40 0H520Q560 0 560 40V600Q560 640 520 640H40Q0 640 0 600V40Q0 0 40 0z',
  art: parts(
    body(matt(shell), edge),
    rect(0, 306, 560, 30, dark(shell, 0.4)),
    rect(40, 298, 120, 44, matt(shell), 8),
    rect(400, 298, 120, 44, matt(shell), 8),
    rect(80, 34, 400, 244, '#1c1d23', 14),
    playing(94, 48, 372, 216, dice),
    rect(140, 374, 280, 220, '#1c1d23', 14),
    rect(154, 388, 252, 192, slant('#dfe9f2', '#b7cfe0')),
    group('translate(280 484) scale(.75)', dice.pick(allMotifs)('#6d8fb5', '#f2c14e')),
    cross(70, 470, 22, pad),
    diamond(490, 470, 28, keys),
  ),
})

/**
 * The outline has two contours, box and controller, and the second repeats the controller path in
 * the art. The cable is drawn before the controller, which hides its lower end at y 250 behind the
 * top edge at 240.
 */
const homeConsole = ({ shell, edge, keys, pad }: ConsoleLook): Model => ({
  width: 700,
  height: 440,
  outline: 'M30 0H520Q550 0 550 30V230Q550 260 520 260H30Q0 260 0 230V30Q0 0 30 0zM330 240H620Q690 240 700 350T620 430Q570 410 540 380H410Q380 410 330 430Q240 440 250 350T330 240z',
  art: parts(
    rect(0, 0, 550, 260, matt(shell), 30, edge),
    rect(40, 26, 470, 84, dark(shell, 0.12), 12),
    rect(110, 50, 330, 26, dark(shell, 0.6), 8),
    disc(60, 200, 17, keys[0]),
    disc(116, 200, 17, pad),
    line('M180 180v40M204 180v40M228 180v40', dark(shell, 0.4), 8),
    disc(500, 212, 6, '#6de08a'),
    line('M470 250Q460 190 520 176T560 90', '#3a3c46', 10),
    area('M330 240H620Q690 240 700 350T620 430Q570 410 540 380H410Q380 410 330 430Q240 440 250 350T330 240z', matt(light(shell, 0.12)), edge),
    cross(340, 314, 21, pad),
    diamond(610, 314, 31, keys),
    disc(430, 352, 24, matt(pad)),
    disc(522, 352, 24, matt(pad)),
    line('M456 290h12M484 290h12', pad, 10),
  ),
})

/**
 * Within this module the name hides the global console, so a console.log written here would not
 * reach the usual logger.
 */
export const console: Draw = (dice) => {
  const look = consoleLook(dice)
  return { colour: look.shell, place: 'floor', ...dice.turn([handheld, pocketConsole, clamshell, homeConsole])(look) }
}

const titles = ['ねこの大冒険', '星くず列車', 'おばけ城の鍵', 'まほうの畑', 'ロケット球団', '海底トンネル', '森のパン屋', '月夜の忍者']

export const cartridge: Draw = (dice) => {
  const shell = dice.turn(['#8d9099', '#3a3c46', '#d8b13f', '#5b7fae', '#b8474a', '#e4e1da', '#5f9a80'])
  const paint = dice.turn(['#f2c14e', '#e8616b', '#5b8fd0', '#8f78c4', '#58a58c'])
  const count = dice.turn([1, 1, 3, 2])
  const shape = 'M30 0H390Q420 0 420 30V400H380V450H40V400H0V30Q0 0 30 0z'
  // Draws one upright cartridge at the origin and rolls its own motif. The title's dark stroke is
  // painted beneath its fill, so the 7 wide outline does not eat into the letters.
  const one = (colour: string, sky: string, title: string) =>
    parts(
      area(shape, matt(colour), `stroke="${dark(colour, 0.4)}" stroke-width="4"`),
      line('M20 30H60M20 52H60M20 74H60M360 30H400M360 52H400M360 74H400', dark(colour, 0.35), 9),
      rect(72, 18, 276, 60, dark(colour, 0.1), 14),
      rect(44, 96, 332, 270, '#fff', 14),
      rect(52, 104, 316, 254, slant(light(sky, 0.4), sky, dark(sky, 0.25)), 10),
      area('M52 300Q140 240 210 290T368 280V348Q368 358 358 358H62Q52 358 52 348z', dark(sky, 0.35)),
      group('translate(210 240) scale(.95)', dice.pick(allMotifs)('#fff6e3', '#ffd34d')),
      text(210, 146, 34, '#fff', title, `font-weight="800" stroke="${dark(sky, 0.6)}" stroke-width="7" paint-order="stroke"`),
      area('M190 400h40l-20 24z', dark(colour, 0.4)),
    )
  const first = dice.pick(titles)
  if (count === 1)
    return { width: 420, height: 450, colour: shell, place: 'floor', outline: shape, art: one(shell, paint, first) }
  // The two leaf calls repeat the positions and angles of the groups below and must change with
  // them. The tilted back cartridge reaches x 196 + 420 × cos 5°, about 614, within the 620 width.
  // The front one comes second, over a translucent copy of its shape that serves as a shadow.
  return {
    width: 620,
    height: 590,
    colour: shell,
    place: 'floor',
    outline: leaf(196, 10, 420, 450, 5) + leaf(8, 134, 420, 450, -4),
    art: parts(
      group(
        'translate(196 10) rotate(5)',
        one(dice.pick(['#8d9099', '#5b7fae', '#d8b13f']), dice.pick(['#58a58c', '#e8616b']), dice.pick(titles)),
      ),
      group('translate(8 134) rotate(-4)', group('translate(-8 10)', area(shape, '#0003')), one(shell, paint, first)),
    ),
  }
}
