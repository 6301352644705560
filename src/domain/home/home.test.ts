/*
 * Checks which banners the home page shows and which background a category ends up with. The clock
 * is faked, because `isBannerShown` takes no time of its own to compare with.
 */
import type { HomeBanner } from './home'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { defaultBgConfig, isBannerShown, withBackground } from './home'

describe('the home page', () => {
  beforeEach(() => {
    vi.useFakeTimers({ now: chinaTime('2026-03-01 12:00:00') })
    // Vitest runs a function returned from `beforeEach` as the cleanup after each test.
    return () => vi.useRealTimers()
  })

  // The fourth row ends at exactly the faked time and is still shown, so the end is inclusive; its
  // `APP` matches whatever the case.
  it.each<[Partial<HomeBanner>, boolean]>([
    [{}, true],
    [{ visible: false }, false],
    [{ minVersion: '40032' }, false],
    [{ minVersion: 40031, displayTime: ['2026-03-01 00:00:00', '2026-03-01 12:00:00'], channels: ['h5', 'APP'] }, true],
    [{ displayTime: ['2026-03-01 12:00:01', '2026-03-02 00:00:00'] }, false],
    [{ channels: ['h5'] }, false],
  ])('a banner with %j is shown: %s', (banner, isShown) =>
    expect(isBannerShown({ visible: true, ...banner }, 40031)).toBe(isShown))

  // Of a background of type `default` only `couponColor` survives, so blue is dropped; any other
  // type passes through without defaults being filled in.
  it.each([
    [undefined, defaultBgConfig],
    [{ type: 'default', couponColor: 'red', bgColor: 'blue' }, { ...defaultBgConfig, couponColor: 'red' }],
    [{ type: 'own', bgColor: 'blue' }, { type: 'own', bgColor: 'blue' }],
  ])('a category with the background %j has %j', (backgroundConfig, shown) =>
    expect(withBackground({ categoryId: 1, categoryName: '动漫', backgroundConfig }).backgroundConfig).toEqual(shown))
})
