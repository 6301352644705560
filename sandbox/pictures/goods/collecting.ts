/*
 * Draws collectables: manga volumes, trading cards and button badges. Manga and cards follow the
 * same path, in which a look function draws colours and artwork, one layout arranges them, and the
 * exported function merges the layout over its defaults. Badges need no look, since one drawn
 * start index determines their colours and motifs. Turned items are described twice, once as a
 * `leaf` in `outline` and once as a transform in `art`, and the two must agree.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { matt } from '../kit/materials'
import { allMotifs, landscape, motifs } from '../kit/motifs'
import { across, area, disc, down, glow, group, inset, leaf, line, parts, rect, repeat, slant, stamped, text } from '../kit/svg'

const stories = ['ねこ町三丁目', '放課後の星', '海風ベーカリー', '忍びの休日', '月曜の魔女', '銀河食堂', '雨やどり図書館', '竜と畑']

/**
 * The words run downwards, so `size` sets the width of the column and a long title needs height
 * rather than width.
 */
const upright = (x: number, y: number, size: number, fill: string, words: string, more = '') =>
  text(x, y, size, fill, words, `${more} writing-mode="vertical-rl" font-weight="800"`)

function mangaLook(dice: Dice) {
  const paint = dice.turn(['#f2c14e', '#5b8fd0', '#e8616b', '#7fb79a', '#3d4560', '#f2a5b5', '#9d8bd0', '#ef8f5b'])
  const title = dice.pick(stories)
  const ink = inkOn(paint)
  // Two of these colours are also cover paints. Dropping the one equal to `paint` keeps the disc
  // and the spine band visible, and at least three choices remain.
  const second = dice.pick(['#fff', '#ffe9a8', '#3d4560', '#e8616b'].filter(colour => colour !== paint))
  const motif = dice.pick(allMotifs)
  // Kept as functions so that only the chosen scene is built. It is called again for each cover,
  // but paint and motif are already fixed, so both volumes of a pair show the same picture.
  const scene = dice.turn([
    () => rect(0, 0, 400, 570, down(light(paint, 0.4), paint)) + group('translate(190 370) scale(1.7)', motif(second, ink)),
    () => parts(
      group('translate(200 285) scale(2.9)', landscape(paint, dark(paint, 0.5))),
      group('translate(180 400) scale(1.1)', motif(second, '#ffd34d')),
    ),
    () => parts(
      rect(0, 0, 400, 570, paint),
      area('M0 570L400 160V570z', light(paint, 0.45)),
      disc(190, 350, 150, second, 'opacity=".9"'),
      group('translate(190 350) scale(1.25)', motif(paint, dark(paint, 0.4))),
    ),
  ])
  // The first sheet sticks out by 6 at the right and the bottom as the edge of the pages. `inset`
  // confines the scene to the cover, which the enlarged landscape needs. The slogan is drawn
  // inside this function, so two covers of one look can carry different ones.
  const cover = (volume: number) => parts(
    rect(4, 4, 402, 572, '#efe8da'),
    inset(
      '0 0 400 570',
      scene(),
      upright(346, 230, 50, '#fff', title, `stroke="${dark(paint, 0.65)}" stroke-width="10" paint-order="stroke"`),
      disc(60, 62, 36, second),
      text(60, 78, 44, inkOn(second), volume, 'font-weight="800"'),
      rect(0, 520, 400, 50, '#fffdf6'),
      text(200, 554, 26, '#d8434a', dice.pick(['大好評発売中！', '待望の新刊！', '完結記念！', 'シリーズ人気第1位']), 'font-weight="700"'),
    ),
    area('M0 0H16V570H0z', '#0002'),
  )
  const volume = dice.between(1, 9)
  return { cover, volume, dice, paint, second, ink, title }
}

type MangaLook = ReturnType<typeof mangaLook>

const oneVolume = ({ cover, volume }: MangaLook): Model => ({
  width: 400,
  height: 570,
  place: 'floor',
  outline: 'M0 0H406V576H0z',
  art: cover(volume),
})

const wholeSeries = ({ dice, paint, second, ink, title }: MangaLook): Model => {
  const count = dice.between(6, 12)
  // The spine is the same for the whole row, so it is built once and stamped every 62, which
  // leaves gaps of 2. Only the numbers are set one by one.
  const spine = parts(
    rect(0, 0, 60, 400, across(dark(paint, 0.15), light(paint, 0.2), paint, dark(paint, 0.3)), 3),
    upright(30, 150, 34, ink, title),
    disc(30, 296, 14, second),
    rect(0, 330, 60, 36, second),
  )
  return {
    width: count * 62,
    height: 400,
    art: parts(
      stamped(spine, Array.from({ length: count }, (_, at) => `translate(${at * 62})`)),
      repeat(count, at => text(30 + at * 62, 357, 28, inkOn(second), at + 1, 'font-weight="800"')),
    ),
  }
}

