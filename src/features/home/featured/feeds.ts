import type { HomeGroups } from '@/domain/home/home'

/** "product" and "article" are the feeds that this client can draw. */
export interface FeedTab { key: string, name: string }

const builtIn: FeedTab[] = [{ key: 'product', name: '精选商品' }, { key: 'article', name: '精选文章' }]

/** The feeds that the staff shows, or else ours. */
export function feedTabs(selection?: HomeGroups['newHomeSelection'] | null): FeedTab[] {
  const shown = Array.isArray(selection) ? selection.filter(tab => tab?.visible) : []
  return shown.length > 0 ? shown : builtIn
}

/** Large numbers are told in ten thousands: "2W+". */
export function getVisitCount(visit?: number | string | null) {
  const count = Number(visit) || 0
  return count >= 10_000 ? `${Math.floor(count / 10_000)}W+` : String(count)
}
