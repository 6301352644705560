/*
 * Describes, as plain data, how each built-in site is paged, filtered and sorted. Shared rows are
 * declared once and spread into the site tables, where a site overrides the parameter name or adds
 * its own options. `getPlatformFilterConfig` picks a table and swaps the `text` keys for labels;
 * the query builders then read the parameter names and values from the rows. The order of rows
 * matters, both for display and where two rows send the same parameter. The key type at the end is
 * derived from the tables, so they need their literal types.
 */
import type { BySite } from '../sites/site'
import type { FilterOption, FilterRule } from './filters'
import type { SortFields } from './sorts'
import {
  MAGI_CONDITION_OPTIONS,
  MERCARI_CONDITION_OPTIONS,
  PAYPAY_CONDITION_OPTIONS,
  RAKUMA_CONDITION_OPTIONS,
  RAKUTEN_CONDITION_OPTIONS,
  SELFSTORE_CONDITION_OPTIONS,
  SURUGA_CONDITION_OPTIONS,
  YAHOO_CONDITION_OPTIONS,
} from '../product/conditions'

/** How a site counts its pages, and what it calls page, size and keyword. */
export interface PagingConvention { startPage: 0 | 1, defaultLimit: number, pageKey: string, limitKey: string, keywordKey: string }

/** In the tables a `text` is the key of a label in the message catalogue. */
export type FilterRow<Text = string> = FilterRule<Omit<FilterOption, 'label'> & { text: Text }> & { key: string, text: Text }

/**
 * `Text` is a plain string while the tables are being checked, because `TableText` is itself
 * derived from them and can't be demanded there without a circle. Readers of the finished tables
 * use `SiteTable<TableText>`.
 */
export interface SiteTable<Text = string> {
  /**
   * `buildSearchQuery` sends the page number as it gets it, so callers have to begin at
   * `startPage` themselves.
   */
  pagination: PagingConvention
  /**
   * When two chosen rows send the same parameter, the later row wins: ZOZOTOWN's presell sends
   * `pstype` 2 and secondHand 1, and both together give 1. Moving rows can therefore change the
   * query, not just the display.
   */
  filterItems: readonly FilterRow<Text>[]
  /**
   * The first option is what a site without `recommend` starts with, so its place is a default as
   * well. In `sort`, a pair is resolved by direction. A single value that is empty or the number 0
   * goes out as null, which is why a string '0' and a number 0 are not interchangeable here.
   */
  sortOptions: readonly { key: string, text: Text, sort: SortFields }[]
}

/**
 * Spread into all conventions but ZOZO, which names its three parameters differently.
 */
const usualKeys = { pageKey: 'page', limitKey: 'limit', keywordKey: 'keyword' }

/**
 * `satisfies` checks the entries but keeps their names known, so a misspelt convention in a table
 * is a type error. The second page is number 1 under DEFAULT and number 2 under the others.
 * TEMPLATE serves the template sites and also the built-in MAGI and BUNJANG.
 */
export const PAGINATION_CONFIG = {
  DEFAULT: { startPage: 0, defaultLimit: 40, ...usualKeys },
  START_FROM_ONE: { startPage: 1, defaultLimit: 40, ...usualKeys },
  ZOZO: { startPage: 1, defaultLimit: 60, pageKey: 'pno', limitKey: 'psize', keywordKey: 'pkeyv' },
  YAHOO: { startPage: 1, defaultLimit: 50, ...usualKeys },
  ANIMATE: { startPage: 1, defaultLimit: 30, ...usualKeys },
  TEMPLATE: { startPage: 1, defaultLimit: 20, ...usualKeys },
} satisfies Record<string, PagingConvention>

/**
 * Each bound has a parameter of its own, and an empty bound is left out of the query: a range with
 * only the maximum "900" sends just `pprie` on ZOZOTOWN, which overrides both names. `as const` is
 * needed on all these rows: `kind` would otherwise widen to string and no longer fit `FilterRow`,
 * and `text` would be lost to `TableText`.
 */
const priceRange = { key: 'priceRange', text: 'search.filterPriceRange', kind: 'priceRange', insinuateKey: { min: 'priceMin', max: 'priceMax' } } as const
/**
 * A switch has no value to send, so it names the complete parameters for "on" and sends nothing
 * when off. The search config adds the same status for a site without this row if `onSale` is
 * true, so a change here has to be made there too.
 */
const onSale = { key: 'onSale', text: 'search.filterOnSale', kind: 'switch', sends: { status: 'on_sale' } } as const
/**
 * Several categories go out as one value joined by commas, such as "c,4".
 */