/**
 * The front book is the later volume, for example 5 over 4. Its shadow sits inside its own group,
 * so it turns with the book and falls on the one behind.
 */
const twoVolumes = ({ cover, volume }: MangaLook): Model => ({
  width: 660,
  height: 640,
  place: 'floor',
  outline: leaf(250, 0, 400, 570, 3) + leaf(0, 72, 400, 570, -5),
  art: parts(
    group('translate(250) rotate(3)', cover(volume)),
    group('translate(0 72) rotate(-5)', rect(-8, 8, 420, 580, '#0003', 8), cover(volume + 1)),
  ),
})

/**
 * Single and paired volumes set `place` to the floor, which replaces the table because the layout
 * is spread last. The row of spines keeps the table.
 */
export const manga: Draw = (dice) => {
  const look = mangaLook(dice)
  return { colour: look.paint, place: 'table', ...dice.turn([oneVolume, wholeSeries, twoVolumes])(look) }
}

function cardLook(dice: Dice) {
  const element = dice.turn([
    { colour: '#e2604a', name: '炎の山猫', motif: motifs.cat },
    { colour: '#4a86c8', name: '潮騒の守り手', motif: motifs.wave },
    { colour: '#5f9f63', name: '森の眠りぐま', motif: motifs.bear },
    { colour: '#8a6cc0', name: '夜空の旅人', motif: motifs.moon },
    { colour: '#e0aa35', name: 'ひだまり兎', motif: motifs.rabbit },
    { colour: '#4f5876', name: '霧の小さな幽霊', motif: motifs.ghost },
    { colour: '#d77fa0', name: '桜の精', motif: motifs.flower },
  ])
  const { colour } = element
  // Two of the three entries give a rare card, with a rainbow frame and a gloss.
  const rare = dice.turn([true, false, true])
  const frame = rare ? slant('#f6d98a', '#ffc3d8', '#bfe6ff', '#d8c8ff', '#fff0b8', '#bdf0d6') : matt(dice.pick(['#e9c65c', '#d5d9e0', colour]))
  // A radius of 300 goes past the farthest corner of the picture, about 226 away, so no ray ends
  // in view; `inset` cuts off the rest.
  const edge = (turn: number) => `L${200 + 300 * Math.cos(turn)} ${236 + 300 * Math.sin(turn)}`
  const rays = repeat(12, at => `M200 236${edge(at * Math.PI / 6)}${edge(at * Math.PI / 6 + 0.22)}z`)
  // Front and back are finished strings, not functions, so their draws are made once. The values
  // are whole hundreds: a draw of 17 is shown as 1700.
  const front = parts(
    rect(0, 0, 400, 560, frame, 22, 'stroke="#0002" stroke-width="2"'),
    rect(20, 20, 360, 520, light(colour, 0.72), 12),
    text(200, 62, 32, dark(colour, 0.6), element.name, 'font-weight="800"'),
    inset(
      '36 80 328 270',
      rect(36, 80, 328, 270, glow(light(colour, 0.75), colour, dark(colour, 0.45))),
      area(rays, '#fff', 'opacity=".22"'),
      group('translate(200 236) scale(1.05)', element.motif('#fff8ec', light(colour, 0.4))),
    ),
    rect(36, 80, 328, 270, 'none', 6, `stroke="${dark(colour)}" stroke-width="5"`),
    rect(44, 372, 312, 44, light(colour, 0.4), 8),
    text(200, 404, 27, dark(colour, 0.7), `攻 ${dice.between(8, 39) * 100} 守 ${dice.between(5, 30) * 100}`, 'font-weight="700"'),
    line('M50 444H350M50 468H330M50 492H270', dark(colour, 0.2), 5, 'opacity=".5"'),
    text(334, 522, 26, dark(colour, 0.5), dice.pick(['★', '★★', '★★★'])),
    rare ? area('M0 380L400 60V200L0 520z', '#fff', 'opacity=".22"') + area('M0 160L200 0H270L0 220z', '#fff', 'opacity=".2"') : '',
  )
  const back = parts(
    rect(0, 0, 400, 560, matt(dark(colour, 0.35)), 22),
    rect(22, 22, 356, 516, 'none', 14, `stroke="${light(colour, 0.4)}" stroke-width="7"`),
    disc(200, 280, 110, light(colour, 0.1)),
    area('M200 150L236 250 330 280 236 310 200 410 164 310 70 280 164 250z', '#f6d98a'),
  )
  return { front, back, colour }
}

