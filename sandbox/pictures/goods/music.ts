/*
 * Draws guitars, headphones and records, each from rolled colours and one of several designs.
 * Guitar and headphones build their variants in full before choosing, so the dice calls inside a
 * variant happen even when it is not used. The record cover instead chooses among functions and
 * runs just the chosen one. Fixed coordinates tie the pieces together: bridge to strings, cup to
 * outline, record to sleeve.
 */
import type { Draw } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { allMetals, matt, polished, shine } from '../kit/materials'
import { allMotifs, landscape } from '../kit/motifs'
import { across, area, disc, glow, group, inset, line, mirrored, parts, rect, repeat, slant, text } from '../kit/svg'

export const guitar: Draw = (dice) => {
  const colour = dice.turn(['#d9964f', '#b8433f', '#2d2f38', '#e8d3a8', '#4f86a8', '#8a4f2f', '#e6b4bd', '#5f8f7a'])
  const neck = dice.pick(['#7a4f33', '#e0b67c', '#4a3328'])
  // A body variant has three parts that belong together: its outline, the front painted on it, and
  // the height where the strings end. Here 744 lies within the bridge piece, which spans 738 to
  // 764.
  const acoustic = {
    outline: 'M170 420Q240 420 244 490Q246 540 232 570Q300 620 296 730Q284 860 170 860T44 730Q40 620 108 570Q94 540 96 490Q100 420 170 420z',
    front: parts(
      disc(170, 580, 58, dark(colour, 0.3)),
      disc(170, 580, 46, '#2a1c16'),
      disc(170, 580, 53, 'none', `stroke="${light(colour, 0.7)}" stroke-width="4" stroke-dasharray="5 4"`),
      rect(112, 738, 116, 26, '#4a3328', 8),
      dice.chance(0.6) ? area('M214 560Q262 620 240 690Q216 680 212 622z', '#3a2620', 'opacity=".8"') : '',
    ),
    bridge: 744,
  }
  const electric = dice.pick([
    'M132 470Q110 400 70 420Q36 450 64 530Q84 580 60 640Q20 740 80 820Q170 880 260 820Q320 740 284 640Q262 580 286 510Q290 450 250 446Q216 450 208 500z',
    'M130 500L60 400Q30 420 60 520L80 600Q20 680 50 780Q90 860 170 850T290 780Q320 680 260 600L280 540Q290 470 210 500z',
  ])
  // The same three fields as the acoustic body, so the code below needs no case of its own. The
  // bridge at 780 falls within the metal piece from 768 to 796.
  const plugged = {
    outline: electric,
    front: parts(
      area('M206 506Q262 540 252 620Q290 700 240 780Q200 740 186 640z', dice.pick(['#f6f2e8', '#2d2f38', '#d9c7a0'])),
      [600, 664, 724].map(y => rect(126, y, 88, 24, '#e6e2d8', 12, 'stroke="#3332" stroke-width="4"')),
      disc(238, 720, 13, polished('#d8b35a')),
      disc(228, 764, 13, polished('#d8b35a')),
      rect(122, 768, 96, 28, polished('#c9ccd3'), 5),
    ),
    bridge: 780,
  }
  // Both bodies exist by now; this takes all three fields from the same one, which keeps the
  // strings and the bridge in step.
  const { outline, front, bridge } = dice.turn([acoustic, plugged])
  // The full outline adds neck and head to the body, so the body colour is painted on the bare
  // outline alone. The neck follows the front and covers the upper part of the sound hole. Frets
  // draw closer towards the body: 116, 156.9 and on to 461.6, the first gap being 40.9 and the
  // last 16.7. The formula turns back past the nineteenth step, so many more frets would run
  // upwards. Six strings from x 153 to 187 stay within the neck, 148 to 192, and end 4 below the
  // bridge value.
  return {
    width: 340,
    height: 880,
    colour,
    place: 'floor',
    long: true,
    outline: `${outline}M148 90H192V560H148zM138 10H202L206 96H134z`,
    art: parts(
      area(outline, dice.chance(0.5) ? glow(light(colour, 0.35), colour, dark(colour, 0.55)) : matt(colour), `stroke="${dark(colour, 0.55)}" stroke-width="7"`),
      front,
      rect(148, 90, 44, 480, across(dark(neck), neck, light(neck, 0.2), dark(neck))),
      line(repeat(13, at => `M148 ${116 + at * (42 - at * 1.1)}h44`), '#d9d5c8', 3),
      [200, 272, 336, 440].map(y => disc(170, y, 5, '#f6f2e8')),
      area('M134 10Q170-10 206 10L200 96H140z', matt(dark(neck, 0.1))),
      [26, 50, 74].map(y => disc(128, y, 9, polished('#d8b35a')) + disc(212, y, 9, polished('#d8b35a'))),
      line(repeat(6, at => `M${153 + at * 6.8} 92V${bridge + 4}`), '#f5f1e4', 1.6, 'opacity=".9"'),
      shine('M70 700Q60 780 120 824', 12, 0.25),
    ),
  }
}

