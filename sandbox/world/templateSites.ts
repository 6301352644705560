/*
 * Describes two sites wholly through data: how to search, sort and filter them, and what their
 * home pages show. The two differ in form on purpose of the data itself: one carries its modules
 * as JSON text, the other as parsed values, so a reader of these records must handle both. They
 * share the sort options, of which the second leaves out the recommendation. All of it is fixed
 * when the module is loaded, including the times of the banners.
 */
import type { SiteRecord } from '@/domain/sites/site'
import { chinaTime, day } from './time'

// Sites that the client knows only by what the service says of them.

const sorts = [{ value: 'recommend', name: '推荐' }, { value: 'created_time', name: '最新' }, { value: 'price', name: '价格', type: 'order' }]
/**
 * The value is the place counted from one, as text: N is "1" and 瑕疵品, the seventh, is "7". The
 * numbers hold only within one site, for 未开封 is "1" on the other. A grade put in between shifts
 * the values after it.
 */
const grades = (...names: string[]) => names.map((name, place) => ({ name, value: String(place + 1) }))
/**
 * What is shown and what is searched for are the same word.
 */
const keywords = (...words: string[]) => words.map(word => ({ name: word, value: word }))

/**
 * The days count from the moment of loading, negative ones lying in the past. [-7, 60] is a banner
 * that has run for a week, while [-30, -1] ended yesterday; its status is still true, so only
 * showTime tells that it is over.
 */
const banner = (number: number, link: string, days: [from: number, to: number]) =>
  ({ pic: `/pictures/banners/${number}.svg`, link, status: true, showTime: days.map(count => chinaTime(Date.now() + count * day)) })

/** A home page with everything, and modules that are JSON text. Each of its goods is one of a kind. */
export const hardoff: Partial<SiteRecord> = {
  isTempSite: true,
  isTempBasedSite: true,
  isCouponActive: true,
  productRecommendSwitch: true,
  searchSwitch: true,
  ruleToDetail: '^5\\d{6}$',
  searchSortModule: JSON.stringify(sorts),
  searchFilterModule: JSON.stringify([
    { value: 'inStockOnly' },
    { value: 'priceRange' },
    { value: 'condition', isMultiSelect: true, options: grades('N', 'S', 'A', 'B', 'C', 'D', '瑕疵品') },
    { value: 'shops' },
  ]),
  sellerModule: JSON.stringify({ sellerInfoSwitch: true, sellerInfoItemList: ['sellerRating', 'productCount', 'sellerDescription'] }),
  guiseConfig: JSON.stringify([{
    backgroundColor: '#eef3fa',
    bgImage: '/pictures/backgrounds/2.svg',
    keywordColor: '#1d4f9c',
    claimButtonColor: '#2f62b8',
    searchBoxColor: '#ffffff',
    siteLogo: '/pictures/sites/hardoff.svg',
    siteIntro: '遍布日本的二手连锁店，相机、音响、乐器与游戏机一应俱全。每件商品都经门店逐一检测并标明成色，从全新未开封到可供维修的瑕疵品都能找到，且大多仅此一件。',
  }]),
  bannerConfig: JSON.stringify([
    banner(2, '/pages/tutorial/logistics', [-7, 60]),
    banner(3, '/subPackages/pagesOther/discountZone/list', [-7, 60]),
    banner(5, '/pages/tutorial/logistics', [-30, -1]),
  ]),
  displayKeywordModule: JSON.stringify(keywords('相机', '镜头', '吉他', '耳机', '唱片', '手表', '键盘')),
  verticalProductModule: JSON.stringify([
    { name: '新品到店', fetch_path: 'new', fetch_mark: '', has_page: true },
    { name: '人气精选', fetch_path: 'popular', fetch_mark: '', has_page: false },
    { name: '相机', fetch_path: 'shelf', fetch_mark: 'camera', has_page: true },
    { name: '乐器', fetch_path: 'shelf', fetch_mark: 'guitar', has_page: true },
    { name: '游戏机', fetch_path: 'shelf', fetch_mark: 'console', has_page: true },
  ]),
}

/** A bare home page without tabs, and modules that come parsed. It sells by itself, in variants, and announces goods. */
export const lashinbang: Partial<SiteRecord> = {
  isTempSite: true,
  isTempBasedSite: true,
  searchSwitch: true,
  searchSortModule: sorts.slice(1),
  searchFilterModule: [{ value: 'category' }, { value: 'condition', options: grades('未开封', 'A级', 'B级') }],
  guiseConfig: { siteIntro: '动漫周边的二手专门店。' },
  displayKeywordModule: keywords('手办', '徽章', '玩偶', '漫画'),
}
