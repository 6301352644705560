import type { LinkEntry } from '../links/link'
import { isRecord } from '@/utils/isRecord'
import { recordsIn } from '@/utils/recordsIn'

/** Each key names a style variable. */
export type ColorSet = Record<string, unknown>

export interface HotspotPopup { title?: string, content?: string, confirmText?: string }

export interface CostHotspot {
  position?: unknown
  /** Goes before `link`. */
  popup?: HotspotPopup
  link?: string
  jumpType?: LinkEntry['jumpType']
  showAppNavBar?: boolean
}

export interface CostBlock {
  /** "text" or "image"; any other draws nothing. */
  type?: string
  visible?: unknown
  content?: string
  titleImg?: string
  /** A text without card and heading. */
  plain?: boolean
  img?: string
  width?: string | number
  align?: string
  hotspots?: CostHotspot[]
}

export interface TabLook {
  title?: string
  width?: string
  bgImg?: string
  activeBgImg?: string
  textColor?: string
  activeTextColor?: string
}

export interface CostSubModule { visible?: unknown, tab?: TabLook, components?: CostBlock[], colors?: ColorSet }

export interface CostModule extends CostSubModule {
  /** A link with this target switches to the tab. */
  key?: string
  banner?: { bgImg?: string, tipsBgImg?: string }
  /** The look that its sub-tabs share. */
  subTab?: TabLook
  subModules?: CostSubModule[]
  topGap?: string | number
}

/** The fee tutorial as the staff set it up. */
export interface CostConfig {
  global?: { navbarTitle?: string, colors?: ColorSet, lineBgImg?: string, jiaoBgImg?: string }
  modules?: CostModule[]
}

/** A tab of any fee tutorial, as the header draws it. */
export interface HeaderTab extends TabLook { banner?: CostModule['banner'], subTabs: TabLook[] }

/** Fields whose JSON was stored broken are still texts, and are dropped. */
export const pickConfigNodes = (record: unknown): CostConfig =>
  isRecord(record) ? Object.fromEntries(Object.entries(record).filter(([, value]) => isRecord(value) || Array.isArray(value))) : {}

export const visibleOnly = <Entry extends { visible?: unknown }>(list?: Entry[]) => recordsIn<Entry>(list).filter(({ visible }) => visible !== false)

export const colorsToCssVars = (...sets: unknown[]): Record<string, string> => Object.fromEntries(
  sets.filter(isRecord).flatMap(set => Object.entries(set)).flatMap(([name, value]) => value && typeof value === 'string' ? [[`--${name}`, value]] : []),
)

export const headerTabOf = ({ tab, banner, subTab, subModules }: CostModule): HeaderTab => ({
  ...tab,
  banner,
  subTabs: visibleOnly(subModules).map(({ tab }) => ({ ...subTab, title: tab?.title, width: tab?.width })),
})

/** What a tab shows: its own blocks, unless it has sub-tabs. */
export function contentOf(module: CostModule, subTab: number) {
  const subModule: CostSubModule | undefined = visibleOnly(module.subModules)[subTab]
  const gap = module.topGap || '40rpx'
  return {
    blocks: visibleOnly((subModule ?? module).components),
    colors: { ...module.colors, ...subModule?.colors },
    topGap: typeof gap === 'number' ? `${gap}rpx` : gap,
  }
}

/** A heading needs room of its own unless the card of a text is above it. */
export function needTitleGap(blocks: CostBlock[], index: number): boolean {
  const [before, block] = [blocks[index - 1], blocks[index]]
  return index > 0 && block.type === 'text' && Boolean(block.titleImg) && (before.type !== 'text' || Boolean(before.plain))
}

export const ACTION_SERVICE = 'action:service'

export const textLink = (url: string): LinkEntry => ({ url, jumpType: /^https?:\/\//i.test(url) ? 'external' : 'platform' })

/** A hotspot's `showAppNavBar` means what it says; that of other configured links means the opposite. */
export const hotspotLink = ({ link, jumpType, showAppNavBar }: CostHotspot): LinkEntry =>
  ({ url: link, jumpType: jumpType || 'platform', showAppNavBar: !showAppNavBar })

/** Links may name a tab or an action, which the rich text would drop as addresses: so all of them become actions. */
export const linksAsActions = (html: string) => html.replace(/<a\s[^<>]*>/gi, tag => tag.replace(/\shref(?=\s*=)/i, ' data-action'))
