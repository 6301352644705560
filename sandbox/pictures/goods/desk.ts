/*
 * Draws desk goods as SVG models: a keyboard, a pen and a lamp in one of five shapes. An exported
 * Draw rolls its options from the dice and returns one object with size, colour, place and the
 * finished art. Keyboard and pen assemble their art in place, while the lamp rolls a shared look
 * first and passes it to one of five builders. Parts listed later paint over earlier ones, so the
 * order inside a parts call belongs to the drawing.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { allMetals, matt, polished, round, shine } from '../kit/materials'
import { across, area, disc, down, glow, line, oval, parts, rect, text } from '../kit/svg'

const ones = (count: number) => Array.from({ length: count }, () => 1)

export const keyboard: Draw = (dice) => {
  const look = dice.turn([
    { shell: '#e9e6df', keys: '#fbfaf7', edge: '#c9c4ba', accent: '#f08a5d' },
    { shell: '#2e3038', keys: '#4a4d59', edge: '#24262d', accent: '#6fd0c0' },
    { shell: '#f3c7cf', keys: '#fff6f2', edge: '#d9a3ad', accent: '#e87f95' },
    { shell: '#3d5a80', keys: '#e8eef4', edge: '#a9b9c9', accent: '#f2c14e' },
    { shell: '#c9d8c5', keys: '#f5f2e6', edge: '#a3b39f', accent: '#5f8f6f' },
    { shell: '#8a5f44', keys: '#f0e4d2', edge: '#c9b294', accent: '#a8453f' },
    { shell: '#cfc6ea', keys: '#faf7ff', edge: '#a79bcf', accent: '#7f6bc4' },
  ])
  // The widths of the keys, row by row.
  const rows = dice.turn([
    [
      [...ones(13), 2],
      [1.5, ...ones(12), 1.5],
      [1.75, ...ones(11), 2.25],
      [2.25, ...ones(10), 2.75],
      [1.25, 1.25, 1.25, 6.25, 1.25, 1.25, 1.25, 1.25],
    ],
    [ones(4), ones(4), ones(4), ones(4), [2, 1, 1]],
    [
      [...ones(10), 1.75],
      [1.25, ...ones(9), 1.5],
      [1.75, ...ones(8), 2],
      [1, 1, 1.25, 2.25, 2, 1, 1, 1, 1.25],
    ],
  ])
  // The first row alone sets the width, so the rows of a layout must add up to the same total: 13
  // + 2 and 1.5 + 12 + 1.5 both give 15. A longer row would run past the shell.
  const span = rows[0].reduce((sum, width) => sum + width, 0)
  const unit = 48
  // The 44 is the rim around the keys: 15 units in five rows come to 764 by 284.
  const [width, height] = [span * unit + 44, rows.length * unit + 44]
  const caps = { keys: '', accent: '' }
  rows.forEach((row, y) => {
    let x = 0
    row.forEach((size, at) => {
      // The top left key is accented without a roll. Other keys get one only between 1.4 and 6
      // units, which leaves out the 1.25 keys and the 6.25 space bar.
      const special = (y === 0 && at === 0) || (size > 1.4 && size < 6 && dice.chance(0.6))
      // Appends one closed box to the path of its colour, 12 narrower than its pitch: size 1 gives
      // 36. The 9 wide stroke added in cap makes that 45, leaving 3 between neighbours.
      caps[special ? 'accent' : 'keys'] += `M${28 + x * unit} ${y * unit + 28}h${size * unit - 12}v30h${12 - size * unit}z`
      x += size
    })
  })
  // Paints the same path twice, the second time 4 higher and with a thinner stroke, so the edge
  // colour shows below as the side of the key.
  const cap = (d: string, top: string, edge: string) => parts(
    area(d, edge, `stroke="${edge}" stroke-width="9"`),
    area(d, top, `stroke="${top}" stroke-width="4" transform="translate(0 -4)"`),
  )
  return {
    width,
    height: height + 10,
    colour: look.shell,
    place: 'floor',
    outline: `M20 0H${width - 20}L${width} 20V${height - 10}L${width - 20} ${height + 10}H20L0 ${height - 10}V20z`,
    art: parts(
      rect(0, 0, width, height + 10, matt(look.shell), 22, `stroke="${dark(look.shell)}" stroke-width="3"`),
      rect(15, 15, width - 30, height - 26, dark(look.shell, 0.45), 10),
      cap(caps.keys, look.keys, look.edge),
      cap(caps.accent, look.accent, dark(look.accent, 0.25)),
      shine(`M24 6H${width - 24}`, 3, 0.6),
    ),
  }
}

export const pen: Draw = (dice) => {
  const colour = dice.turn(['#27375e', '#8e2f3c', '#2b2b31', '#3f7a66', '#d8a23f', '#7a5f9e', '#e8e2d6', '#c96f5a'])
  const metal = dice.turn(allMetals)
  const barrel = round(colour)
  const swirl = dice.chance(0.5) ? line('M78 300Q100 330 122 310M78 380Q104 400 122 370M78 460Q90 500 122 470M80 540Q104 560 120 540', light(colour, 0.6), 5, 'opacity=".5"') : ''
  const ring = (x: number, y: number, width: number, height = 12) => rect(x, y, width, height, across(dark(metal), light(metal, 0.8), metal, dark(metal, 0.4)), 3)
  const fountain = () => parts(
    area('M100 0L122 90 116 130H84L78 90z', polished(metal)),
    line('M100 10V84', '#2228', 3),
    disc(100, 88, 5, '#222'),
    area('M82 128H118L122 220H78z', round('#2b2b31')),
    area('M74 220H126L122 620Q100 650 78 620z', barrel),
    swirl,
    ring(73, 216, 54),
    ring(77, 590, 46),
  )
  const ballpoint = () => parts(
    area('M100 20L114 100H86z', polished(metal)),
    area('M84 100H116L124 200V620H76V200z', barrel),
    swirl,
    ring(74, 330, 52, 18),
    ring(86, 620, 28, 40),
    rect(118, 420, 12, 190, polished(metal), 6),
  )
  const cap = parts(
    area('M192 330Q224 306 256 330V620H192z', barrel),
    ring(190, 596, 68, 20),
    rect(218, 340, 12, 200, polished(metal), 6),
    disc(224, 540, 9, polished(metal)),
  )
  const ink = parts(
    rect(176, 400, 130, 150, '#ffffff88', 18, 'stroke="#ffffffcc" stroke-width="5"'),
    rect(188, 450, 106, 88, matt(colour), 10),
    rect(200, 356, 82, 50, round('#2b2b31'), 8),
    rect(196, 470, 90, 44, '#f6f0e2', 4),
    text(241, 500, 22, '#555', 'INK'),
  )
  const clicks = dice.turn([false, true, false])
  // The cap fills two of the three places in the list. The outline below depends on this string:
  // empty adds no second contour, and equality with ink decides which one is added.
  const beside = clicks ? '' : dice.pick([cap, cap, ink])
  const width = clicks ? 200 : 320
  return {
    width,
    height: 660,
    colour,
    place: 'floor',
    long: true,
    outline: `M100 4L126 210V620L100 640 74 620V210z${beside ? beside === ink ? 'M176 360H306V550H176z' : 'M192 320H256V620H192z' : ''}`,
    art: (clicks ? ballpoint() : fountain()) + beside,
  }
}

/**
 * Rolls what the five builders share. The colour must come before the shade, since one shade is a
 * lighter version of it. The dice travels along for a builder that needs a further roll, as
 * shadeLamp does for its base.
 */
