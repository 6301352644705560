import type { LinkEntry } from '../links/link'
import { clamp } from '@/utils/clamp'
import { recordsIn } from '@/utils/recordsIn'

export interface ToolLink {
  linkUrl?: string
  /** 1 a web page, 2 a page of the client, 3 a link outside. */
  linkType?: 1 | 2 | 3
  showAppNavBar?: boolean
}

/** A tool of the service's catalogue. */
export interface ToolEntry extends ToolLink { id: number, name: string, icon: string }

/** A site or a tool that the user keeps on the home page. */
export interface DiamondEntry extends ToolLink {
  id: number | string
  /** 1 a site, 2 a tool. */
  itemType: 1 | 2
  icon: string
  siteName?: string
  originSite?: string
  toolName?: string
  toolId?: number
  /** The record of the site or tool as JSON, from when it was added. */
  info?: string | null
  /** The user can neither move nor remove it. */
  isFixed?: boolean
}

/** Beside them stands the way to all tools. */
export const shownTools = 14
const inRow = 5
const rowHeight = 151
const twoRowsHeight = 304

export const toolName = ({ itemType, siteName, toolName }: Omit<DiamondEntry, 'id'>) => (itemType === 1 ? siteName : toolName) ?? ''

export const shownEntries = (answer: unknown) => recordsIn<DiamondEntry>(answer).slice(0, shownTools)

export const isSameGrid = (one: DiamondEntry[], other: DiamondEntry[]) => one.map(({ id }) => id).join() === other.map(({ id }) => id).join()

/** A first page of one row, and a second one with the rest. */
export const toolPages = <Cell>(cells: Cell[]): Cell[][] =>
  [cells.slice(0, inRow), cells.slice(inRow)].filter(page => page.length > 0)

/** How high the pages stand in rpx, `progress` of the way from the first to the second. */
export function pagerHeight(pages: unknown[][], progress: number): number {
  const last = pages[1]?.length > inRow ? twoRowsHeight : rowHeight
  return rowHeight + (last - rowHeight) * clamp(progress, 0, 1)
}

export type ToolWay
  = | { to: 'calculator' }
    | { to: 'forwarding', tabIndex: number }
    | { to: 'page', address: string }
    | { to: 'link', entry: LinkEntry }

const jumpTypes = { 1: 'embed', 2: 'platform', 3: 'external' } as const

/** Where a tool leads; the new forwarding service is only for some users. */
export function toolWay({ linkUrl, linkType, showAppNavBar }: ToolLink, isNewTransfer = false): ToolWay | undefined {
  if (!linkUrl || typeof linkUrl !== 'string')
    return undefined
  if (linkUrl.includes('/pages/calculate/calculate'))
    return { to: 'calculator' }
  if (isNewTransfer && linkUrl.includes('transportation=1'))
    return { to: 'forwarding', tabIndex: 4 }
  if (isNewTransfer && linkUrl.includes('transportation=2'))
    return { to: 'forwarding', tabIndex: 3 }
  if (linkUrl.includes('type=h5NewPageOpen'))
    return { to: 'page', address: linkUrl }
  return { to: 'link', entry: { loginRequired: true, jumpType: linkType && jumpTypes[linkType], url: linkUrl, showAppNavBar } }
}