type CardLook = ReturnType<typeof cardLook>

/**
 * The outline cuts the corners by 22, the radius of the card's rounded frame.
 */
const singleCard = ({ front }: CardLook): Model => ({
  width: 400,
  height: 560,
  outline: 'M22 0H378L400 22V538L378 560H22L0 538V22z',
  art: front,
})

const fannedCards = ({ back, front }: CardLook): Model => ({
  width: 620,
  height: 620,
  outline: leaf(0, 84, 400, 560, -13) + leaf(240, 0, 400, 560, 13) + leaf(108, 44, 400, 560),
  art: parts(
    group('translate(0 84) rotate(-13)', back),
    group('translate(240 0) rotate(13)', back),
    group('translate(108 44)', rect(-4, 6, 408, 564, '#0003', 24), front),
  ),
})

/**
 * The card sits between two layers of film: the sheet is painted before it, the upper strip and
 * the gleam after it.
 */
const sleevedCard = ({ front }: CardLook): Model => ({
  width: 460,
  height: 660,
  outline: 'M10 0H450V660H10z',
  art: parts(
    rect(0, 0, 460, 660, '#ffffff66', 16, 'stroke="#fff" stroke-width="5"'),
    group('translate(30 70)', front),
    rect(10, 10, 440, 44, '#ffffff88', 8),
    area('M0 300L300 0H380L0 380z', '#fff', 'opacity=".2"'),
  ),
})

export const card: Draw = (dice) => {
  const look = cardLook(dice)
  return { colour: look.colour, place: 'floor', ...dice.turn([singleCard, fannedCards, sleevedCard])(look) }
}

export const badge: Draw = (dice) => {
  const paints = ['#e8616b', '#5b8fd0', '#f2c14e', '#58a58c', '#b79ad9', '#f2a5b5', '#3d4560', '#f6efe0']
  const start = dice.turn([0, 1, 2, 3, 4, 5, 6, 7])
  const layouts = [
    [[300, 300, 290]],
    [[150, 170, 148], [440, 150, 148], [300, 424, 148]],
    [[150, 150, 142], [450, 150, 142], [150, 450, 142], [450, 450, 142]],
    [[210, 220, 206], [470, 450, 140]],
    [[300, 300, 130], [120, 150, 104], [480, 150, 104], [480, 450, 104], [120, 450, 104]],
  ]
  const spots = dice.turn(layouts)
  // A badge is drawn at radius 150 about the origin and scaled to its spot, so a radius of 104
  // gives a scale of about 0.69.
  const places = spots.map(([x, y, radius]) => `translate(${x} ${y}) scale(${radius / 150})`)
  const badges = places.map((place, at) => {
    // Steps of 3 through 8 paints cannot repeat within the five badges of the largest layout.
    // Start 6 gives 6, 1, 4, 7 and 2.
    const paint = paints[(start + at * 3) % paints.length]
    const motif = allMotifs[(start * 5 + at * 7) % allMotifs.length]
    return group(
      place,
      disc(0, 0, 150, slant(light(paint, 0.5), dark(paint, 0.35))),
      disc(0, 0, 140, paint),
      motif(paint === '#f6efe0' ? '#e8616b' : '#fff8ec', paint === '#f2c14e' ? '#e8616b' : '#ffd34d'),
    )
  })
  // The same for all badges, so it is stamped at the same places, after the badges so that it lies
  // on top.
  const gloss = parts(
    disc(0, 0, 122, 'none', 'stroke="#fff" stroke-width="4" opacity=".4"'),
    area('M-118-50Q-90-116-10-122Q-70-90-100-30Q-116-20-118-50', '#fff', 'opacity=".55"'),
    line('M60 118Q110 90 124 30', '#fff', 8, 'opacity=".3"'),
  )
  // Each circle of the outline is made of two half arcs, since an SVG arc that ends where it
  // starts draws nothing.
  return {
    width: 600,
    height: 600,
    colour: paints[start],
    place: 'floor',
    outline: spots.map(([x, y, r]) => `M${x - r} ${y}a${r} ${r} 0 0 1 ${r * 2} 0a${r} ${r} 0 0 1 ${-r * 2} 0`).join(''),
    art: parts(badges, stamped(gloss, places)),
  }
}