function lampLook(dice: Dice) {
  const colour = dice.turn(['#e3b04b', '#3f6480', '#d9695f', '#f0e6d6', '#5f8f7a', '#2f3038', '#d8a7a0'])
  const metal = dice.pick(allMetals)
  const shade = dice.pick(['#f7ead0', '#f3dcc3', '#e9e4da', light(colour, 0.6)])
  const halo = (x: number, y: number, radius: number) => disc(x, y, radius, glow('#fff1b8cc', '#ffe59a55', '#ffe59a00'))
  const lit = (d: string) => area(d, down(light(shade, 0.3), '#fff3cf', '#ffd98a'), `stroke="${dark(shade, 0.15)}" stroke-width="3"`)
  return { halo, metal, dice, colour, lit, shade }
}

type LampLook = ReturnType<typeof lampLook>

/**
 * The foot pair is the left and right x of the base: the plate starts at 130 and is 180 wide,
 * giving 310. The halo comes first to stay behind the lamp.
 */
const shadeLamp = ({ halo, metal, dice, colour, lit }: LampLook): Model => ({
  width: 440,
  height: 620,
  foot: [130, 310],
  art: parts(
    halo(220, 170, 300),
    rect(211, 250, 18, 80, polished(metal)),
    area(dice.pick(['M200 320Q120 380 150 500Q170 580 130 610H310Q270 580 290 500Q320 380 240 320z', 'M196 320Q190 400 120 520Q100 610 150 612H290Q340 610 320 520Q250 400 244 320z']), round(colour)),
    rect(130, 600, 180, 20, matt(dark(colour, 0.2)), 8),
    lit('M140 40H300L390 270H50z'),
    line('M140 44H300M54 262H386', dark(colour, 0.1), 8),
    line('M350 270v70', metal, 4),
    disc(350, 346, 8, metal),
  ),
})

