import { isSameSite } from '../sites/siteList'
import { isRakumaGoods, isZozotownGoods } from './goodsIds'
import { marketHosts } from './marketHosts'

const { mercari, rakuma, rakuten, zozotownLinks } = marketHosts

/** The site of a shared product, by its id or address; `told` is what the sharer said. */
export function siteOfShared(product: string, told: string): string {
  if (isSameSite(told, 'RAKUMA') || isRakumaGoods(product) || product.startsWith(`https://${rakuma}/`))
    return 'RAKUMA'
  if (isSameSite(told, 'ZOZOTOWN') || isZozotownGoods(product) || product.startsWith(`https://${zozotownLinks}/`))
    return 'ZOZOTOWN'
  return told
}

/** Where a product of Mercari stands on the web. */
export const mercariAddress = (id: string) => `https://${mercari}/item/${id}`

/** Whether a product of Mercari is sold by a shop, by its id or address. */
export const isMercariShopsId = (id: string) => id.includes(`${mercari}/shops/product/`) || /^[a-z\d]{20,22}$/i.test(id)

/** The id of a Mercari product in a copied text: the id alone, or with the site's address. */
export function getMercariMid(text: string): string | undefined {
  const copied = text.trim()
  if (/^m\d{11}$/.test(copied))
    return copied
  return copied.includes(mercari) ? copied.match(/m\d{11}/)?.[0] : undefined
}

/** Under it Rakuten has its items, each as "shop/item". */
export const RAKUTEN_ITEM_URL_PREFIX = `https://${rakuten}/`
