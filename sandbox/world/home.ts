/*
 * Builds the home page's starting configuration for the sandbox: banners, the grid of sites and
 * tools, coupon and marketing blocks, and the levels of the pop-ups. Banners and marketing pieces
 * are made from a number that counts from 1 and picks the matching entry of both `banners` and
 * `targets`, so these two lists must stay in step. `createHomeSettings` puts everything together
 * with display windows reckoned from `now`, and mixes expired, hidden, undated and broken records
 * in with the good ones. The grid comes from `createTools`, which builds a fresh list on each
 * call.
 */
import type { Products } from './products'
import type { HomeBanner, HomeGroups } from '@/domain/home/home'
import type { MarketingItem } from '@/domain/home/marketing'
import type { DiamondEntry, ToolEntry } from '@/domain/home/toolGrid'
import type { SiteRecord } from '@/domain/sites/site'
import { banners } from '../pictures/banners'
import { toolUrl } from '../pictures/tools'
import { createHomeCategories } from './homeCategories'
import { chinaTime, day } from './time'

/** Where each drawn banner leads, in their order. */
const targets = [
  '/pages/activity/newcomer_giftPack/index',
  '/pages/tutorial/logistics',
  '/subPackages/pagesOther/discountZone/list',
  '/subPackages/search/shopsSuruga/index',
  '/subPackages/search/siteColleize/index',
  '/subPackages/pages/auction/index',
  `/subPackages/search/goodsList/index?siteValue=RAKUTEN&keyword=${encodeURIComponent('抹茶')}`,
  '/pages/tutorial/service_description',
  '/subPackages/pagesOther/goods_cate/goods_cate?siteValue=ZOZOTOWN',
  '/subPackages/pagesOther/goods_cate/goods_cate?siteValue=SURUGA',
  '/subPackages/pages/invite/index',
  '/subPackages/pagesOther/news_details/index?id=3007',
]

/**
 * Numbers, not indexes, of the banners that ask for a login: 1 leads to the gift pack for
 * newcomers, 11 to the invitation page.
 */
const personal = [1, 11]

/**
 * Number 4 gets id 704, the title of `banners[3]` and the link of `targets[3]`. A number past the
 * end of `banners` throws on reading the title. The display time is left to the caller.
 */
const bannerAt = (number: number): HomeBanner => ({
  id: 700 + number,
  title: banners[number - 1].title,
  mobileImage: `/pictures/banners/${number}.svg`,
  mobileLink: targets[number - 1],
  jumpType: 'platform',
  loginVerify: personal.includes(number),
  visible: true,
  channels: ['APP', 'H5'],
  bgImage: `/pictures/backgrounds/${number}.svg`,
  bgColor: '',
  navStyle: 'light',
  navFontColor: '#ffffff',
  activeLineColorStart: '#ffffff',
  activeLineColorEnd: banners[number - 1].colours[1],
  couponColor: '',
})

/**
 * Takes the shape first, so that the makers differ only in the folder of their pictures. Title,
 * link and login rule are those of the banner with the same number: tile 8 shows
 * `/pictures/tiles/8.svg` and leads to `targets[7]`.
 */
const marketingAt = (shape: 'strips' | 'tiles' | 'blocks') => (number: number): MarketingItem => ({
  url: `/pictures/${shape}/${number}.svg`,
  title: banners[number - 1].title,
  link: targets[number - 1],
  jumpType: 'platform',
  loginRequired: personal.includes(number),
  visible: true,
})

/**
 * These take the number alone, so `block` can be handed straight to `map`, whose extra index is
 * ignored.
 */
const [strip, tile, block] = [marketingAt('strips'), marketingAt('tiles'), marketingAt('blocks')]

/**
 * `place` is the index that `map` passes. `createTools` sends nine sites at most, so the ids run
 * from 801 to 809 and stay below those of the tools, which begin at 820.
 */
export function siteTool(site: SiteRecord, place: number): DiamondEntry {
  const { value, Text: siteName, headImage } = site
  return { id: 801 + place, itemType: 1, icon: headImage!, siteName, originSite: value, info: JSON.stringify(site) }
}

/**
 * Moves `name` to `toolName` and keeps the id twice, as `id` and as `toolId`. An `itemType` of 2
 * tells a tool from a site, which has 1.
 */
export const toolSlot = ({ name, ...tool }: ToolEntry): DiamondEntry => ({ ...tool, itemType: 2, toolName: name, toolId: tool.id })

/**
 * Ids follow the position, from 820 to 827, so moving a row gives it another id. The order also
 * decides which five tools `createTools` puts into the grid. `as const` keeps the rows as tuples,
 * so that `sign` isn't widened to any string.
 */
