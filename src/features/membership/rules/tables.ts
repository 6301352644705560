/*
 * Holds the contents of the membership rules as tables of strings whose first row is the headings.
 * Two tables stand alone, one fixed and one translated. Those in `privileges` are drawn by
 * `byLevel` from the shared `levels`, so a changed discount or number of points reaches the tables
 * that use it.
 */
import type { TextKey } from '@/locale'
import { $t } from '@/locale'

/** The headings, then the rows. */
export type Table = string[][]

export const growthMethods: Table = [
  ['成长方法', '成长值', '每日次数'],
  ['购买商品', '实付金额×0.02', '不限'],
  ['每日签到', '3', '1'],
  ['浏览商品', '1', '10'],
  ['浏览文章', '1', '10'],
  ['助力点赞', '1', '10'],
  ['手动收货', '50', '不限'],
  ['其他', '敬请期待', '-'],
]

/**
 * A function, so that the texts are looked up at each call and not once at import. The keys run
 * from `td1_name` to `td3_value`, three cells to a row.
 */
export const growthTypes = (): Table => [
  ([1, 2, 3] as const).map(column => $t(`vipRule.table_title_th${column}`)),
  ...([1, 2, 3] as const).map(row => (['name', 'key', 'value'] as const).map(cell => $t(`vipRule.table_content_td${row}_${cell}`))),
]

/** For each level: the fold of its coupon without a threshold, that of those for large orders and their number, and the birthday points. */
const levels = [
  { fold: 95, points: 100 },
  { fold: 95, large: [92, 1], points: 200 },
  { fold: 9, large: [9, 1], points: 300 },
  { fold: 88, large: [88, 1], points: 600 },
  { fold: 85, large: [85, 1], points: 700 },
  { fold: 85, large: [85, 2], points: 800, hasService: true },
  { fold: 8, large: [85, 5], points: 1000, hasService: true },
]

/**
 * The level number is the position in `levels`, so the order of that array matters. `cells` must
 * return as many texts as there are `headings`, as the level column is added here. The first entry
 * becomes Lv1 and has no `large`, hence a '-' for its second coupon.
 */
const byLevel = (headings: string[], cells: (level: typeof levels[number]) => string[]): Table =>
  [['等级', ...headings], ...levels.map((level, at) => [`Lv${at + 1}`, ...cells(level)])]

/** `site` is the marketplace that the coupons are named after, if any. */
export const privileges = (site: string): { title: TextKey, introduction: TextKey, footer: TextKey, table: Table }[] => [
  {
    title: 'membershipLevel.upgradeWelfare',
    introduction: 'vipRule.upgradeWelfareIntroduceRule',
    footer: 'vipRule.upgradeWelfareIntroduceRule2',
    table: byLevel(['商城无门槛优惠券', '商城满减优惠券'], ({ fold, large }) => [`${site}${fold}折优惠券*1`, large ? `${site}满1万${large[0]}折优惠券*${large[1]}` : '-']),
  },
  {
    title: 'membershipLevel.exclusiveBenefits',
    introduction: 'vipRule.exclusiveBenefitsRule',
    footer: 'vipRule.exclusiveBenefitsRule2',
    table: byLevel(['客服绿色极速通道', '专项运费折扣', '积分抵运费'], ({ hasService }) => [hasService ? '•' : '-', '-', '-']),
  },
  {
    title: 'vipRule.birthdayGiftPackage',
    introduction: 'vipRule.birthdayGiftPackageRule',
    footer: 'vipRule.birthdayGiftPackageRule2',
    table: byLevel(['生日贺卡', '生日积分', '成长值翻倍', '商城无门槛优惠券'], ({ fold, points }) => ['•', `${points}分`, '2倍', `${site}商城无门槛${fold}折优惠券*1`]),
  },
]
