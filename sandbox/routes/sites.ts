/*
 * Lists the sites, the agent directories and the search tabs made from the sites.
 */
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { agentDirectories, searchTabsOf } from '../world/siteGroups'

export const sites: Routes = (server, world) => {
  server.get('/index/siteList', () => ok(world().sites))
  server.get('/originSite/list', () => ok(agentDirectories))
  server.get('/search/returnAllSiteConfig', (request) => {
    // The returned user is dropped: the tabs don't depend on who asks.
    userOf(request, world())
    return ok(searchTabsOf(world().sites))
  })
}
