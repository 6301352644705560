import { addQuery, hasQuery } from '@/utils/address'
import { parseJson } from '@/utils/json'
import { isCurrent } from '@/utils/serviceTime'

/** A link that the service configures: banners, menus, floats, pop-ups. Their other fields stand beside these. */
export interface LinkEntry {
  /** A page of the client, an address of the web mall, or any scheme that the phone opens; see `jumpType`. */
  url?: string
  link?: string
  pic?: string
  /** "platform" when absent. */
  jumpType?: 'embed' | 'platform' | 'external' | ''
  loginRequired?: boolean | number | string
  /** Start and end, in milliseconds or as date texts; a list, or the JSON text of one. */
  showTime?: (number | string)[] | string
  /** The lowest version code that shows it. */
  minVersion?: number | string
  /** "APP" is this client; a list, the JSON text of one, or names joined by commas. */
  channels?: string[] | string
  /** In the web mall: leave out the navigation bar. */
  showAppNavBar?: boolean
}

export const needsLogin = ({ loginRequired }: LinkEntry) => ['true', '1'].includes(String(loginRequired))

/** A window that can't be read at all hides nothing; one with an unreadable end is never open. */
export function checkTime({ showTime }: LinkEntry, now = Date.now()): boolean {
  const span = parseJson(showTime)
  return !Array.isArray(span) || span.length !== 2 || isCurrent(span, now)
}

export const checkVersion = ({ minVersion }: LinkEntry, appVersion: number) => !minVersion || appVersion >= Number(minVersion)

/** An empty list is for no channel, an empty text for all. */
export function checkChannel({ channels }: LinkEntry): boolean {
  const told = parseJson(channels)
  if (!told)
    return true
  const list = typeof told === 'string' ? told.split(',').map(name => name.trim()) : told
  return !Array.isArray(list) || list.includes('APP') || list.includes('app')
}

/** The zones that begin a funnel, and its entry. */
const zones = [
  ['/subPackages/pagesOther/discountZone/', 'home_mercari'],
  ['/subPackages/search/shopsSuruga/index', 'home_shops_surugaya'],
  ['/subPackages/search/siteColleize/index', 'home_collezie'],
]
const subscriptions = '/subPackages/pagesB/subscribe/index'
const anniversary = 'subPackages/pagesB/anniversary/index'

/** What zones and subscriptions call the places of the home page that lead to them. */
const entrances: Partial<Record<string, string>> = { HOME_BANNER: '首页banner', HOME_TOOLBAR: '金刚区', FLOAT_WINDOW: '浮标' }

const addOnce = (link: string, name: string, value: string) => hasQuery(link, name) ? link : addQuery(link, { [name]: value })

/** Tells the activity of the anniversary which page sent the user there. */
export const withActivityPageSource = (link: string, source: string) =>
  link.includes(anniversary) ? addOnce(link, 'page_source', source) : link

/** Tells pages what the statistics want to know of the way to them; `source` is where the link stands. */
export function withSource(link: string, source: string): string {
  const zone = zones.find(([path]) => link.includes(path))
  const told = withActivityPageSource(link, source)
  const inFunnel = zone ? addOnce(told, 'gsChain', zone[1]) : told
  return zone || link.includes(subscriptions) ? addOnce(inFunnel, 'sourcePage', entrances[source] ?? source) : inFunnel
}

const tabPages = ['/pages/index/index', '/pages/site/index', '/pages/order_addcart/index', '/pages/my/index']

export const isTabPage = (address: string) => tabPages.includes(address.split('?')[0])
