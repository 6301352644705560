import type { LinkEntry } from '../links/link'
import type { Amount } from '../product/product'
import { clamp } from '@/utils/clamp'
import { groupThousands } from '../money/price'

/** A card of goods that is advertised below a banner. */
export interface MallHotModule {
  hotJumpType?: number
  hotJumpLink?: string
  /** Yen, perhaps with separators. */
  priceFirst?: Amount
  priceSecond?: Amount
  mainUrl?: string
  subsidiaryUrl?: string
}

export interface MallBanner {
  imageUrl: string
  jumpType?: number
  jumpUrl?: string
  /** 1 wants white letters on the picture. */
  navBgColor?: number
  /** The new arrivals, then the best sellers. */
  hotModules?: MallHotModule[]
  couponFontColor?: string
  /** Despite its name, the address of a picture. */
  couponBgColor?: string
}

const linkKinds: Partial<Record<number, LinkEntry['jumpType']>> = { 1: 'embed', 3: 'external' }

/** Nothing for a blank address. */
export const mallLink = (url = '', jumpType = 0): LinkEntry | undefined =>
  url?.trim() ? { url, jumpType: linkKinds[jumpType] ?? 'platform' } : undefined

/** Whole yen, of whatever the staff have typed. */
export function formatPrice(amount?: Amount | null): string {
  const yen = Number(String(amount ?? '').replace(/[,，\s]/g, ''))
  return Number.isFinite(yen) ? groupThousands(Math.round(yen)) : '0'
}

/** In pixels of scrolling. */
const opacityMaxDistance = 120
const scrolledFrom = 100

/** How the header stands out against the banner, and against the goods once they pass beneath it. */
export function headerLook(scrollTop: number, banner?: MallBanner) {
  const opacity = clamp(scrollTop, 0, opacityMaxDistance) / opacityMaxDistance
  return { opacity: Math.round(opacity * 100) / 100, isWhite: scrollTop <= scrolledFrom && Number(banner?.navBgColor) === 1 }
}
