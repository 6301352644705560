/*
 * Turns the slots that a user saves into full entries and hands them back later. Saving sorts the
 * slots, resolves each through entryOf and stores the outcome on the user. The list route reads
 * that as it stands, or the world's default set for a caller without one.
 */
import type { Routes } from '.'
import type { SavedSlot } from '@/api/tools'
import type { DiamondEntry } from '@/domain/home/toolGrid'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { siteTool, toolCatalogue, toolSlot } from '../world/home'

/** The sites and tools that a user keeps on the home page. */
export const tools: Routes = (server, world) => {
  // Item type 1 is a site and 2 a tool. A site takes its name and icon from the saved slot, while
  // a tool takes just `isFixed` from there.
  function entryOf({ itemType, originSite, siteName, siteIcon: icon, toolId, isFixed }: SavedSlot): DiamondEntry {
    const place = world().sites.findIndex(({ value }) => value === originSite)
    const tool = toolCatalogue.find(({ id }) => id === toolId)
    if (itemType === 1 && place >= 0)
      return { ...siteTool(world().sites[place], place), siteName, icon, isFixed }
    if (itemType === 2 && tool)
      return { ...toolSlot(tool), isFixed }
    throw new Refusal(500, '工具不存在')
  }

  server.get('/commonTool/diamond/list', request => ok(callerOf(request, world())?.tools ?? world().tools))

  server.get('/commonTool/more/list', (request) => {
    userOf(request, world())
    return ok({ list: toolCatalogue })
  })

  server.post<{ Body: { itemList: SavedSlot[] } }>('/commonTool/diamond/save', (request) => {
    // A slot that can't be resolved throws before the assignment, so the former tools stay in
    // place.
    userOf(request, world()).tools = request.body.itemList.sort((one, other) => one.sort - other.sort).map(entryOf)
    return ok(true)
  })
}