const category = { key: 'category', text: 'search.filterCategory', kind: 'category', insinuateKey: 'cid' } as const
/**
 * For sites that take one category at a time. ZOZOTOWN gives this row a list of two names, which
 * are filled from the category's path, top level first.
 */
const oneCategory = { ...category, single: true } as const
/**
 * The kind `brand` names the sort of picker, not the parameter: ANIMATE uses it for voice actors
 * and titles too, both sent as `aid`.
 */
const brand = { key: 'brand', text: 'search.filterBrand', kind: 'brand', insinuateKey: 'bid' } as const
/**
 * Sends the ids of the colours. ZOZOTOWN adds `byPosition`, which sends places in the site's
 * colour list instead, counted from 1.
 */
const color = { key: 'color', text: 'search.filterColor', kind: 'color', insinuateKey: 'colorId' } as const
/**
 * Not usable by itself: the values differ by site, so each table adds its own `options`, and some
 * also another parameter name. Several choices are joined, as in "1,3".
 */
const conditions = { key: 'condition', text: 'search.filterCondition', kind: 'multi', insinuateKey: 'itemConditionId' } as const
/**
 * `kind` stands after the spread so that it replaces "multi". The key stays `condition`, so
 * summaries and selections treat both variants as one filter.
 */
const oneCondition = { ...conditions, kind: 'radio' } as const
/**
 * Has neither a parameter name nor options until a site adds them. SELFSTORE sends the choices as
 * `salesType`; ANIMATE sends them as `node` and sets `asList`, which keeps ['4', '5'] a list
 * instead of joining it.
 */
const saleType = { key: 'saleType', text: 'search.filterSaleType', kind: 'multi' } as const

/** Among Mercari's sellers, as its `marketplace` tells them. */
export const SHOPS_ONLY = 2

/**
 * The default 3 is sent even when nothing is chosen, but doesn't count as a chosen filter.
 * `listsort` writes the same 3 for Mercari by itself, so the two have to be changed together.
 */
const mercariType = {
  key: 'mercariType',
  text: 'search.filterMercariType',
  kind: 'radio',
  asRows: true,
  insinuateKey: 'marketplace',
  defaultValue: 3,
  options: [{ value: 3, text: 'search.mercariGoodsAll' }, { value: 1, text: 'search.mercariGoodsSelf' }, { value: SHOPS_ONLY, text: 'search.mercariGoodsShops' }],
} as const

/**
 * Here the default is empty, so "all" adds no parameter at all, unlike `mercariType`, whose
 * default is sent.
 */
const listingType = {
  key: 'listingType',
  text: 'search.filterProductionType',
  kind: 'radio',
  asRows: true,
  insinuateKey: 'listingType',
  defaultValue: '',
  options: [
    { value: '', text: 'search.mercariGoodsAll' },
    { value: 'regular', text: 'search.productionTypeNormal' },
    { value: 'normal_auction', text: 'search.productionTypeAuction' },
  ],
} as const

/**
 * The default is the string '-1', and it is sent without a choice. The parameters for the store's
 * own pages carry the same meaning as the number -1, so compare the two with care.
 */
const productSource = {
  key: 'productSource',
  text: 'search.productSource',
  kind: 'radio',
  asRows: true,
  insinuateKey: 'productSource',
  defaultValue: '-1',
  options: [{ value: '-1', text: 'common.all' }, { value: '0', text: 'selfStore.officialSelection' }, { value: '1', text: 'selfStore.sellerPreference' }],
} as const

/**
 * A `fieldKey` replaces the row's parameter for that option: "men" goes out as `sex`, but
 * "8512_416839" as `kids`. As one radio group they exclude each other, so a query holds either
 * `sex` or `kids`.
 */
const gender = {
  key: 'sex',
  text: 'search.filterGender',
  kind: 'radio',
  insinuateKey: 'sex',
  options: [
    { value: 'men', text: 'search.genderMen' },
    { value: 'women', text: 'search.genderWomen' },
    { value: '8512_416839', text: 'search.genderBoy', fieldKey: 'kids' },
    { value: '8512_416840', text: 'search.genderGirl', fieldKey: 'kids' },
  ],
} as const

/**
 * `sortAmong` looks for this very key when a choice is missing or not offered by the site.
 * Renaming it would silently turn the first option into the default on sites that have it.
 */
const recommend = { key: 'recommend', text: 'search.sortRecommend' } as const
const popularity = { key: 'popularity', text: 'search.sortPopularity' } as const
const newest = { key: 'newest', text: 'search.sortNewest' } as const
/**
 * Like the three before it, this lacks the `sort` fields, since sites put direction in different
 * places: Mercari sends a second parameter `order`, while RAKUTEN has one code for each direction,
 * '2' and '3'.
 */
