import type { Screen } from './geometry'
import type { GuideHighlight, GuidePage, GuideStep } from '@/domain/guide/guide'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { isMeasured } from './geometry'

// Where the highlights of a page were last on a screen of this size, by step, for when they can't be measured.

const keyOf = (page: GuidePage, { width, height }: Screen) => `guide_hl_${page}_${width}x${height}` as const

export function saveHighlights(page: GuidePage, screen: Screen, steps: GuideStep[]) {
  const measured = steps.flatMap((step, at) => isMeasured(step) ? [[at, step.highlights] as const] : [])
  if (measured.length > 0)
    safeSetStorageSync(keyOf(page, screen), Object.fromEntries(measured))
}

export function savedHighlights(page: GuidePage, screen: Screen, stepIndex: number): GuideHighlight[] {
  const saved = (getStorageSync(keyOf(page, screen)) as Record<number, unknown> | null)?.[stepIndex]
  return Array.isArray(saved) ? saved : []
}
