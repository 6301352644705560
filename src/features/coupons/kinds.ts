import type { CouponCounts } from '@/api/coupons'
import { $t } from '@/locale'
import { getCurrentRoute, getPreviousRoute } from '@/tracking/route'

/** The tabs of the coupon centre and of the user's coupons. */
const kinds = {
  0: { title: 'common.all', name: 'all', label: 'all 全部' },
  1: { title: 'common.commonCoupons', name: 'general', label: 'general 通用券' },
  3: { title: 'common.categoryCoupon', name: 'category', label: 'category 品类券' },
} as const

export type Kind = `${keyof typeof kinds}`

export const allKinds = Object.keys(kinds) as Kind[]
export const kindTabs = () => allKinds.map(value => ({ value, label: $t(kinds[value].title) }))
export const reportName = (kind: Kind) => kinds[kind].name
export const reportLabel = (kind: Kind) => kinds[kind].label
export const switchReport = (kind: Kind, before: Kind) => ({ 切换目标Tab: reportLabel(kind), 切换前Tab: reportLabel(before) })

export interface CouponSiteEntry { site: string, siteName: string, count?: number }

/** What the filter offers on a tab. */
export const sitesOf = (counts: CouponCounts | undefined, kind: Kind): CouponSiteEntry[] =>
  [{ site: '', siteName: $t('activity.allSites'), count: counts?.total?.[kind] }, ...counts?.couponTypeCount?.[kind] ?? []]

/** The page that the user came from, as reports tell it: its address, and its label where it has one. */
export function sourcePage(labels: Partial<Record<string, string>>, fallback: string): string {
  const route = getPreviousRoute() || getCurrentRoute()
  return route ? `/${route} ${labels[route] ?? ''}`.trim() : fallback
}
