import type { SiteFilterConfig } from './searchConfig'
import { chinaTime } from '@/utils/serviceTime'

/** In percent. */
const discountTags = ['30', '20', '10']

/** The discount zone is narrowed by a least discount or by a category, never by both. */
export interface DiscountChoice { kind: 'discount' | 'category', value: string, name: string }

export const isSameChoice = (one?: DiscountChoice, other?: DiscountChoice) => one?.kind === other?.kind && one?.value === other?.value

export const discountChoices = (categories: { categoryId: number | string, name: string }[]): DiscountChoice[] => [
  ...discountTags.map(value => ({ kind: 'discount' as const, value, name: `${value}%OFF` })),
  ...categories.map(({ categoryId, name }) => ({ kind: 'category' as const, value: String(categoryId), name })),
]

export const discountQueryOf = (choice?: DiscountChoice) => ({
  cid: choice?.kind === 'category' ? choice.value : '',
  dualpriceDiscountPercentageMin: choice?.kind === 'discount' ? choice.value : '',
})

/** What reports call it. */
export const buildFilterInfo = (choice?: DiscountChoice) => choice ? `${choice.kind === 'category' ? '分类' : '折扣'}=${choice.name}` : ''

const among = <Row extends { key: string }>(rows: Row[], keys: string[]) => keys.flatMap(key => rows.filter(row => row.key === key))

/** What the Suruga-ya shop offers of Mercari's orders and filters. */
export const surugaZoneConfig = (mercari: SiteFilterConfig): SiteFilterConfig => ({
  ...mercari,
  sortOptions: among(mercari.sortOptions, ['newest', 'recommend', 'price']),
  filterItems: among(mercari.filterItems, ['priceRange', 'onSale', 'productType', 'condition', 'category']),
})

const ruleArticles = [['2025-09-22', 1136], ['2025-09-15', 1134], ['2025-09-08', 1132], ['2025-09-01', 1130]] as const

/** The article with the rules of the campaign for Mercari's shops, which changed from week to week. */
export const getArticleId = (now: number) => ruleArticles.find(([day]) => chinaTime(day) <= now)?.[1]
