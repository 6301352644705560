/*
 * Draws the tall posters, each from an entry with its words, colours, goods and ornament.
 * `posterPicture` lays down the background and the title, then `standing` puts each kind of goods
 * on the spot with the same index in `places`, and the button comes last, on top. The goods are
 * the same drawings that `drawings` holds for the offers.
 */
import type { Kind } from './address'
import { decors, ownNames } from './banners'
import { drawings } from './goods'
import { dark, light } from './kit/colour'
import { diceOf } from './kit/dice'
import { wholeArt } from './kit/scene'
import { area, disc, glow, group, oval, parts, rect, sheet, slant, text } from './kit/svg'

interface Poster {
  title: [string, string]
  note: string
  action: string
  colours: [from: string, to: string]
  /** The first one stands in the middle. */
  goods: Kind[]
  decor: keyof typeof decors
}

/**
 * Each entry may list at most five goods, one for each row of `places`; a sixth would find no row
 * and throw.
 */
const posters: Poster[] = [
  { title: ['夏日祭', '好物集结'], note: '日本直邮 · 全场运费立减', action: '点击逛逛', colours: ['#ff3d58', '#ffb36b'], goods: ['plush', 'figure', 'camera', 'backpack', 'matcha'], decor: 'rays' },
  { title: ['中古相机', '专场开启'], note: '成色严选 · 逐件验货', action: '去看看', colours: ['#28305e', '#8f7fd0'], goods: ['camera', 'lens', 'watch', 'vinyl', 'headphones'], decor: 'rings' },
]

/** Where the goods stand, and how large they are. */
const places = [[375, 960, 400], [165, 780, 230], [585, 780, 230], [160, 1120, 220], [590, 1120, 220]]

/**
 * Called through `goods.map`, so `at` is the position in the list. It serves as the seed of the
 * drawing as well as the index of the spot.
 */
function standing(kind: Kind, at: number) {
  const subject = drawings[kind](diceOf(kind, at), 'square')
  const [x, bottom, size] = places[at]
  // The longer side becomes `size`: a thing of 400 by 200 on the middle spot gets scale 1 and
  // stays 400 wide.
  const scale = size / Math.max(subject.width, subject.height)
  // The shadow comes first so that the thing covers it. `wholeArt` gives each outline the same id,
  // and several goods share this sheet, so `ownNames` is handed the index to tell them apart.
  return parts(
    oval(x, bottom, size * 0.45, size * 0.06, glow('#0006', '#0000')),
    group(`translate(${x - subject.width * scale / 2} ${bottom - subject.height * scale}) scale(${scale})`, ownNames(wholeArt(subject), `${at}`)),
  )
}

/** What fills the screen of a phone. Its edges may be cut off, so that all that matters stands in the middle. */
export function posterPicture(number: number) {
  // Posters are numbered from 1; any other number gives undefined.
  const poster = posters[number - 1]
  if (!poster)
    return undefined
  const { title, note, action, colours: [from, to], goods, decor } = poster
  return sheet(
    [750, 1400],
    rect(0, 0, 750, 1400, slant(from, to)),
    group('translate(-760 120) scale(2)', decors[decor](light(to, 0.5))),
    disc(375, 890, 350, '#fff', 'opacity=".16"'),
    area('M0 1400V1190Q200 1110 400 1180T750 1150V1400z', '#fff', 'opacity=".25"'),
    title.map((words, at) => parts(
      text(378, 294 + at * 118, 100, dark(from, 0.5), words, 'font-weight="900" opacity=".3"'),
      text(375, 290 + at * 118, 100, '#fff', words, 'font-weight="900"'),
    )),
    text(375, 478, 34, '#fff', note),
    goods.map(standing),
    rect(245, 1158, 260, 84, '#fff', 42),
    text(375, 1213, 36, from, action, 'font-weight="700"'),
  )
}
