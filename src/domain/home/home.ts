import type { LinkEntry } from '../links/link'
import type { MarketingConfig } from './marketing'
import { isCurrent } from '@/utils/serviceTime'

/** How the top of the home page looks. */
export interface HomeBackground {
  type?: string
  /** A picture; the page has a background of its own when there is none. */
  bgImage: string
  bgColor: string
  navStyle: string
  navFontColor: string
  /** The line under the chosen category. */
  activeLineColorStart: string
  activeLineColorEnd: string
  couponColor: string
}

export const defaultBgConfig: HomeBackground = {
  type: 'default',
  bgImage: '',
  bgColor: '',
  navStyle: 'default',
  navFontColor: '#333333',
  activeLineColorStart: '#ff8192',
  activeLineColorEnd: '#fff9d2',
  couponColor: '',
}

export interface HomeCategory {
  categoryId: number | string
  categoryName: string
  backgroundConfig?: Partial<HomeBackground>
  couponList?: { id: number }[]
  recommendList?: { name: string, image: string, type: string, keyword?: string, siteInfo?: { value: string, Text?: string } }[]
}

export interface HomeBanner extends HomeBackground {
  id: number | string
  title: string
  mobileImage: string
  mobileLink: string
  jumpType: LinkEntry['jumpType']
  loginVerify?: boolean | number | string
  showAppNavBar?: boolean
  visible: boolean
  /** The lowest version code that shows it. */
  minVersion?: number | string
  /** From when until when, such as "2026-01-31 20:00:00". */
  displayTime?: string[]
  /** "app" is this client; all when empty. */
  channels?: string[]
}

/** What is offered to guests; "gift" welcomes newcomers. */
export interface HomePopup {
  id: number | string
  type: string
  /** Its picture. */
  url?: string
  title?: string
  visible?: boolean
  /** From when until when, such as "2026-01-31 20:00:00". */
  showTime?: string[]
}

/** What the staff sets up for the home page, by group. */
export interface HomeGroups {
  newHomeClassify: HomeCategory[]
  newHomeBanner: HomeBanner[]
  newHomeKingKong: object[]
  newHomeCouponCenter: { dateRange: string[], amount: number | string, unit: string, subTitle: string }[]
  newHomeMarketing: MarketingConfig[]
  newHomeSelection: { key: string, name: string, visible: boolean }[]
  newHomeBuoy: (LinkEntry & { id?: number | string, name?: string, configStatus?: boolean })[]
  newHomePopup: HomePopup[]
}

export const noHomeGroups = (): HomeGroups => ({
  newHomeClassify: [],
  newHomeBanner: [],
  newHomeKingKong: [],
  newHomeCouponCenter: [],
  newHomeMarketing: [],
  newHomeSelection: [],
  newHomeBuoy: [],
  newHomePopup: [],
})

/** Whether the staff shows a picture in this version of the client; what it says of its time is read apart. */
export const isForClient = ({ visible, minVersion, channels }: Pick<Partial<HomeBanner>, 'visible' | 'minVersion' | 'channels'>, appVersion: number) =>
  Boolean(visible)
  && (!minVersion || appVersion >= Number(minVersion))
  && (!channels?.length || [channels].flat().some(channel => String(channel).toLowerCase() === 'app'))

export const isBannerShown = (banner: Partial<HomeBanner>, appVersion: number) =>
  isForClient(banner, appVersion) && (!banner.displayTime?.length || isCurrent(banner.displayTime))

/** A tab needs a name to show, and an id to ask by. */
export const isCategory = ({ categoryId, categoryName }: HomeCategory) =>
  ['number', 'string'].includes(typeof categoryId) && ['number', 'string'].includes(typeof categoryName) && categoryName !== ''

/** A category without a background of its own has the common one. */
export function withBackground(category: HomeCategory): HomeCategory {
  const { backgroundConfig: own } = category
  return own && own.type !== 'default'
    ? category
    : { ...category, backgroundConfig: { ...defaultBgConfig, couponColor: own?.couponColor ?? '' } }
}

/** The categories that the user wants to see, in their order. */
export const sortCategories = (categories: HomeCategory[], order: { id: number | string }[]) =>
  order.flatMap(({ id }) => categories.filter(({ categoryId }) => Number(categoryId) === Number(id)))
