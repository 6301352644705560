import type { SiteRecord } from '@/domain/sites/site'
import { uigo } from '@/composables/navigation/uigo'
import { categoryPage, searchPage, siteHomePage } from '@/config/pages'
import { buildDetailSourcePageQuery } from '@/tracking/funnels/detailSourcePage'

/** Opens the site that was chosen in the header in place of this page, which is of another one; without a site, the search on all. */
export function replaceBySite(chosen?: SiteRecord) {
  const replaceBy = (path: string, data: object) => uigo({ type: 'closePageGo', path, data: { ...data } })
  if (!chosen)
    replaceBy(searchPage, { isAllSearch: true })
  else if (chosen.isTempBasedSite)
    replaceBy(siteHomePage, buildDetailSourcePageQuery())
  else
    replaceBy(categoryPage, { siteValue: chosen.value, ...buildDetailSourcePageQuery() })
}
