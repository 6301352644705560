import type { SavedSlot } from '@/api/tools'
import type { DiamondEntry, ToolEntry } from '@/domain/home/toolGrid'
import type { SiteRecord } from '@/domain/sites/site'
import { shownTools, toolName } from '@/domain/home/toolGrid'
import { normalizeSiteValue } from '@/domain/sites/siteList'

export type ToolSlot = Omit<DiamondEntry, 'id'>

/** Of the places that aren't fixed, the filled ones come first. A place keeps its `id` wherever it goes. */
export interface Place { id: number, slot?: ToolSlot }

export const slotOfTool = ({ id, name, ...tool }: ToolEntry): ToolSlot =>
  ({ ...tool, itemType: 2, toolName: name, toolId: id, info: JSON.stringify({ id, name, ...tool }) })

export const slotOfSite = (site: SiteRecord): ToolSlot =>
  ({ itemType: 1, icon: site.indexSiteImg ?? '', siteName: site.Text, originSite: site.value, info: JSON.stringify(site) })

/** A list that is longer than the grid stays whole. */
export const placesOf = (slots: ToolSlot[]): Place[] => Array.from({ length: Math.max(slots.length, shownTools) }, (_, id) => ({ id, slot: slots[id] }))

const keyOf = ({ itemType, originSite, toolId }: ToolSlot) => itemType === 1 ? normalizeSiteValue(originSite) : toolId

/** The place that holds it, or something of its name: two tiles of one name couldn't be told apart. */
export const placeWith = (places: Place[], wanted: ToolSlot) =>
  places.find(({ slot }) => slot && (toolName(slot) === toolName(wanted) || (keyOf(slot) && keyOf(slot) === keyOf(wanted))))

/** The order after a place was dropped at a position. Fixed ones stay, and it gets no further than behind the last filled one. */
export function calculateAnchoredSort(places: Place[], moved: Place, position: number): Place[] {
  const isMovable = ({ slot }: Place) => !slot?.isFixed
  const others = places.filter(place => isMovable(place) && place !== moved)
  const before = Math.min(places.slice(0, position).filter(isMovable).length, others.filter(({ slot }) => slot).length)
  const movable = [...others.slice(0, before), moved, ...others.slice(before)]
  return places.map(place => isMovable(place) ? movable.shift()! : place)
}

/** Nothing when there is no room. */
export function withSlot(places: Place[], slot: ToolSlot): Place[] | undefined {
  const free = places.find(place => !place.slot)
  return free && places.map(place => place === free ? { id: place.id, slot } : place)
}

export const emptied = (places: Place[], gone: Place): Place[] =>
  calculateAnchoredSort(places, gone, places.length).map(place => place === gone ? { id: place.id } : place)

export function savedSlots(places: Place[]): SavedSlot[] {
  return places.flatMap(({ slot }, sort) => {
    if (!slot)
      return []
    const { itemType, isFixed = false, originSite = '', siteName = '', icon, toolId = '' as const, info = null } = slot
    const own = itemType === 1 ? { originSite, siteName, siteIcon: icon, toolId: '' as const } : { originSite: '', siteName: '', siteIcon: '', toolId }
    return { itemType, isFixed, ...own, info, sort }
  })
}
