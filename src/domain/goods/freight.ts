/*
 * Turns a product's shipping data and the chosen SKU into one text. `freightOf` settles on a
 * number or a text key: Yahoo and Suruga data decide first, then a table by site, then the
 * record's general figure. `getFreight` adds the yen unit to a number and looks a key up through
 * `textOf`.
 */
import type { SiteExceptions } from '../sites/site'
import type { Goods } from './goods'
import type { SelectedSku } from './selection'

type Text = 'common.JPY' | 'goods_details.sellPay' | 'goods_details.buyPay' | 'yahooDaily.toBeBorneByTheSeller' | 'goods_list.calculatedDuringSettlement'

/** Yen, or the text that says why no amount is named. */
function freightOf({ site, shipping: { freight, postage, payer }, yahoo, suruga }: Goods, sku: SelectedSku): number | Text {
  const byPayer = payer.toLowerCase() === 'seller' ? 'goods_details.sellPay' : 'goods_details.buyPay'
  if (yahoo)
    return yahoo.isFreight ? 'yahooDaily.toBeBorneByTheSeller' : yahoo.freight || 'goods_details.buyPay'
  if (suruga)
    return suruga.otherFreight === 'end' ? 'goods_list.calculatedDuringSettlement' : suruga.otherFreight
  const named = freight || postage || 0
  const bySite: SiteExceptions<number | Text> = {
    MERCARI: postage || byPayer,
    RAKUMA: byPayer,
    RAKUTEN: sku.postage ?? 0,
    ANIMATE: freight ?? 0,
    BUNJANG: postage || 'goods_details.sellPay',
    MAGI: byPayer,
  }
  // With `??` a 0 from the table stands: a RAKUTEN SKU without postage gives 0 even when `named`
  // is 800.
  return bySite[site] ?? named
}

/** What shipping to our warehouse costs, in words. */
export function getFreight(goods: Goods, sku: SelectedSku, textOf: (key: Text) => string): string {
  const freight = freightOf(goods, sku)
  return typeof freight === 'number' ? `${freight}${textOf('common.JPY')}` : textOf(freight)
}
