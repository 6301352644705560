/*
 * Describes, site by site, which filters the older list shows and which parameters they and the
 * orders send. Small builders make the filter items, and each site's entry combines them with
 * defaults, extra sort fields and, where a filter's plain output won't do, a `derived` function.
 * The entries are functions, so labels are translated and items built anew at each call of
 * siteTableOf. The caller lays the defaults under the user's choices and the derived parameters
 * over them.
 */
import type { FilterItem, FilterSelection, OptionValue, SearchParams } from '@/domain/search/filters'
import type { SortFields } from '@/domain/search/sorts'
import type { SiteExceptions } from '@/domain/sites/site'
import { entriesOf, priceRangeOf, valuesOf } from '@/domain/search/filters'
import { order } from '@/domain/search/siteTables'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'

/** What the older list offers on a site, and what it sends. Its orders are those of the search. */
export interface SiteTable {
  /**
   * The keys matter beyond this table: siteListRules looks for `onSale` and `inStock` by name, and
   * the reports are found by key. Renaming one here means renaming it there.
   */
  filterItems: FilterItem[]
  /** What is sent while no filter or order says otherwise. */
  defaults?: SearchParams
  /**
   * Only the key of an order. The query of siteListRules doesn't send it, so the parameters that
   * go out before any choice have to stand in `defaults`.
   */
  firstSort?: string
  /** What an order sends here beyond what it sends in the search, by its key. */
  sortExtras?: Record<string, SortFields>
  /** Parameters that no single filter gives as they have to be. */
  derived?: (filters: FilterSelection) => SearchParams
}

type Text = Parameters<typeof $t>[0]
/**
 * The text is a translation key; optionsOf turns it into the label.
 */
type Options = [text: Text, value: OptionValue][]

const optionsOf = (options: Options) => options.map(([text, value]) => ({ label: $t(text), value }))
/**
 * Numbers the texts in sequence: three texts from 1 get the values 1, 2 and 3. The order of the
 * texts therefore decides what is sent, and inserting one shifts those after it.
 */
const counted = (texts: Text[], first: number): Options => texts.map((text, place) => [text, first + place])

/**
 * `sends` holds the parameters that belong to the switch, and `as const` keeps `kind` a literal so
 * that the result fits FilterItem.
 */
const toggle = (key: string, text: Text, sends: SearchParams) => ({ key, label: $t(text), kind: 'switch', sends }) as const
/**
 * `insinuateKey` names the request parameter that takes the chosen value.
 */
const oneOf = (key: string, text: Text, insinuateKey: string, options: Options) =>
  ({ key, label: $t(text), kind: 'radio', insinuateKey, options: optionsOf(options) }) as const
/**
 * Takes the same arguments as oneOf and only overrides the kind, so several values can be chosen.
 */
const someOf = (...row: Parameters<typeof oneOf>) => ({ ...oneOf(...row), kind: 'multi' }) as const

const onSale = () => toggle('onSale', 'common.openForSale', { status: 'on_sale' })
/**
 * The bounds go out under two names, which ZOZOTOWN replaces with its own.
 */
const price = (min = 'priceMin', max = 'priceMax'): FilterItem =>
  ({ key: 'priceRange', label: $t('goods_list.priceSection'), kind: 'priceRange', insinuateKey: { min, max } })
/**
 * An array spreads the category over several parameters, as ZOZOTOWN needs with `categoryOne` and
 * `categoryTwo`.
 */
const category = (insinuateKey: string | string[] = 'cid'): FilterItem => ({ key: 'category', label: $t('common.category'), kind: 'category', insinuateKey })
/**
 * `single` limits the filter to one brand.
 */
const brand = (single: boolean, insinuateKey = 'bid'): FilterItem => ({ key: 'brand', label: $t('common.brand'), kind: 'brand', insinuateKey, single })
const color = () => ({ key: 'color', label: $t('common.color'), kind: 'color', insinuateKey: 'colorId' }) as const
const conditions = (options: Options) => someOf('conditions', 'goods_list.condition', 'itemConditionId', options)
const condition = (insinuateKey: string, options: Options) => oneOf('condition', 'goods_list.condition', insinuateKey, options)

