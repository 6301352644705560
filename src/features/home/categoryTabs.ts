import type { HomeBackground, HomeBanner, HomeCategory } from '@/domain/home/home'
import { defaultBgConfig } from '@/domain/home/home'

/** Where a tab, or the line under it, stands in the row; in pixels. */
export interface Span { left: number, width: number }

const bannerLook = ['bgImage', 'navStyle', 'navFontColor', 'activeLineColorStart', 'activeLineColorEnd'] as const

/** The home page itself looks like a banner, as far as that one says how. */
export function lookOf(banner: Partial<HomeBanner> = {}): HomeBackground {
  const own = bannerLook.filter(field => banner[field]).map(field => [field, banner[field]])
  return { ...defaultBgConfig, ...Object.fromEntries(own) }
}

export const listTabs = (categories: HomeCategory[], banner?: Partial<HomeBanner>): HomeCategory[] =>
  [{ categoryId: 'index', categoryName: '首页', backgroundConfig: lookOf(banner) }, ...categories]

/** The pictures that the top of the page may show next: that of the banner to come, and those of the tabs on both sides. */
export function nextBackgrounds(tabs: HomeCategory[], active: number, banners: Partial<HomeBanner>[], bannerIndex: number): string[] {
  const looks = [active === 0 && banners[(bannerIndex + 1) % banners.length], tabs[active - 1]?.backgroundConfig, tabs[active + 1]?.backgroundConfig]
  return looks.flatMap(look => (look && look.bgImage) || [])
}

/** How far a row is scrolled that has this tab in its middle. */
export const scrollToCentre = ({ left, width }: Span, rowWidth: number) =>
  Math.max(0, Math.round(left + width / 2 - rowWidth / 2))

/** What the line shows of a switch while a finger drags the page: the way to the neighbour, and how much of it is done. */
export function previewSwitch(tabs: Span[], active: number, offset: number, threshold = 120) {
  const direction = offset < 0 ? 1 : -1
  const from = tabs[active]
  const to = tabs[active + direction]
  if (!to)
    return { direction: 0, ratio: 0, line: from }
  const ratio = Math.min(1, Math.abs(offset) / threshold)
  const between = (start: number, end: number) => start + (end - start) * ratio
  return { direction, ratio, line: { left: between(from.left, to.left), width: between(from.width, to.width) } }
}
