/*
 * Builds the records by which a client knows the sites. A table holds what is particular to each
 * site, and recordOf lays it over the defaults and derives the pictures from the key. Two sites
 * bring a larger set of facts from their own module. The purchasing agent is no market and stands
 * outside the table, so it is added at the end.
 */
import type { SiteKey } from './markets'
import type { SiteCategory, SiteRecord } from '@/domain/sites/site'
import { hardoff, lashinbang } from './templateSites'

/**
 * The id also serves as the sort, so the numbers decide the order of the categories.
 */
const category = (id: number, name: string): SiteCategory =>
  ({ id, category: name, sort: id, displayArea: [{ displayAreaEnum: 'SELF' }] })

/**
 * These objects are shared by all records of the category, also between calls of createSites; a
 * change to one would show in every record.
 */
const secondHand = category(1, '二手闲置')
const animation = category(2, '动漫周边')
const shopping = category(3, '综合购物')

/**
 * The type asks for a row for every SiteKey, so a new market doesn't compile without one. The
 * order of the rows sets the order of the records and, through the place, their backgrounds.
 */
const table: Record<SiteKey, Partial<SiteRecord> & Required<Pick<SiteRecord, 'headText' | 'introduce' | 'category'>>> = {
  'mercari': { headText: '煤炉mercari', introduce: '日本最大的闲置交易平台', category: secondHand, isCouponActive: true },
  'YAHOO-AUCTIONS': { headText: 'DIzivavAdiru Auction', introduce: '日本最大的拍卖平台', category: secondHand },
  'RAKUMA': { headText: 'RAKUMA', introduce: '日本热门二手交易市场', category: secondHand },
  'PAYPAY': { headText: 'DIzivavAdiru Fleamarket', introduce: 'DIzivavAdiru旗下的二手交易平台', category: secondHand },
  'RAKUTEN': { headText: '乐天市场', introduce: '日本知名的综合购物网站', category: shopping, isCouponActive: true },
  'SURUGA': { headText: '骏河屋', introduce: '二次元爱好者的天堂', category: animation, isFreightCalWhenOrdering: true },
  'ANIMATE': { headText: 'ANIMATE', introduce: '日本最大的二次元在线商店', category: animation },
  'SELFSTORE': { headText: 'Quorvel海淘', introduce: '官方严选，日本直发', category: shopping },
  'ZOZOTOWN': { headText: 'ZOZOTOWN', introduce: '日本最大的时尚购物网站', category: shopping },
  'BUNJANG': { headText: '闪电市场', introduce: '韩国人气二手交易平台', category: secondHand, isTesting: true, isRead: true },
  'MAGI': { headText: 'MAGI', introduce: '日本游戏卡牌交易平台', category: animation },
  'AMAZON': {
    headText: 'Amazon日本',
    introduce: '海量好物，一站购齐',
    category: shopping,
    isTempSite: true,
    productRecommendSwitch: true,
    searchSwitch: true,
    searchSortModule: JSON.stringify([{ value: 'recommend', name: '推荐' }, { value: 'created_time', name: '最新' }, { value: 'price', name: '价格', type: 'order' }]),
    searchFilterModule: JSON.stringify([{ value: 'priceRange' }, { value: 'inStockOnly' }, { value: 'category' }, { value: 'shops' }]),
    sellerModule: JSON.stringify({ sellerInfoSwitch: true, sellerInfoItemList: ['sellerRating', 'productCount'] }),
  },
  'HARDOFF': { headText: 'HARD OFF', introduce: '二手数码与乐器连锁店', category: secondHand, ...hardoff },
  'lashinbang': { headText: '罗针盘', introduce: '动漫周边二手专门店', category: animation, ...lashinbang },
}

/** Under an icon there is room for five characters. */
const shortNames: Partial<Record<string, string>> = { 'mercari': '煤炉', 'YAHOO-AUCTIONS': '日本拍卖', 'PAYPAY': '跳蚤市场', 'SELFSTORE': '官方海淘' }

/**
 * The facts are spread last and win over the defaults: isCouponActive is false unless the row says
 * otherwise, as it does for mercari. A fact named like a picture field would replace the derived
 * picture too.
 */
function recordOf(value: string, place: number, facts: Partial<SiteRecord>): SiteRecord {
  // Files are named in lower case whatever the key looks like: YAHOO-AUCTIONS leads to
  // yahoo-auctions.svg.
  const logo = `/pictures/sites/${value.toLowerCase()}.svg`
  // There are twelve backgrounds in turn. Place 0 gets number 1, place 11 number 12, and place 12
  // starts again at 1.
  const background = `/pictures/backgrounds/${place % 12 + 1}.svg`
  return {
    value,
    Text: shortNames[value] ?? facts.headText,
    introduceTow: facts.introduce,
    SitePageImgV2: logo,
    SitePageImg: logo,
    SitePageImgCht: logo,
    headImage: logo,
    shoppingCartImg: logo,
    indexSiteImg: logo,
    rightPopupBg: background,
    rightPopupBgTwo: background,
    isHide: false,
    isUnderMaintenance: false,
    isCouponActive: false,
    isTesting: false,
    goApp: false,
    isTempSite: false,
    isTempBasedSite: false,
    ...facts,
  }
}

/**
 * Each call makes new records, so a flag set on one of them leaves the table as it was. The
 * purchasing agent has only a siteCategory, the bare id, and no category object.
 */
export const createSites = (): SiteRecord[] => [
  ...Object.entries(table).map(([value, facts], place) => recordOf(value, place, facts)),
  recordOf('purchaseAgent', 12, { headText: '代购任意商品', introduce: '粘贴日本网站的商品链接，我们替您购买', siteCategory: shopping.id }),
]