/**
 * The values run from 1 for brand new to 6 for very poor. The SELFSTORE entry counts on this start
 * when it subtracts 1.
 */
const grades = () => conditions(counted(['common.brandNew', 'common.nearUnused', 'common.noDirt', 'common.someDirt', 'common.dirt', 'common.veryPoor'], 1))
const descending = { order: 'desc' }
/**
 * An empty bound stays empty instead of becoming 0, so an open end of the range is not sent as a
 * price. '99.6' becomes 100, and '0' remains a real bound because it is a non-empty string.
 */
const rounded = (bound: string) => bound && Math.round(Number(bound))

const tables: SiteExceptions<() => SiteTable> = {
  'MERCARI': () => ({
    filterItems: [
      onSale(),
      {
        ...oneOf('marketplace', 'search.filterMercariType', 'marketplace', []),
        defaultValue: '3',
        options: [{ label: $t('common.all'), value: '3' }, { label: 'mercari', value: '1' }, { label: 'shops', value: '2' }],
      },
      price(),
      { ...oneOf('timeSale', 'common.productType', 'timeSale', [['common.all', 'false'], ['common.hasDiscounts', 'true']]), defaultValue: 'false' },
      grades(),
      category(),
      brand(false),
      color(),
    ],
    sortExtras: { recommend: descending, popularity: descending, newest: descending },
    // Replaces the `cid` of the category filter with the linked ids as whole numbers: '12' and
    // '34' give '12,34', and no category gives an empty string.
    derived: filters => ({ cid: entriesOf(filters.category).map(({ linkedId }) => Number.parseInt(String(linkedId))).join() }),
  }),

  'PAYPAY': () => ({
    filterItems: [onSale(), price(), grades(), category(), brand(true), color()],
    firstSort: 'recommend',
    defaults: { sort: 'ranking', order: 'asc' },
    sortExtras: { popularity: descending, newest: descending },
  }),

  'RAKUMA': () => ({
    filterItems: [price(), condition('productStatus', [['common.brandNew', 'new'], ['common.nearUnused', 'used']]), category(), brand(true)],
  }),

  'RAKUTEN': () => ({
    filterItems: [onSale(), price(), condition('news', [['goods_list.newProduct', true], ['goods_list.used', false]]), category()],
    defaults: { news: '' },
    // Written over the bounds of the price filter, so that this site gets whole numbers.
    derived: ({ priceRange }) => ({ priceMin: rounded(priceRangeOf(priceRange).min), priceMax: rounded(priceRangeOf(priceRange).max) }),
  }),

  'SURUGA': () => ({
    filterItems: [
      { ...toggle('inStock', 'common.openForStock', { status: 'off' }), startsOn: true },
      price(),
      condition('saleClassified', counted(['goods_list.newProduct', 'goods_list.used', 'goods_list.presell'], 1)),
      category(),
      { key: 'shop', label: $t('goods_list.shop'), kind: 'shop', insinuateKey: 'sid', single: true },
    ],
    firstSort: 'popularity',
    defaults: { sort: 0, status: 'on' },
  }),

  'ANIMATE': () => ({
    filterItems: [
      onSale(),
      someOf('conditions', 'goods_list.saleType', 'node', [['goods_list.goodsStock', 4], ['goods_details.advance', 3], ['goods_list.astrictShop', 5]]),
      category(),
      { key: 'voiceActor', label: $t('goods_list.voiceActor'), kind: 'brand', insinuateKey: 'aid', single: true },
      { key: 'cartoon', label: $t('goods_list.cartoon'), kind: 'brand', insinuateKey: 'aid', single: true },
    ],
    firstSort: 'popularity',
    // The node 7 is "on sale".
    derived: filters => ({ node: [...valuesOf(filters.conditions), ...filters.onSale ? [7] : []] }),
  }),

  'SELFSTORE': () => ({
    filterItems: [
      price(),
      grades(),
      category(),
      someOf('saleType', 'goods_list.saleType', 'salesType', counted(
        ['goods_list.spotGoods', 'goods_list.insuredProducts', 'goods_list.adjustGoods', 'goods_list.limitedTimeItems'],
        0,
      )),
    ],
    sortExtras: { price: { sort: 'price' } },
    // This parameter counts the grades from 0, so grades 1 and 3 are sent as '0,2'. It has a name
    // of its own and goes out beside `itemConditionId`.
    derived: filters => ({ selfStoreProductStatus: valuesOf(filters.conditions).map(grade => Number(grade) - 1).join() }),
  }),

  'YAHOO-AUCTIONS': () => ({
    filterItems: [
      price(),
      conditions([['common.brandNew', 1], ['common.nearUnused', 3], ['common.noDirt', 4], ['common.dirt', 6], ['common.veryPoor', 7]]),
      oneOf('authenticity', 'yahooDaily.authenticityIdentification', 'isAppraisal', [
        ['yahooDaily.withAuthenticityVerification', 1],
        ['yahooDaily.noAuthenticityIdentification', 0],
      ]),
      oneOf('sellerCategory', 'yahooDaily.sellerCategory', 'batch', [['yahooDaily.shop', 1], ['yahooDaily.personal', 2]]),
      oneOf('auctionType', 'yahooDaily.biddingMethod', 'fixed', [['yahooDaily.biddingPrice', 2], ['yahooDaily.price', 1]]),
    ],
    firstSort: 'recommend',
    defaults: { condition: 'score2' },
  }),

  'ZOZOTOWN': () => ({
    filterItems: [
      price('ppris', 'pprie'),
      toggle('discount', 'goods_list.whetherDiscounts', { priceType: 'sale' }),
      toggle('presell', 'goods_list.whetherPresell', { pstype: 2 }),
      { ...toggle('secondHand', 'goods_list.secondHand', { pgtype: 2 }), label: $t('common.search') + $t('goods_list.secondHand') },
      category(['categoryOne', 'categoryTwo']),
      brand(true, 'brand'),
      oneOf('sex', 'goods_list.gender', 'sex', [
        ['goods_list.g_men', 'men'],
        ['goods_list.g_lady', 'women'],
        ['goods_list.g_boy', '8512_416839'],
        ['goods_list.g_girl', '8512_416840'],
      ]),
      { ...color(), insinuateKey: 'pCocid', byPosition: true },
    ],
    // The brand is sent by the name of the first entry. The values for boys and girls are not
    // sexes to this site: '8512_416839' becomes `sex: 'kids'` with the value itself in `kids`,
    // while 'men' and 'women' stay as the filter set them.
    derived: ({ brand, sex }) => ({
      brand: entriesOf(brand)[0]?.name,
      ...sex && sex !== 'men' && sex !== 'women' ? { sex: 'kids', kids: sex } : {},
    }),
  }),

  'BUNJANG': () => ({
    filterItems: [
      onSale(),
      { ...oneOf('freeShipping', 'common.whetherToPackageOrNot', 'shippingPayerId', [['common.all', ''], ['common.freeShip', '2']]), defaultValue: '' },
      category(),
    ],
    firstSort: 'recommend',
    defaults: { sort: 'score' },
    sortExtras: { price: { order } },
    // The choice "all" has an empty value and adds nothing; '2' adds this flag to the
    // `shippingPayerId` that the filter sends.
    derived: ({ freeShipping }) => freeShipping ? { freeShipping: true } : {},
  }),

  'MAGI': () => ({
    filterItems: [onSale(), price(), conditions(counted(['goods_list.newProduct', 'goods_list.secondHand'], 1)), category()],
  }),
}

/** Nobody tells the brands and colours of other sites. */
const otherSites = (): SiteTable => ({ filterItems: [price(), category()] })

/**
 * The name is normalized first because the tables are keyed by normalized site values. A site
 * without an entry gets price and category only.
 */
export const siteTableOf = (site: string): SiteTable => (tables[normalizeSiteValue(site)] ?? otherSites)()
