import { area, disc, group, line, parts, rect, sheet, text } from './kit/svg'

const red = '#ff3d58'

/** About 0 0. */
const symbols = {
  link: line('M-6 6L6-6M-2-14L4-20a11 11 0 0 1 16 16L14 2M2 14L-4 20a11 11 0 0 1-16-16L-14-2', red, 4),
  card: line('M-22-15H22V15H-22zM-22-5H22M-14 7H-4', red, 4),
  bag: line('M-17-9H17L20 21H-20zM-8-2V-13a8 8 0 0 1 16 0V-2', red, 4),
  parcel: line('M0-22L20-11V11L0 22-20 11V-11zM-20-11L0 0 20-11M0 0V22', red, 4),
  plane: group('rotate(45)', area('M0-25Q4-25 4-16V-8L24 5V10L4 4V15L10 20V24L0 21-10 24V20L-4 15V4L-24 10V5L-4-8V-16Q-4-25 0-25z', red)),
  house: line('M-22-2L0-21 22-2M-16-6V20H16V-6M-5 20V7H5V20', red, 4),
}

type Step = [symbol: keyof typeof symbols, title: string, note: string]

const fromJapan: Step[] = [['bag', '平台代购', '向卖家购买'], ['parcel', '到仓验货', '称重 可合箱'], ['plane', '国际发货', '支付国际运费'], ['house', '确认收货', '送到家门口']]

const tutorials: Record<string, Step[]> = {
  goods: [['card', '下单付款', '支付商品费用'], ...fromJapan],
  agent: [['link', '提交链接', '报价后付款'], ...fromJapan],
}

/** How a purchase goes, step by step. */
export function tutorialPicture(name: string) {
  if (!Object.hasOwn(tutorials, name))
    return undefined
  return sheet([750, 220], rect(0, 0, 750, 220, '#fff7f8', 20), tutorials[name].map(([symbol, title, note], at) => group(
    `translate(${83 + at * 146} 72)`,
    at > 0 ? line('M-77-8l8 8-8 8', '#ffb3bd', 4) : '',
    parts(disc(0, 0, 42, '#ffe6ea'), symbols[symbol]),
    text(0, 82, 26, '#333', title, 'font-weight="700"'),
    text(0, 116, 21, '#888', note),
  )))
}
