/*
 * Groups sites for two screens: the tabs of the search across sites, and the directory of shops
 * for the purchasing agent. The search tabs take their site names from the records passed in, and
 * a site without a record gets an empty name. The agent's categories are built once at load and
 * numbered from 11 by their place, so changing their order changes their cid.
 */
import type { SearchTab } from '@/api/sites'
import type { BuiltInSite, SiteRecord } from '@/domain/sites/site'
import type { SiteDirectory } from '@/domain/sites/siteCategories'

/**
 * The last member goes out as minReturnDuration, unchanged.
 */
type Searched = [site: BuiltInSite, priority: number, seconds: number]

/**
 * The keys are the captions of the tabs, shown in this order. A site must be spelled as the value
 * of its record, or its name isn't found.
 */
const searchTabs: Record<string, Searched[]> = {
  二手闲置: [['mercari', 2, 2], ['RAKUMA', 1, 2], ['PAYPAY', 1, 2], ['YAHOO-AUCTIONS', 1, 4]],
  动漫周边: [['SURUGA', 2, 2], ['ANIMATE', 1, 2], ['MAGI', 1, 4]],
  综合购物: [['RAKUTEN', 2, 2], ['AMAZON', 2, 2], ['ZOZOTOWN', 1, 4]],
  官方严选: [['SELFSTORE', 1, 2]],
}

/** The tabs of the search on all sites. */
export const searchTabsOf = (sites: SiteRecord[]): SearchTab[] => Object.entries(searchTabs).map(([tagCateName, searched]) => ({
  status: 1,
  tagCateName,
  siteCateList: searched.map(([originSite, priority, minReturnDuration]) =>
    ({ originSite, originName: sites.find(({ value }) => value === originSite)?.headText ?? '', priority, minReturnDuration })),
}))

/** Each shop borrows the mark of a site. */
const agentShops: Record<string, [key: string, name: string, mark: string][]> = {
  动漫游戏: [['HOSHIZORA', '星空模型', 'animate'], ['DOUJINDO', '同人堂', 'suruga'], ['CARDLAB', '卡牌研究所', 'magi'], ['GACHAYA', '扭蛋屋', 'bunjang']],
  服饰美妆: [['HARAJUKU', '原宿衣橱', 'zozotown'], ['BIHADA', '美肌药妆', 'rakuma'], ['FURUGI', '古着通', 'mercari']],
  数码生活: [['AKIBA', '秋叶电器', 'amazon'], ['KURASHI', '生活杂货铺', 'paypay'], ['BUNGU', '银座文具', 'rakuten']],
}

/** The shops that the purchasing agent buys from. */
export const agentDirectories: SiteDirectory[] = Object.entries(agentShops).map(([category, shops], place) => ({
  cid: 11 + place,
  category,
  displayArea: [{ displayAreaEnum: 'HELP' }],
  storeOriginSiteInfos: shops.map(([originSiteEnum, originSiteName, mark]) =>
    ({ originSiteEnum, originSiteName, originSiteUrl: `https://${originSiteEnum.toLowerCase()}.example/?lang=ja&from=top`, img: `/pictures/sites/${mark}.svg` })),
}))
