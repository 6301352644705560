import { shareHost } from '@/config/sharing'
import { addQuery } from '@/utils/address'

/** A product as it is passed on. */
export interface SharedGoods {
  /** The address of its page, without a query. */
  page: string
  /** What that page opens it by. */
  id: string
  /** The same for who scans the poster. */
  posterId: string
  site: string
  title: string
  image: string
  yen: number
  yuan: number
}

// Both tell who invited their visitor.

export const getQrcodeUrl = ({ page, id, image, site }: SharedGoods, uid: number | string) =>
  addQuery(shareHost + page, { id, img: image, siteValue: site, spread: uid })

/** For the mini program. */
export const miniProgramPath = ({ page, id, site }: SharedGoods, uid: number | string) =>
  addQuery(page, { doAction: 'goGoodsDetails', spread: uid, id, siteValue: site })