export const toolCatalogue: ToolEntry[] = ([
  ['运费估算', 'calculator', '/subPackages/pages/calculate/calculate'],
  ['每日签到', 'calendar-check', '/pages/activity/check_in/index'],
  ['领券中心', 'ticket-percent', '/pages/users/user_get_coupon/index'],
  ['竞拍专区', 'gavel', '/subPackages/pages/auction/index'],
  ['煤炉折扣', 'badge-percent', '/subPackages/pagesOther/discountZone/list'],
  ['订阅上新', 'bell-ring', '/subPackages/pagesB/subscribe/index'],
  ['邀请有礼', 'gift', '/subPackages/pages/invite/index'],
  ['新手攻略与常见问题解答', 'lightbulb', '/pages/tutorial/strategy?isInner=H5'],
] as const).map(([name, sign, linkUrl], place) => ({ id: 820 + place, icon: toolUrl(sign), name, linkUrl, linkType: 2 }))

/** The staff's records; a text is one that was stored broken. */
type Stored<Groups> = { [Key in keyof Groups]: Groups[Key] extends (infer Entry)[] ? (Entry | string)[] : never }

/**
 * A reader has to sort out the texts before touching an entry's fields. `popupManagement` stands
 * outside `Stored` and holds objects only.
 */
export type HomeSettings = Stored<HomeGroups> & { popupManagement: object[] }

/** Sites and tools by turns, as the grid of the home page shows them until a user arranges his own. */
export function createTools(sites: SiteRecord[]): DiamondEntry[] {
  // The first site is taken out to be pinned; sites after the ninth are dropped.
  const [first, ...shops] = sites.slice(0, 9).map(siteTool)
  // With nine sites this gives 14 entries: the pinned one, four sites, five tools, four sites.
  // Fewer sites shorten the runs of sites, not that of the tools.
  return [{ ...first, isFixed: true }, ...shops.slice(0, 4), ...toolCatalogue.slice(0, 5).map(toolSlot), ...shops.slice(4)]
}

/** What the staff set up for the home page. */
export function createHomeSettings(now: number, products: Products, sites: SiteRecord[]): HomeSettings {
  // Days before or after `now`: `from(-3, 30)` began three days ago and ends in thirty. The
  // windows are worked out once and don't move while the sandbox runs.
  const from = (start: number, end: number) => [chinaTime(now + start * day), chinaTime(now + end * day)]
  const current = from(-3, 30)
  const over = from(-30, -2)
  // Has the two places of a real window, but neither text is a date.
  const unreadable = ['二月初', '待定']

  // In the entries below, what follows a spread replaces what the spread brought: banner 6 loses
  // both 'APP' and 'H5' to 'MP'. The bare texts that end two of the lists are cut-off JSON, which
  // `Stored` allows for. `minVersion` comes as a text on a banner and as a number on a block.
  return {
    newHomeClassify: [...createHomeCategories(products, sites), '{"categoryId":21,"categoryName":"限时'],
    newHomeBanner: [
      ...[4, 3, 1, 7, 9, 12].map(number => ({ ...bannerAt(number), displayTime: current })),
      { ...bannerAt(2), displayTime: over },
      { ...bannerAt(5), displayTime: unreadable },
      { ...bannerAt(6), channels: ['MP'] },
      { ...bannerAt(8), minVersion: '99999' },
      { ...bannerAt(10), visible: false },
      '{"id":799,"title":"未保存完的',
    ],
    newHomeKingKong: createTools(sites),
    newHomeCouponCenter: [
      { dateRange: over, amount: 8, unit: '折', subTitle: '上期新人礼' },
      { dateRange: unreadable, amount: 100, unit: '日元', subTitle: '日期未定' },
      { dateRange: current, amount: 500, unit: '日元', subTitle: '新人专享' },
    ],
    newHomeMarketing: [{
      template: 3,
      one: [strip(2)],
      two: [tile(6), tile(8)],
      left: [...[10, 6, 5, 2].map(block), { ...block(9), showTime: over }, { ...block(12), minVersion: 99_999 }],
      // An unreadable date hides none of these.
      right: [{ ...tile(8), showTime: unreadable }, tile(11)],
    }],
    newHomeSelection: [
      { key: 'product', name: '精选商品', visible: true },
      { key: 'article', name: '精选文章', visible: true },
      { key: 'video', name: '开箱视频', visible: false },
    ],
    newHomeBuoy: [],
    newHomePopup: [],
    /** Which pop-ups may come, level by level; each decides itself whether it has a reason. */
    popupManagement: [{
      id: 881,
      popupPrivacy: { uniqueKey: 'privacyDialogRef', levelId: 1, sort: 1, status: true },
      popupVersion: { uniqueKey: 'versionUpdateDialogRef', levelId: 1, sort: 2, status: true },
      popupNotice: { uniqueKey: 'customPopUpWindow', levelId: 2, sort: 1, status: true },
      popupBirthday: { uniqueKey: 'birthdayPopupRef', levelId: 2, sort: 2, status: true },
      popupGuide: { uniqueKey: 'guideComponentRef', levelId: 3, sort: 1, status: true },
      popupAnniversary: { uniqueKey: 'anniversaryPopupRef', levelId: 4, sort: 1, status: true },
      popupRanking: { uniqueKey: 'rankingActivityPopupRef', levelId: 5, sort: 1, status: true },
      popupNoticeAuth: { uniqueKey: 'noticeAuthDialogRef', levelId: 6, sort: 1, status: true },
    }],
  }
}
