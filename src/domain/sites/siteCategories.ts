import type { SiteCategory, SiteRecord } from './site'
import { isExactSite, isSameSite } from './siteList'

/** Sites that the agent buys from, as the service lists them by category. */
export interface SiteDirectory {
  cid: number
  category: string
  displayArea: SiteCategory['displayArea']
  storeOriginSiteInfos: DirectorySite[]
}

export interface DirectorySite { originSiteEnum: string, originSiteName: string, originSiteUrl: string, img: string }

/** A heading of the sites tab, with the sites below it. */
export interface SiteCategoryGroup<Site = OwnSite | HelpSite> {
  id: number
  /** Tells it from a group of the other tab. */
  _id: string
  name: string
  /** Where the user buys: in the client, or through the agent. */
  navValue: 'SELF' | 'HELP'
  children: Site[]
  /** Sites with news. */
  hasReadTagList: string[]
}

export type OwnSite = SiteRecord & { id: string, _id: string }
export type HelpSite = DirectorySite & Pick<SiteRecord, 'headText' | 'SitePageImgV2' | 'SitePageImgCht'> & { _id: string }

const isIn = (area: 'SELF' | 'HELP', displayArea?: SiteCategory['displayArea']) =>
  displayArea?.some(({ displayAreaEnum }) => displayAreaEnum === area)

function groupOf({ id, category }: SiteCategory, sites: SiteRecord[]): SiteCategoryGroup<OwnSite> {
  return {
    id,
    _id: `self_category_${id}`,
    name: category,
    navValue: 'SELF',
    children: sites.map(site => ({ ...site, id: site.value, _id: `self_site_${site.value}` })),
    hasReadTagList: sites.filter(({ isRead }) => isRead).map(({ value }) => value),
  }
}

/** The sites that the user can enter, by category. The purchasing agent closes the category that it names. */
export function buildSelfSiteCategory(sites: SiteRecord[]): SiteCategoryGroup<OwnSite>[] {
  const agent = sites.find(({ value }) => isExactSite(value, 'purchaseAgent'))
  const groups = new Map<number, { category: SiteCategory, sites: SiteRecord[] }>()
  for (const site of sites) {
    const { category, isHide } = site
    if (site === agent || isHide !== false || !category || !isIn('SELF', category.displayArea))
      continue
    if (!groups.has(category.id))
      groups.set(category.id, { category, sites: [] })
    groups.get(category.id)!.sites.push(site)
  }

  if (agent?.siteCategory)
    groups.get(agent.siteCategory)?.sites.push(agent)

  return [...groups.values()]
    .sort((one, other) => one.category.sort - other.category.sort)
    .map(({ category, sites }) => groupOf(category, sites))
}

/** The sites that the agent buys from. Nobody buys for the user in the Korean market. */
export const buildHelpSiteCategory = (directories: SiteDirectory[]): SiteCategoryGroup<HelpSite>[] => directories
  .filter(({ displayArea, storeOriginSiteInfos }) => storeOriginSiteInfos?.length > 0 && isIn('HELP', displayArea))
  .map(({ cid, category, storeOriginSiteInfos }) => ({
    id: cid,
    _id: `helpBuy_${cid}`,
    name: category,
    navValue: 'HELP',
    children: storeOriginSiteInfos
      .filter(({ originSiteEnum }) => originSiteEnum && !isSameSite(originSiteEnum, 'BUNJANG'))
      .map(site => ({ ...site, _id: `helpBuy_${site.originSiteEnum}`, headText: site.originSiteName, SitePageImgV2: site.img, SitePageImgCht: site.img })),
    hasReadTagList: [],
  }))