export const headphones: Draw = (dice) => {
  const colour = dice.turn(['#2f3038', '#efece6', '#d8504c', '#3f6480', '#e3c9a8', '#7fae9c', '#b79ad9'])
  const pad = dice.pick(['#3a3a42', '#8a5a3c', light(colour, 0.4)])
  const metal = dice.pick(allMetals)
  const bow = 'M62 360Q30 30 280 30T498 360'
  // The designs show the left cup alone, centred on x 110. mirrored is given the axis 280, which
  // puts the other at 450, matching the two circles of the outline. A cup drawn elsewhere would
  // leave its circle.
  const cup = dice.turn([
    parts(
      disc(110, 420, 106, dark(pad, 0.2)),
      disc(110, 416, 92, matt(colour)),
      disc(110, 416, 60, polished(metal)),
      disc(110, 416, 50, matt(dark(colour, 0.15))),
    ),
    parts(
      rect(14, 310, 192, 230, dark(pad, 0.2), 84),
      rect(26, 318, 168, 210, matt(colour), 74),
      line('M70 370V470M96 360V484M122 360V484M148 370V470', dark(colour, 0.4), 8),
    ),
    parts(
      disc(110, 420, 100, matt(pad)),
      disc(110, 420, 76, matt(colour)),
      group('translate(110 420) scale(.5)', dice.pick(allMotifs)(light(metal, 0.3), inkOn(colour))),
    ),
  ])
  // Laid down before the bow and the cups, so the lower ends of the ears and the start of the
  // microphone arm disappear behind them.
  const extra = dice.pick([
    '',
    '',
    parts(
      area('M110 130L96 10 210 62zM450 130L464 10 350 62z', matt(colour)),
      area('M126 100L116 38 176 66zM434 100L444 38 384 66z', '#f7a8b4'),
    ),
    line('M110 520Q130 600 280 590', '#3a3a42', 10) + rect(270, 572, 54, 34, '#2a2a30', 16),
  ])
  // The bow is stroked twice, 44 dark and 36 coloured, for an edge of 4 on either side. The
  // padding follows a lower curve, and the cups come after it to cover the ends.
  return {
    width: 560,
    height: 560,
    colour,
    place: 'floor',
    outline: 'M4 416a106 106 0 1 1 212 0a106 106 0 1 1-212 0M344 416a106 106 0 1 1 212 0a106 106 0 1 1-212 0M44 330Q20 10 280 10T516 330H480Q460 60 280 60T80 330z',
    art: parts(
      extra,
      line(bow, dark(colour, 0.5), 44),
      line(bow, colour, 36),
      line('M110 200Q150 66 280 62T450 200', matt(pad), 22),
      shine('M90 170Q130 44 260 34', 6, 0.5),
      mirrored(280, rect(48, 270, 34, 90, polished(metal), 10), cup),
      dice.chance(0.4) ? line('M110 524Q110 620 240 540T420 600', '#33343c', 8) : '',
    ),
  }
}

