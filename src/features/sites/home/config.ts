import type { LinkEntry } from '@/domain/links/link'
import type { SiteRecord } from '@/domain/sites/site'
import { checkTime } from '@/domain/links/link'
import { safeParseModule, safeParseObject } from '@/domain/sites/modules'
import { opaque, withOpacity } from '@/utils/colour'

// What a site's record says of its home page.

type Colour = 'keywordColor' | 'claimButtonColor' | 'searchBoxColor' | 'backgroundColor' | 'viewAllBgColor'
export type Guise = Partial<Record<Colour | 'siteIntro' | 'bgImage' | 'siteLogo', string>>

export interface TabEntry { name?: string, fetch_path?: string, fetch_mark?: string, has_page?: boolean }

export const guiseOf = (site?: SiteRecord): Guise => safeParseObject<Guise>(site?.guiseConfig)

export const keywordsOf = (site?: SiteRecord) => safeParseModule<{ name?: string, value: string }>(site?.displayKeywordModule).filter(({ value }) => value)

export const bannersOf = (site?: SiteRecord) =>
  safeParseModule<LinkEntry & { status?: boolean }>(site?.bannerConfig).filter(entry => entry.status !== false && checkTime(entry))

export const tabEntriesOf = (site: SiteRecord) => safeParseModule<TabEntry>(site.verticalProductModule).filter(entry => entry.fetch_path)

const defaultColour = '#f1f1f1'

const pageColour = ({ backgroundColor }: Guise) => backgroundColor || defaultColour

/** The colour seen through, or the fallback where its notation is unknown. */
const seenThrough = (colour: string, opacity: number, fallback: string) => withOpacity(opaque(colour) ?? fallback, opacity)

/** The site's picture stands at the top, behind a veil of the page's colour. */
export function pageBackground(guise: Guise, addressOf: (picture: string) => string): string {
  const colour = pageColour(guise)
  if (!guise.bgImage)
    return colour
  const veil = seenThrough(colour, 0.15, defaultColour)
  const place = `top center / 100% ${uni.upx2px(500)}px no-repeat`
  return `linear-gradient(${veil}, ${veil}) ${place}, url("${addressOf(guise.bgImage)}") ${place} ${colour}`
}

/** Lets the end of a cut introduction fade into what lies behind it. */
export function toggleBackground(guise: Guise, hasBanners: boolean): string {
  const colour = guise.viewAllBgColor || (hasBanners ? '#fff' : pageColour(guise))
  return `linear-gradient(to right, ${seenThrough(colour, 0, '#fff')}, ${colour} ${uni.upx2px(80)}px)`
}
