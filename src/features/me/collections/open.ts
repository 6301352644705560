/*
 * Opens what a collected row stands for: it sets the app's current site, then navigates with the
 * id and site in the page data.
 */
import type { CollectedProduct, CollectedSeller } from '@/api/collections'
import { uigo } from '@/composables/navigation/uigo'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { useApp } from '@/store/app'
import { reportFavoriteClick } from '@/tracking/funnels'
import { isMercariAuction } from './rows'

/** `site` is that of the list. */
export function openProduct(row: CollectedProduct, site: string) {
  const app = useApp()
  const id = row.externalProductId || row.productId || ''
  const originSite = row.originSite || site
  // An auction row opens under 'mercari', while the click report keeps the row's own site.
  const siteValue = isMercariAuction(row) ? 'mercari' : originSite
  reportFavoriteClick({ id, site: originSite })
  app.setSiteValue(siteValue)
  // A product with status 2 is still reported and still switches the site, but no page opens.
  // `markOf` labels that status as deleted.
  if (row.productStatus !== 2)
    uigo({ path: app.currentSiteInfo.isTempSite ? templatePage : detailsPage, data: { id, siteValue, gsChain: 'favorite' } })
}

export function openSeller({ sellerId, originSite }: CollectedSeller) {
  useApp().setSiteValue(originSite)
  uigo({ path: '/pages/users/sellerInfo/index', data: { id: sellerId, originSite } })
}
