/*
 * Decides which sections the page of a template product has and what its seller's card shows.
 * Sections come from a fixed table filtered by the record and the site. For the card, the site's
 * settings are read first; if they allow one, the seller's figures are arranged as a single link
 * or as a row of counts.
 */
import type { ProductSeller } from '../../product/product'
import type { SiteRecord } from '../../sites/site'
import type { Goods } from '../goods'
import type { Circumstances, Section } from '../sections'
import type { SellerCard, SellerCount } from '../sellerCard'
import { safeParseObject } from '../../sites/modules'
import { amountOf } from '../amounts'
import { sellerAvatar, sellerName } from '../sellerCard'

type Site = Pick<SiteRecord, 'sellerModule' | 'productRecommendSwitch'>

/** The record tells whether there is a description, the site whether anything is recommended. */
export function templateSections({ site: key, template }: Goods, { allowsRecommendations, hasRelated }: Circumstances, site: Site): Section[] {
  // The rows are in page order. The goods must carry a template, or reading it throws. The first
  // column is tested for truth only, so an empty dvdInfo hides its section.
  const table: [isShown: unknown, Section][] = [
    [true, { anchor: 'past0', tab: 'common.goods' }],
    [template!.hasDescription, { anchor: 'past1', tab: 'goods_details.detail' }],
    [template!.dvdInfo, { anchor: 'past4' }],
    [key === 'AMAZON', { anchor: 'past2', tab: 'common.evaluate' }],
    [site.productRecommendSwitch, { anchor: 'past3', tab: allowsRecommendations && hasRelated ? 'goods_details.recommend' : undefined }],
  ]
  return table.filter(([isShown]) => isShown).map(([, section]) => section)
}

/** Which items of a seller's card the site shows; nothing when it shows no card. */
function sellerItemsOf({ site: key }: Goods, { sellerModule }: Site): string[] | undefined {
  if (key === 'AMAZON')
    return ['sellerRating', 'productCount']
  // A module that can't be parsed leaves both values undefined, and so leads to no card. An empty
  // item list still allows one.
  const { sellerInfoSwitch, sellerInfoItemList } = safeParseObject<{ sellerInfoSwitch: boolean, sellerInfoItemList: string[] }>(sellerModule)
  return sellerInfoSwitch && Array.isArray(sellerInfoItemList) ? sellerInfoItemList : undefined
}

/** One figure stands beside the rating, several get a row. All lead to the reviews. */
function figuresOf(seller: ProductSeller, items: string[]): Pick<SellerCard, 'link' | 'counts'> {
  const figure = (label: SellerCount['label'], number?: number): SellerCount[] => number ? [{ label, number, kind: 'comment' }] : []
  const reviews = [...figure('common.gStore', seller.ratingsGood), ...figure('common.bStore', seller.ratingsBad)]
  const told = [...figure('rakuten.reviewNum', seller.ratingCount), ...figure('common.commodityNum', seller.productCount), ...reviews]
  // With ratingsGood 5 alone, the 5 becomes the link, provided that 'sellerRating' is listed. A
  // productCount of 9 beside it makes two figures, and so a row.
  if (told.length < 2)
    return { link: items.includes('sellerRating') ? told[0] : undefined, counts: [] }
  // productCount must be there for the goods to be counted at all, but numSellItems and number
  // take precedence as the figure: 9 and 8 show 8.
  const goodsCount = items.includes('productCount') && seller.productCount ? seller.numSellItems || seller.number || seller.productCount : 0
  return { counts: [...figure('common.commodityNum', goodsCount), ...reviews] }
}

export function templateSellerCard(goods: Goods, seller: ProductSeller, site: Site): SellerCard | undefined {
  const items = sellerItemsOf(goods, site)
  if (!items || Object.keys(seller).length === 0)
    return undefined
  // A rating of 0 or an unknown one becomes undefined, which leaves the score out as well.
  const stars = (items.includes('sellerRating') && amountOf(seller.avgRating)) || undefined
  return { avatar: sellerAvatar(goods, seller), name: sellerName(seller), stars, score: stars?.toString(), hasNoPage: !seller.id, ...figuresOf(seller, items) }
}
