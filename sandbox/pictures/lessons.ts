/*
 * Draws the tutorial pictures from one table that maps a name to a function, so that a picture is
 * built only when its name is asked for. A name outside the table gives undefined.
 */
import { caption, chart, hero, pill, poster, signpost } from './charts'
import { formula } from './feeTutorial'

const card = { margin: 24 }
const head = (...cells: string[]) => chart([cells], { ...card, hasHead: true })
/**
 * With half kilos among the weights, a rate per kilo has to be even for each price to come out
 * whole.
 */
const weights = [0.5, 1, 1.5, 2, 3, 5, 10, 20]
/**
 * Each pair makes one column, in the order of the names in the matching head, which is a picture
 * of its own. The pair 1100 and 800 gives 2700 at 2kg: 1100 + 800 * 2.
 */
const rates = (...lines: [base: number, perKilo: number][]) =>
  chart(weights.map(weight => [`${weight}kg`, ...lines.map(([base, perKilo]) => `${base + perKilo * weight}日元`)]), card)

const lessons: Record<string, () => string> = {
  'guide': () => hero('新人指南', '日本好物，四步送到家'),
  'poster': () => poster('一分钟看懂代购', '从下单到收货'),
  'sites': () => caption('可以买哪些网站'),
  'used': () => pill('二手与拍卖'),
  'new': () => pill('综合商城'),
  'to-fees': () => signpost('要花多少钱？', '查看费用构成'),
  'to-logistics': () => signpost('怎么寄回国？', '查看国际物流'),
  'to-photos': () => signpost('发货前想先看看？', '了解拍照服务'),
  'logistics': () => hero('国际物流', '多条线路，按时效和预算选择'),
  'rates': () => caption('运费参考'),
  'post-head': () => head('重量', 'EMS', '空运', '海运'),
  'post': () => rates([1100, 800], [1500, 600], [1400, 300]),
  'express-head': () => head('重量', 'Tamsek专线', 'DHL'),
  'express': () => rates([900, 900], [2400, 1100]),
  'times': () => chart([['参考时效'], ['EMS', '5至10天'], ['空运', '7至15天'], ['海运', '30至60天'], ['DHL', '3至5天']], card),
  'banned': () => chart([['不能寄送的物品'], ['易燃易爆品', '刀具', '生鲜'], ['活体动植物', '现金', '仿冒品']], card),
  'formula': () => chart(formula(['代购手续费', '限时免费'], ['跨境综合服务费', '点击查看说明']), card),
  'goods-fee': () => pill('商品金额'),
  'shipping-fee': () => pill('国际物流费'),
  'storage-fee': () => pill('仓储服务费'),
  'help': () => pill('还有疑问'),
}

/** The pictures of the tutorials that the staff set up. */
export const lessonPicture = (name: string) => Object.hasOwn(lessons, name) ? lessons[name]() : undefined