const albums = ['夜のドライブ', '海辺の午後', 'CITY RAIN', '月と珈琲', 'SUNSET 82', '風の便り', 'Slow Train', 'ひるねの歌']

export const vinyl: Draw = (dice, shape) => {
  const paint = dice.turn(['#e2714f', '#3d5f8f', '#f0c24e', '#5f8f7a', '#2f3048', '#d98fa5', '#8f78c4', '#efe5d2'])
  // Leaves out the cover colour so that shapes do not melt into the ground. The comparison is by
  // exact string, so near shades such as #f0c24e and #ffd34d may still meet.
  const second = dice.pick(['#f6efe0', '#ffd34d', '#e8616b', '#58a58c'].filter(colour => colour !== paint))
  const disk = dice.pick(['#1d1d22', '#1d1d22', '#b5433f', '#3d6f8f', '#e0a83c'])
  const title = dice.pick(albums)
  const ink = inkOn(paint)
  // The entries are functions and the chosen one is called at the end, so the motif roll in the
  // third happens for that design alone. In the second, circles shrink from 190 to 38 in steps of
  // 38 and alternate the two colours, starting with the second.
  const cover = dice.turn([
    () => group('translate(210 210) scale(2.1)', landscape(light(paint, 0.3), dark(paint, 0.5))),
    () => repeat(5, at => disc(210, 270, 190 - at * 38, at % 2 ? paint : second)),
    () => group('translate(210 230) scale(1.3)', dice.pick(allMotifs)(second, ink)),
    () => line(repeat(9, at => `M0 ${100 + at * 36}Q110 ${40 + at * 36} 210 ${100 + at * 36}T420 ${100 + at * 36}`), second, 12),
    () => parts(
      area('M0 420V300L110 300V200H170V330H230V150H310V260H420V420z', dark(paint, 0.55)),
      disc(320, 110, 52, second),
      line('M130 230v60M260 190v100M350 300v60', second, 9, 'stroke-dasharray="8 14" stroke-linecap="butt"'),
    ),
  ])()
  const side = shape === 'portrait'
  // Centre of the record. In portrait it rises above the sleeve: with radius 198 its top is at 170
  // - 198 = -28, the height the outline uses. Any other shape puts it on the sleeve's right edge,
  // where it reaches 420 + 198 = 618 of 622.
  const [x, y] = side ? [210, 170] : [420, 210]
  // Portrait moves the sleeve down by 180, giving the height of 600 with its side of 420.
  const sleeve = side ? 180 : 0
  // The record is complete before the sleeve group covers part of it. The title comes after the
  // cover, and inset confines the cover art to the 420 square, which several designs overrun.
  return {
    width: side ? 420 : 622,
    height: side ? 600 : 420,
    colour: paint,
    place: 'floor',
    outline: side ? 'M0 180H10Q30 -20 210-28T410 180H420V600H0z' : 'M0 0H420Q616 10 622 210T420 420H0z',
    art: parts(
      disc(x, y, 198, disk),
      disc(x, y, 180, 'none', `stroke="${light(disk, 0.25)}" stroke-width="2"`),
      [164, 146, 128, 110, 92].map(r => disc(x, y, r, 'none', `stroke="${light(disk, 0.2)}" stroke-width="3" opacity=".6"`)),
      area(`M${x} ${y}L${x + 60} ${y - 188}A198 198 0 0 1 ${x + 150} ${y - 130}zM${x} ${y}L${x + 150} ${y + 130}A198 198 0 0 1 ${x + 60} ${y + 188}z`, '#fff', 'opacity=".14"'),
      disc(x, y, 66, second),
      disc(x, y, 8, '#fff'),
      group(
        `translate(0 ${sleeve})`,
        inset('0 0 420 420', rect(0, 0, 420, 420, slant(light(paint, 0.12), paint)), cover),
        text(210, 60, 40, ink, title, 'font-weight="800"'),
        rect(0, 0, 420, 420, 'none', 0, 'stroke="#0003" stroke-width="4"'),
        area('M0 0H200L60 420H0z', '#fff', 'opacity=".1"'),
      ),
    ),
  }
}
