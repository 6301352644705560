import { isNewCartSite } from '@/domain/sites/site'
import { $t } from '@/locale'

/** What the search box of a site asks for; `placeholder` where the site has no wish of its own. */
export function searchInputFilter(placeholder: string, site: string): string {
  if (site === 'ZOZOTOWN' || site === 'RAKUTEN')
    return $t('common.ZOZOsearchInput')
  return isNewCartSite(site) && site !== 'AMAZON' ? $t('goods_search.searchTips1') : placeholder
}
