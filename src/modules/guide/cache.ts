import type { Screen } from './geometry'
import type { GuidePage, GuideStep, Place } from '@/domain/guide/guide'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { isMeasured } from './geometry'

// Where the targets of a page were last on a screen of this size, by step, for when they can't be measured.

const keyOf = (page: GuidePage, { width, height }: Screen) => `guide_hl_${page}_${width}x${height}` as const

export function saveTargets(page: GuidePage, screen: Screen, steps: GuideStep[]) {
  const measured = steps.flatMap((step, at) => isMeasured(step) ? [[at, step.highlights.map(({ target }) => target)] as const] : [])
  if (measured.length > 0)
    safeSetStorageSync(keyOf(page, screen), Object.fromEntries(measured))
}

export function savedTargets(page: GuidePage, screen: Screen, stepIndex: number): Place[] {
  const saved = (getStorageSync(keyOf(page, screen)) as Record<number, unknown> | null)?.[stepIndex]
  return Array.isArray(saved) ? saved : []
}
