import type { Footprint } from '@/api/footprints'
import { groupBy } from '@/utils/lists'
import { chinaDay, chinaTime } from '@/utils/serviceTime'

export interface Day {
  /** "2024年03月05日" */
  title: string
  visits: Footprint[]
}

function titleOf({ date }: Footprint): string {
  const time = Number(date) || chinaTime(String(date))
  return Number.isNaN(time) ? '' : chinaDay(time).replace(/(\d+)-(\d+)-(\d+)/, '$1年$2月$3日')
}

/** By China's calendar, in the order in which the days first occur. */
export const daysOf = (visits: Footprint[]): Day[] => [...groupBy(visits, titleOf)].map(([title, visits]) => ({ title, visits }))