const price = { key: 'price', text: 'search.sortPrice' } as const

/**
 * Ascending has to come first, because `buildSortQuery` takes index 0 for ascending and 1 for
 * descending. `as const` makes it a pair instead of a list of strings. The template sorts use it
 * as well.
 */
export const order = ['asc', 'desc'] as const

/** What each built-in site can be filtered and sorted by, in the order in which it is offered. */
export const PLATFORM_FILTER_CONFIG = {
  'MERCARI': {
    pagination: PAGINATION_CONFIG.DEFAULT,
    filterItems: [
      priceRange,
      { key: 'productType', text: 'common.hasDiscounts', kind: 'switch', sends: { timeSale: true } },
      onSale,
      mercariType,
      listingType,
      { ...conditions, options: MERCARI_CONDITION_OPTIONS },
      category,
      brand,
      color,
    ],
    sortOptions: [
      { ...recommend, sort: { sort: 'score' } },
      { ...popularity, sort: { sort: 'num_likes' } },
      { ...newest, sort: { sort: 'created_time' } },
      { ...price, sort: { sort: 'price', order } },
    ],
  },

  'PAYPAY': {
    pagination: PAGINATION_CONFIG.START_FROM_ONE,
    filterItems: [priceRange, onSale, { ...conditions, options: PAYPAY_CONDITION_OPTIONS }, oneCategory, brand, color],
    sortOptions: [
      { ...recommend, sort: { sort: 'ranking' } },
      { ...popularity, sort: { sort: 'likeCounts', order } },
      { ...newest, sort: { sort: 'openTime', order } },
      { ...price, sort: { sort: 'price', order } },
    ],
  },

  'RAKUMA': {
    pagination: PAGINATION_CONFIG.START_FROM_ONE,
    filterItems: [priceRange, { ...oneCondition, insinuateKey: 'productStatus', options: RAKUMA_CONDITION_OPTIONS }, brand, oneCategory],
    sortOptions: [
      { ...recommend, sort: { sort: 'relevance' } },
      { ...popularity, sort: { sort: 'like_count' } },
      { ...newest, sort: { sort: 'created_at' } },
      { ...price, sort: { sort: 'sell_price', order } },
    ],
  },

  'ZOZOTOWN': {
    pagination: PAGINATION_CONFIG.ZOZO,
    filterItems: [
      { ...priceRange, insinuateKey: { min: 'ppris', max: 'pprie' } },
      { key: 'discount', text: 'search.filterDiscount', kind: 'switch', sends: { priceType: 'sale' } },
      { key: 'presell', text: 'search.filterPresale', kind: 'switch', sends: { pstype: 2 } },
      { key: 'secondHand', text: 'search.filterSecondHand', kind: 'switch', sends: { pstype: 1, pgtype: 2 } },
      gender,
      { ...oneCategory, insinuateKey: ['categoryOne', 'categoryTwo'] },
      { ...brand, insinuateKey: 'brand' },
      { ...color, insinuateKey: 'pCocid', byPosition: true },
    ],
    sortOptions: [{ ...recommend, sort: { dord: 71 } }, { ...price, sort: { dord: [32, 31] } }],
  },

  'RAKUTEN': {
    pagination: PAGINATION_CONFIG.START_FROM_ONE,
    filterItems: [priceRange, onSale, { ...oneCondition, insinuateKey: 'news', options: RAKUTEN_CONDITION_OPTIONS }, oneCategory],
    sortOptions: [
      { ...recommend, sort: { sort: '' } },
      { ...popularity, sort: { sort: '5' } },
      { ...newest, sort: { sort: '4' } },
      { ...price, sort: { sort: ['2', '3'] } },
    ],
  },

  'SELFSTORE': {
    pagination: PAGINATION_CONFIG.START_FROM_ONE,
    filterItems: [
      productSource,
      priceRange,
      category,
      { ...conditions, insinuateKey: 'selfStoreProductStatus', options: SELFSTORE_CONDITION_OPTIONS },
      {
        ...saleType,
        insinuateKey: 'salesType',
        options: [{ value: '0', text: 'search.saleTypeInStock' }, { value: '1', text: 'search.saleTypeOrder' }, { value: '2', text: 'search.saleTypeTransfer' }],
      },
    ],
    sortOptions: [{ key: 'salesVolume', text: 'search.sortSales', sort: { salesOrder: order } }, { ...price, sort: { priceOrder: order } }],
  },

  'YAHOO-AUCTIONS': {
    pagination: PAGINATION_CONFIG.YAHOO,
    filterItems: [
      priceRange,
      { ...conditions, options: YAHOO_CONDITION_OPTIONS },
      {
        key: 'authenticity',
        text: 'search.filterAuthenticity',
        kind: 'radio',
        insinuateKey: 'isAppraisal',
        options: [{ value: 0, text: 'search.conditionWithoutAuth' }, { value: 1, text: 'search.conditionWithAuth' }],
      },
      {
        key: 'sellerCategory',
        text: 'search.filterSellerCategory',
        kind: 'radio',
        insinuateKey: 'batch',
        options: [{ value: 1, text: 'search.sellerShop' }, { value: 2, text: 'search.sellerPersonal' }],
      },
      {
        key: 'auctionType',
        text: 'search.filterAuctionType',
        kind: 'radio',
        insinuateKey: 'fixed',
        options: [{ value: '2', text: 'search.auctionBid' }, { value: '1', text: 'search.auctionBuyNow' }],
      },
    ],
    sortOptions: [
      { ...recommend, sort: { condition: 'score2' } },
      { ...newest, sort: { condition: 'new' } },
      { key: 'remainingTime', text: 'search.sortRemainTime', sort: { condition: 'end', order } },
      { ...price, sort: { condition: 'tbids', order } },
      { key: 'buyNowPrice', text: 'search.sortBuyNow', sort: { condition: 'tbidorbuy', order } },
      { key: 'offer', text: 'search.sortOffer', sort: { condition: 'bids', order } },
    ],
  },

  'SURUGA': {
    pagination: PAGINATION_CONFIG.START_FROM_ONE,
    filterItems: [
      priceRange,
      onSale,
      { ...oneCondition, insinuateKey: 'saleClassified', options: SURUGA_CONDITION_OPTIONS },
      category,
      { key: 'shop', text: 'search.filterShop', kind: 'shop', insinuateKey: 'sid', single: true },
    ],
    sortOptions: [{ ...popularity, sort: { sort: '0' } }, { ...newest, sort: { sort: '5' } }, { ...price, sort: { sort: ['2', '1'] } }],
  },

  'ANIMATE': {
    pagination: PAGINATION_CONFIG.ANIMATE,
    filterItems: [
      onSale,
      {
        ...saleType,
        insinuateKey: 'node',
        asList: true,
        options: [{ value: '4', text: 'search.saleTypeAvailable' }, { value: '3', text: 'search.saleTypePresale' }, { value: '5', text: 'search.saleTypeLimitedBonus' }],
      },
      oneCategory,
      { key: 'voiceActor', text: 'search.filterVoiceActor', kind: 'brand', insinuateKey: 'aid', single: true },
      { key: 'cartoon', text: 'search.filterCartoon', kind: 'brand', insinuateKey: 'aid', single: true },
    ],
    sortOptions: [{ ...popularity, sort: { type: 8 } }, { ...newest, sort: { type: 1 } }, { ...price, sort: { type: [3, 4] } }],
  },

  'MAGI': {
    pagination: PAGINATION_CONFIG.TEMPLATE,
    filterItems: [priceRange, onSale, { ...conditions, options: MAGI_CONDITION_OPTIONS }, category],
    sortOptions: [{ ...recommend, sort: { sort: '' } }, { ...newest, sort: { sort: 'created_time' } }, { ...price, sort: { sort: 'price', order } }],
  },

  'BUNJANG': {
    pagination: PAGINATION_CONFIG.TEMPLATE,
    filterItems: [category, onSale, { key: 'shippingPayerId', text: 'search.filterFreeShipping', kind: 'switch', sends: { shippingPayerId: 2 } }],
    sortOptions: [{ ...recommend, sort: { sort: 'score' } }, { ...newest, sort: { sort: 'created_time' } }, { ...price, sort: { sort: order } }],
  },
  // Its own filters come with its record.
} as const satisfies BySite<SiteTable, 'AMAZON'>

/**
 * The union of the literal types of all site tables, which exists only because they are declared
 * `as const`.
 */
type Tables = typeof PLATFORM_FILTER_CONFIG[keyof typeof PLATFORM_FILTER_CONFIG]
/**
 * Filter and sort rows together, as both carry a `text`. A new key in a table thus widens
 * `TableText` by itself, and the `textOf` functions have to accept it.
 */
type Row = Tables['filterItems' | 'sortOptions'][number]

/** All keys of the message catalogue that the tables name. */
export type TableText = (Row | Extract<Row, { options: unknown }>['options'][number])['text']
