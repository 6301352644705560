import { uigo } from '@/composables/navigation/uigo'
import { detailsPage } from '@/domain/links/goodsPage'

/** With the site, since the user may have been to another one since the list opened. */
export const openGoods = (id: string, img: string) => uigo({ path: detailsPage, data: { id, img, siteValue: 'mercari' } })
