/*
 * Draws the banners as SVG, 750 by 300, and the 750 by 500 ground that lies behind a page's top
 * while one shows. Both find their entry by the same number and paint in layers, from the slope of
 * colours over the decor to, on a banner, the confetti, goods and words, so the order of the parts
 * decides what covers what. The goods keep to the right of x 410, and the title is sized to end
 * about there.
 */
import type { Kind } from './address'
import { drawings } from './goods'
import { dark, light } from './kit/colour'
import { diceOf } from './kit/dice'
import { wholeArt } from './kit/scene'
import { area, disc, down, glow, group, line, oval, parts, rect, repeat, sheet, slant, text } from './kit/svg'

/**
 * The first colour also serves the words on the button and, darkened, the title's shadow; the
 * second, lightened, is the accent of the decor.
 */
interface Banner {
  title: string
  note: string
  action: string
  colours: [from: string, to: string]
  goods: Kind[]
  decor: keyof typeof decors
}

export const decors = {
  rays: (accent: string) => area(repeat(12, (at) => {
    // Twelve wedges start at (570, 170), one every 30 degrees and 0.26 radians, or about 15
    // degrees, wide, so rays and gaps are alike. The radius of 700 reaches beyond the farthest
    // corner even of the 500 high ground, some 660 away.
    const [from, to] = [at * Math.PI / 6, at * Math.PI / 6 + 0.26].map(turn => `${570 + Math.cos(turn) * 700} ${170 + Math.sin(turn) * 700}`)
    return `M570 170L${from} ${to}z`
  }), accent, 'opacity=".16"'),
  // The hills close at y 300, the foot of a banner; on the taller ground that edge lies where the
  // picture is already fading.
  hills: (accent: string) => parts(
    disc(590, 120, 150, accent, 'opacity=".35"'),
    area('M0 300V250Q160 190 330 244T750 210V300z', accent, 'opacity=".3"'),
    area('M0 300V280Q220 220 420 274T750 250V300z', '#fff', 'opacity=".25"'),
  ),
  rings: (accent: string) => parts(
    [190, 140, 90].map(radius => disc(580, 150, radius, 'none', `stroke="${accent}" stroke-width="22" opacity=".22"`)),
    disc(20, 290, 90, accent, 'opacity=".2"'),
  ),
  waves: (accent: string) => parts(
    line(repeat(6, at => `M${320 + at * 4} ${40 + at * 50}q40-36 80 0t80 0t80 0t80 0t80 0t80 0`), accent, 7, 'opacity=".25"'),
    disc(580, 150, 128, '#fff', 'opacity=".2"'),
  ),
}

export const banners: readonly Banner[] = [
  { title: '新人专享礼包', note: '注册即领 500日元优惠券', action: '立即领取', colours: ['#ff3d58', '#ff8a5c'], goods: ['plush', 'perfume', 'snack'], decor: 'rays' },
  { title: '日本直邮 运费立减', note: '空运海运都省钱', action: '查看详情', colours: ['#2f7fd8', '#6fc3e8'], goods: ['backpack', 'camera'], decor: 'hills' },
  { title: '中古相机专场', note: '成色严选 逐件验货', action: '去逛逛', colours: ['#3a3550', '#8a6fb8'], goods: ['camera', 'lens'], decor: 'rings' },
  { title: '二次元周边节', note: '手办 · 玩偶 · 徽章', action: '马上开逛', colours: ['#8a5be0', '#f58fc0'], goods: ['figure', 'robot', 'plush'], decor: 'rays' },
  { title: '春日穿搭上新', note: '日系好物 每天更新', action: '去看看', colours: ['#f27f9b', '#ffc9a8'], goods: ['dress', 'hat', 'handbag'], decor: 'hills' },
  { title: '竞拍之夜', note: '每晚八点 好价开拍', action: '参与竞拍', colours: ['#1f2a5c', '#5b6fd0'], goods: ['watch', 'ring'], decor: 'rings' },
  { title: '一杯抹茶 慢下来', note: '匠人茶器 限时特惠', action: '选一件', colours: ['#3f7a55', '#a8c97a'], goods: ['teapot', 'matcha'], decor: 'waves' },
  { title: '合箱打包 更省运费', note: '多件同寄 一次送达', action: '了解合箱', colours: ['#f08a2c', '#ffd065'], goods: ['snack', 'backpack', 'doll'], decor: 'rings' },
  { title: '球鞋新品速递', note: '热门尺码 先到先得', action: '抢先看', colours: ['#128f8b', '#7fe0c0'], goods: ['sneaker'], decor: 'waves' },
  { title: '怀旧游戏厅', note: '掌机 · 卡带 · 童年', action: '重温经典', colours: ['#5a3fb0', '#f0708f'], goods: ['console', 'cartridge'], decor: 'rays' },
  { title: '邀请好友 各得好礼', note: '好物一起逛 优惠一起拿', action: '去邀请', colours: ['#e8434f', '#ffb03d'], goods: ['plush', 'doll', 'lipstick'], decor: 'rings' },
  { title: '黑胶与咖啡', note: '把喜欢的声音带回家', action: '听听看', colours: ['#6d3f2f', '#d99a5f'], goods: ['vinyl', 'headphones'], decor: 'waves' },
]

