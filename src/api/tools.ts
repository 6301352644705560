import type { DiamondEntry, ToolEntry } from '@/domain/home/toolGrid'
import { get, post } from '@/request'

/** A place of the user's grid as it is saved; what doesn't apply to its kind is an empty text. */
export interface SavedSlot {
  itemType: 1 | 2
  isFixed: boolean
  originSite: string
  siteName: string
  siteIcon: string
  toolId: number | ''
  info: string | null
  /** Its place from 0, empty ones counted. */
  sort: number
}

export const getDiamondTools = () => get<DiamondEntry[]>('commonTool/diamond/list')
export const getMoreTools = () => get<{ list: ToolEntry[] }>('commonTool/more/list', { page: 1, limit: 999 })
export const setDiamondTools = (itemList: SavedSlot[]) => post('commonTool/diamond/save', { itemList })
