import type { CartLine } from './cart'
import { priceChangeOf } from './lineRules'

// What the service found changed at the checkout, in the words of reports and of the record of consents.

const hasLostStatus = ({ status, isOnSale }: CartLine) => status === false || isOnSale === false
const directionOf = (line: CartLine) => priceChangeOf(line) < 0 ? '降价' : '涨价'
const holding = (cases: [unknown, string][]) => cases.filter(([holds]) => holds).map(([, text]) => text)

export const reportedProductId = ({ productId, externalProductId, id }: CartLine) => productId || externalProductId || id

export const getChangeReasons = (lines: CartLine[]) => [...new Set(lines.flatMap(line => holding([
  [priceChangeOf(line), directionOf(line)],
  [line.descriptionChanged, '商品描述变更'],
  [line.attrStatus === false, '商品规格失效'],
  [hasLostStatus(line), '商品状态变化'],
])))].join('|')

/** What the user agrees to by going on. */
export const agreedChanges = (lines: CartLine[]) => lines
  .map(line => ({
    productId: reportedProductId(line),
    content: holding([
      [priceChangeOf(line), '请注意卖家修改了商品价格'],
      [line.descriptionChanged, '请注意卖家修改了商品描述'],
      [line.attrStatus === false, '商品规格发现变化'],
      [hasLostStatus(line), '商品状态发生变化'],
      [line.temporaryUnavailable, '该商品暂时无法购买'],
      [line.stockInsufficient, '该商品库存不足'],
    ]).join('；'),
    changePrice: priceChangeOf(line) ? `${directionOf(line)}${Math.abs(priceChangeOf(line))}` : '',
  }))
  .filter(({ content }) => content)