/**
 * The arm is one path stroked twice, 17 wide in dark metal and 10 in plain, which leaves a rim of
 * 3.5 on both sides. Change both paths together.
 */
const deskLamp = ({ colour, metal }: LampLook): Model => ({
  width: 560,
  height: 600,
  foot: [60, 260],
  art: parts(
    oval(400, 330, 210, 220, glow('#fff1b8cc', '#ffe59a44', '#ffe59a00')),
    rect(60, 566, 200, 34, matt(colour), 16),
    line('M160 566L110 320L310 110', dark(metal, 0.3), 17),
    line('M160 566L110 320L310 110', metal, 10),
    disc(110, 320, 20, matt(colour)),
    disc(310, 110, 17, matt(colour)),
    oval(410, 236, 74, 26, '#fff6d6', 'transform="rotate(38 410 236)"'),
    area('M300 80L360 90Q440 130 472 250L330 272Q280 180 280 110z', matt(colour), 'transform="rotate(-10 360 180)"'),
  ),
})

/**
 * The stem begins at y 220 and the cap's lower curve reaches 250 in the middle, so drawing the cap
 * later hides the joint.
 */
const mushroomLamp = ({ halo, colour, lit }: LampLook): Model => ({
  width: 420,
  height: 480,
  foot: [110, 310],
  art: parts(
    halo(210, 170, 270),
    area('M170 220H250L270 460H150z', round(colour)),
    oval(210, 460, 90, 20, matt(colour)),
    lit('M20 230Q20 30 210 26T400 230Q210 270 20 230z'),
    shine('M80 160Q110 80 190 62', 14, 0.5),
  ),
})

const lantern = ({ halo }: LampLook): Model => ({
  width: 320,
  height: 560,
  foot: [30, 290],
  art: parts(
    halo(160, 280, 280),
    rect(40, 50, 240, 470, down('#fff6da', '#ffe3a3', '#fff1cc')),
    line('M120 50V520M200 50V520M40 130H280M40 230H280M40 330H280M40 430H280', '#6d4a36', 6),
    rect(40, 50, 240, 470, 'none', 4, 'stroke="#5b3a2a" stroke-width="17"'),
    rect(20, 520, 280, 40, matt('#5b3a2a'), 5),
    rect(20, 24, 280, 30, matt('#5b3a2a'), 5),
    line('M110 24Q160-24 210 24', '#5b3a2a', 9),
  ),
})

/**
 * The ribs end close to the rim of the disc, the middle one exactly on it: 200 ± 172 gives 28 and
 * 372. A new radius needs new ribs.
 */
const paperMoon = ({ halo, shade, colour }: LampLook): Model => ({
  width: 400,
  height: 420,
  foot: [130, 270],
  art: parts(
    halo(200, 190, 250),
    disc(200, 200, 172, glow('#fffbe8', '#ffedb5', '#ffd98a')),
    line('M40 140Q200 190 360 140M28 200Q200 260 372 200M40 260Q200 320 360 260M70 90Q200 130 330 90M76 316Q200 366 324 316', dark(shade, 0.2), 4, 'opacity=".5"'),
    rect(150, 20, 100, 24, matt(colour), 6),
    rect(130, 362, 140, 58, matt(colour), 10),
  ),
})

/**
 * The list holds functions, so only the chosen lamp is built. The spread comes last, so a builder
 * that returned colour or place would replace the values given here.
 */
export const lamp: Draw = (dice) => {
  const look = lampLook(dice)
  const { colour } = look
  return { colour: dice.pick([colour, '#f7ead0']), place: 'table', ...dice.turn([shadeLamp, deskLamp, mushroomLamp, lantern, paperMoon])(look) }
}
