import { normalizeSiteValue } from '@/domain/sites/siteList'

/** These sites show dozens of pictures of a product: they load one ahead only, and can be seen as a list. */
export const hasGallery = (site: string) => ['RAKUTEN', 'ZOZOTOWN'].includes(normalizeSiteValue(site))

/** Whether a slide of the ring has its picture: the one shown, the one before it, and the next few. */
export function isDrawn(slide: number, current: number, count: number, site: string): boolean {
  const ahead = (slide - current + count) % count
  return ahead <= (hasGallery(site) ? 1 : 3) || ahead === count - 1
}

/** Marketplaces answer with a few pixels for a picture that they no longer have. */
export const isSpeck = ({ width, height }: { width: number, height: number }) => Math.min(width, height) < 20
