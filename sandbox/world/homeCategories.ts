/*
 * Turns a fixed table of goods categories into the category records of the home page, each with
 * its look, coupons and recommendations. For every row the products on sale are searched for one
 * offer per brand, and the row's own sites follow the brands. The records are built once from what
 * is on sale at that moment; they don't follow later changes.
 */
import type { Kind } from '../pictures/address'
import type { Offer } from './offer'
import type { Products } from './products'
import type { HomeCategory } from '@/domain/home/home'
import type { BuiltInSite, SiteRecord } from '@/domain/sites/site'
import { banners } from '../pictures/banners'
import { placeOf } from './catalogue'

interface Row {
  name: string
  /**
   * Their order is the order in which brands are looked for.
   */
  kinds: readonly Kind[]
  /** What the category recommends beside its brands. */
  sites: BuiltInSite[]
  /**
   * When absent, the record's `couponList` is undefined, not an empty list.
   */
  coupons?: number[]
  /** The banner whose colours it wears; the common look when absent. */
  look?: number
}

/**
 * The keys become the category ids. JavaScript walks such integer keys in ascending order, so the
 * place of a row in this table doesn't matter.
 */
const table: Record<number, Row> = {
  11: { name: '动漫手办', kinds: ['figure', 'plush', 'badge', 'doll', 'robot'], sites: ['ANIMATE', 'SURUGA'], coupons: [604, 608, 601], look: 4 },
  12: { name: '电玩卡牌', kinds: ['console', 'cartridge', 'card'], sites: ['SURUGA', 'mercari'], coupons: [608, 602], look: 10 },
  13: { name: '相机数码', kinds: ['camera', 'lens', 'headphones', 'keyboard', 'lamp'], sites: ['mercari', 'AMAZON'], coupons: [602, 603, 606], look: 3 },
  14: { name: '服饰鞋包', kinds: ['sneaker', 'handbag', 'jacket', 'dress', 'tshirt', 'hat', 'backpack', 'wallet', 'kimono'], sites: ['ZOZOTOWN', 'RAKUMA'], coupons: [607, 610], look: 5 },
  15: { name: '腕表首饰', kinds: ['watch', 'ring', 'sunglasses'], sites: ['YAHOO-AUCTIONS', 'mercari'], coupons: [609], look: 6 },
  16: { name: '美妆', kinds: ['perfume', 'lipstick'], sites: ['RAKUTEN', 'AMAZON'], coupons: [603, 601] },
  17: { name: '书影音乐', kinds: ['vinyl', 'manga', 'guitar', 'pen'], sites: ['RAKUMA'], look: 12 },
  18: { name: '茶道美食', kinds: ['teapot', 'matcha', 'bowl', 'snack'], sites: ['RAKUTEN', 'AMAZON'], coupons: [601], look: 7 },
  19: { name: '户外运动与长途旅行装备', kinds: ['bicycle', 'reel', 'golf', 'car', 'train'], sites: ['AMAZON'], coupons: [605] },
  // Announced, but nothing is in it yet.
  20: { name: '新春福袋', kinds: [], sites: ['mercari', 'RAKUTEN', 'SURUGA', 'ANIMATE', 'ZOZOTOWN'] },
}

/** The kinds of goods in a home category; none for one that isn't known. */
export const kindsIn = (categoryId: number) => table[categoryId]?.kinds ?? []

function backgroundOf(look?: number): HomeCategory['backgroundConfig'] {
  // Looks count from 1, so nothing is lost by treating 0 like an absent one.
  if (!look)
    return { type: 'default', couponColor: '#e8434f' }
  // Look 4 reads `banners[3]` but names background 4. The first colour goes to the coupons, the
  // second to the end of the active line.
  const [from, to] = banners[look - 1].colours
  return { type: 'custom', bgImage: `/pictures/backgrounds/${look}.svg`, bgColor: '', navStyle: 'light', navFontColor: '#ffffff', activeLineColorStart: '#ffffff', activeLineColorEnd: to, couponColor: from }
}

/** What a brand is called in Chinese. */
const chineseBrand = ({ kind, brand }: Offer) => placeOf(kind).shelf.articles.find(([name]) => name.startsWith(brand))?.[1].split(' ')[0] ?? brand

/** Another brand of each kind, searched for on a site that has it, then whole sites. A short row gets a second round of brands. */
function recommendationsIn({ kinds, sites: own }: Row, products: Products, sites: SiteRecord[]): HomeCategory['recommendList'] {
  // Offers of the row's first site stand in front, and `find` below takes the first match, so
  // other sites only fill the gaps. That the first site's offers occur twice does no harm.
  const offers = [...products.search({ site: own[0], onSale: true }), ...products.search({ onSale: true })]
    // Not everybody may enter the Korean market.
    .filter(({ pictures, site }) => pictures.length && site !== 'BUNJANG')
  // Keyed by the Chinese name, so that no name is recommended twice. The map keeps the order of
  // insertion, which becomes the order shown.
  const chosen = new Map<string, Offer>()
  // With three kinds, turns 0 to 2 are the first round and 3 to 5 the second.
  for (const [turn, kind] of [...kinds, ...kinds].entries()) {
    const next = offers.find(offer => offer.kind === kind && !chosen.has(chineseBrand(offer)))
    // The first round takes what it finds; the second adds only while brands and own sites make
    // fewer than five. Two kinds and two sites give 4 after a full first round, so one more brand
    // may come in.
    if (next && (turn < kinds.length || chosen.size + own.length < 5))
      chosen.set(chineseBrand(next), next)
  }
  const siteOf = (site: string) => sites.find(({ value }) => value === site)
  const infoOf = (site: string) => ({ value: site, Text: siteOf(site)?.Text })
  // A site that `sites` doesn't know falls out here, since `flatMap` flattens its empty list away.
  return [
    ...[...chosen].map(([name, offer]) => ({ name, image: offer.pictures[0], type: 'keyword', keyword: offer.brand, siteInfo: infoOf(offer.site) })),
    ...own.flatMap(site => siteOf(site) ?? []).map(site => ({ name: site.headText!, image: site.headImage!, type: 'site', siteInfo: infoOf(site.value) })),
  ]
}

export const createHomeCategories = (products: Products, sites: SiteRecord[]): HomeCategory[] =>
  Object.entries(table).map(([id, row]) => ({
    categoryId: Number(id),
    categoryName: row.name,
    backgroundConfig: backgroundOf(row.look),
    couponList: row.coupons?.map(id => ({ id })),
    recommendList: recommendationsIn(row, products, sites),
  }))
