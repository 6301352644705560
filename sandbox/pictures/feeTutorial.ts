/*
 * Finds a drawing for the path of a hosted tutorial picture. Without its .png, the path is tried
 * as an example of goods, then as a table, then as a part of the fee page's frame, and the first
 * that fits is drawn; a path that fits none gives undefined. The titles and widths of headings are
 * taken from the tutorial editions themselves, so those pictures follow the data.
 */
import type { Kind } from './address'
import { currentEdition } from '@/domain/tutorials/fixed/current'
import { olderEdition } from '@/domain/tutorials/fixed/older'
import { caption, chart, fill, marker, pill, tipsPicture } from './charts'
import { goodsPicture } from './goods'

/**
 * In the order of the tabs 1 to 4, which grounds must share, since framePicture takes from both by
 * the same index.
 */
const tips = [['费用构成', '两次支付，每一笔都清清楚楚'], ['费用详细说明', '每项费用怎么收，一看就懂'], ['仓储费用说明', '代购包裹免费存放90天'], ['增值服务', '合箱、加固、分箱，按需选择']]
const grounds = ['#ffd0d6', '#ffdcc2', '#cfe6ff', '#e3d9ff']

/**
 * An empty row is dropped: with [] as first, the table has eight rows instead of nine.
 */
export const formula = (first: string[], second: string[]) => [
  ['第一次支付 · 下单时'],
  ...[['商品金额', '原网站价格'], first, ['日本国内运费', '卖家寄到仓库'], ['附加服务费', '拍照等，可选']].filter(row => row.length),
  ['第二次支付 · 发货时'],
  ['国际物流费', '按线路和重量'],
  ['增值服务费', '加固等，可选'],
  second,
]

const clutter = [['可去除的杂物'], ['鞋盒', '广告传单', '杂志'], ['购物小票', '衣架', '礼品袋']]
const reinforcements = [['简单加固', '2层气泡膜'], ['超级加固', '4层气泡膜'], ['捆绑带加固', '2至4根捆绑带'], ['防水膜加固', '2至3层防水膜'], ['单独加固', '逐件包裹']]

/**
 * Keys are paths below "/mp/static/" without .png. The reinforcements are numbered from 1, so
 * images/cost/main4/1/2 shows 超级加固.
 */
const charts: Partial<Record<string, string[][]>> = {
  'images/cost/main1/2': formula(['代购手续费', '限时免费'], ['其他费用', '超期仓储等']),
  'images/cost/main1/v2': [...formula([], ['仓库操作费', '200日元']), ['跨境综合服务费', '视线路而定']],
  'images/cost/main4/2/1': [['基础版 · 标准版'], ['基础版', '1张', '200日元'], ['标准版', '3张', '300日元']],
  'images/cost/main4/2/2': [['高级版 · 豪华版'], ['高级版', '10张', '500日元'], ['豪华版', '上限30张', '1000日元']],
  ...Object.fromEntries(reinforcements.map(([name, how], at) => [`images/cost/main4/1/${at + 1}`, [[name], ['做法', how]]])),
  'new_images/main42_content2_img': [['可选项目'], ['✓ 去除杂物', '✓ 保留运输箱', '✓ 更换纸箱']],
  'new_images/main42_content3_img': clutter,
  'new_images/main43_content4_img': clutter,
  'new_images/main43_content3_img': [['箱内缓冲材料'], ['气泡膜', '气囊', '填充纸']],
  'new_images/main44_content1_img': [['每箱的费用'], ['30件以内', '300日元'], ['31至80件', '500日元'], ['81至199件', '1,000日元']],
}

const frame: Partial<Record<string, () => string>> = {
  'line/xian': () => fill('#f8f8f8'),
  'line/jiao': marker,
  'main2/title1': () => caption('合箱费用举例'),
}

function framePicture(name: string) {
  // bg/3 gives the part bg and tab 2. Without a match tab is NaN, which goes unused because part
  // is undefined.
  const [, part, number] = /^(bg|tips)\/([1-4])$/.exec(name) ?? []
  const tab = Number(number) - 1
  if (part)
    return part === 'bg' ? fill('#fff4f0', grounds[tab]) : tipsPicture(tips[tab][0], tips[tab][1])
  if (name.startsWith('tab/'))
    return name.includes('active') ? fill('#ff6a6a', '#ff3d58') : fill('#fff')
  // The current edition is searched first and so wins where both name the same picture. The second
  // item of art is the width of the pill.
  const { title, art } = [currentEdition, olderEdition]
    .flatMap(({ details, storage, services }) => [...details, ...storage, ...services.flatMap(({ sections }) => sections)])
    .find(({ art }) => art?.[0].endsWith(`/cost/${name}.png`)) ?? {}
  return title && art ? pill(title, art[1]) : frame[name]?.()
}

const examples: Partial<Record<string, Kind[]>> = {
  basic: ['console'],
  levelA: ['figure', 'robot', 'badge', 'card', 'doll', 'tshirt'],
  levelB: ['camera', 'robot', 'manga', 'badge', 'card', 'plush', 'jacket'],
  top: ['car', 'vinyl', 'badge', 'watch', 'card'],
}

/** What the image host has for the fee tutorials and the photo standards, by its path below "/mp/static/". */
export function hostedTutorialPicture(path: string) {
  const name = path.replace(/\.png$/, '')
  const [, level, number] = /^service_description\/(basic|levelA|levelB|top)(\d?)$/.exec(name) ?? []
  // The digit counts from 1, and none means the first: levelA3 is a badge, basic a console. basic2
  // finds no kind and ends as undefined.
  const kind = examples[level]?.[Number(number || 1) - 1]
  // The length of the name is the seed: levelA1 to levelA6 share 27 and differ by their kind
  // alone.
  if (kind)
    return goodsPicture(kind, name.length, 'square')
  // The names of charts have a slash; asking for one keeps a bare name such as constructor from
  // finding what a plain object inherits.
  const rows = name.includes('/') && charts[name]
  if (rows)
    return chart(rows)
  return name.startsWith('images/cost/') ? framePicture(name.slice('images/cost/'.length)) : undefined
}