/** Several drawings in one picture must not share the names of their parts. */
export const ownNames = (art: string, prefix: string) => art.replace(/(id="|href="#|url\(#)/g, `$1${prefix}`)

/** The goods in a row that fills the right of the banner. */
export function display(kinds: Kind[], seed: number) {
  const subjects = kinds.map(kind => drawings[kind](diceOf(kind, seed), 'square'))
  // The largest scale at which a drawing fits into 230 by 220: one of 440 by 220 gets min(1, 0.52)
  // and becomes 230 by 115.
  const sizes = subjects.map(({ width, height }) => Math.min(220 / height, 230 / width))
  const span = subjects.reduce((sum, { width }, at) => sum + width * sizes[at], 0)
  // Shrinks a row that is wider than 325 and never enlarges one. Three goods of 230 make 690, so
  // squeeze is 0.47 and the row starts at 735 - 325 = 410; a narrower row starts further right and
  // still ends at 735.
  const squeeze = Math.min(1, 325 / span)
  let x = 735 - span * squeeze
  return subjects.map((subject, at) => {
    const { width, height } = subject
    // The top is set from this scale at 262 - height * scale, so goods of any size stand on the
    // same ground line as their shadows.
    const scale = sizes[at] * squeeze
    const left = x
    x += width * scale
    return parts(
      oval(left + width * scale / 2, 262, width * scale * 0.52, 13, glow('#0006', '#0000')),
      group(`translate(${left} ${262 - height * scale}) scale(${scale})`, ownNames(wholeArt(subject), `${at}`)),
    )
  }).join('')
}

/** What lies behind the top of a page while the banner shows: its colours, fading into the page. */
export function backgroundPicture(number: number) {
  // Numbers count from 1, so 0 and 13 find no banner and give undefined.
  const banner = banners[number - 1]
  if (!banner)
    return undefined
  const { colours: [from, to], decor } = banner
  // The last layer runs from the page colour at no opacity, at y 240, to full at 500, which leaves
  // no edge at the bottom.
  return sheet([750, 500], rect(0, 0, 750, 500, slant(from, to)), decors[decor](light(to, 0.55)), rect(0, 240, 750, 260, down('#f8f8f800', '#f8f8f8')))
}

export function bannerPicture(number: number) {
  const banner = banners[number - 1]
  if (!banner)
    return undefined
  const { title, note, action, colours: [from, to], goods, decor } = banner
  const dice = diceOf('banner', number)
  // Chinese characters are about as wide as the type is high, so the title takes at most some 372:
  // six characters are held at 60, ten get 37.2.
  const size = Math.min(60, 372 / title.length)
  const confetti = repeat(12, () => group(
    `translate(${dice.between(400, 730)} ${dice.between(10, 230)}) rotate(${dice.between(-40, 40)})`,
    rect(0, 0, dice.between(6, 16), 7, dice.pick(['#fff', '#ffe27a', light(to, 0.5)]), 3, 'opacity=".7"'),
  ))
  return sheet(
    [750, 300],
    rect(0, 0, 750, 300, slant(from, to)),
    decors[decor](light(to, 0.55)),
    confetti,
    display(goods, number),
    text(43, 119, size, dark(from, 0.5), title, 'font-weight="900" opacity=".35" text-anchor="start"'),
    text(40, 116, size, '#fff', title, 'font-weight="900" text-anchor="start"'),
    text(42, 164, 25, '#fff', note, 'opacity=".95" text-anchor="start"'),
    rect(40, 194, 150, 50, '#fff', 25),
    text(115, 227, 23, from, action, 'font-weight="700"'),
  )
}
