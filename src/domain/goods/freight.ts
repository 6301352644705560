import type { Goods } from './goods'
import type { SelectedSku } from './selection'

type Text = 'common.JPY' | 'goods_details.sellPay' | 'goods_details.buyPay' | 'yahooDaily.toBeBorneByTheSeller' | 'goods_list.calculatedDuringSettlement'

/** Yen, or the text that says why no amount is named. */
function freightOf({ site, shipping: { freight, postage, payer }, yahoo, suruga }: Goods, sku: SelectedSku): number | Text {
  const byPayer = payer === 'seller' ? 'goods_details.sellPay' : 'goods_details.buyPay'
  if (yahoo)
    return yahoo.isFreight ? 'yahooDaily.toBeBorneByTheSeller' : yahoo.freight || 'goods_details.buyPay'
  if (suruga)
    return suruga.otherFreight === 'end' ? 'goods_list.calculatedDuringSettlement' : suruga.otherFreight
  switch (site) {
    case 'MERCARI':
      return postage || byPayer
    case 'BUNJANG':
      return postage || 'goods_details.sellPay'
    case 'RAKUMA':
    case 'MAGI':
      return byPayer
    case 'ANIMATE':
      return freight ?? 0
    case 'RAKUTEN':
      return sku.postage ?? 0
    default:
      return freight || postage || 0
  }
}

/** What shipping to our warehouse costs, in words. */
export function getFreight(goods: Goods, sku: SelectedSku, textOf: (key: Text) => string): string {
  const freight = freightOf(goods, sku)
  return typeof freight === 'number' ? `${freight}${textOf('common.JPY')}` : textOf(freight)
}
