import type { BySite } from '../sites/site'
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
  const named = freight || postage || 0
  const bySite: BySite<number | Text, 'YAHOO-AUCTIONS' | 'SURUGA'> = {
    MERCARI: postage || byPayer,
    RAKUMA: byPayer,
    PAYPAY: named,
    RAKUTEN: sku.postage ?? 0,
    ANIMATE: freight ?? 0,
    SELFSTORE: named,
    ZOZOTOWN: named,
    BUNJANG: postage || 'goods_details.sellPay',
    MAGI: byPayer,
    AMAZON: named,
  }
  return bySite[site] ?? named
}

/** What shipping to our warehouse costs, in words. */
export function getFreight(goods: Goods, sku: SelectedSku, textOf: (key: Text) => string): string {
  const freight = freightOf(goods, sku)
  return typeof freight === 'number' ? `${freight}${textOf('common.JPY')}` : textOf(freight)
}
