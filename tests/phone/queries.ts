import type { Service } from '../../sandbox/service'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { offerOf } from '../goods'

/** What pages need in their address to show something. All others are opened without a query. */
export const queriesIn = (service: Service): Partial<Record<string, Record<string, string | number>>> => ({
  [detailsPage]: { id: offerOf(service, 'RAKUTEN').id, siteValue: 'RAKUTEN' },
  [templatePage]: { id: offerOf(service, 'AMAZON').id, siteValue: 'AMAZON' },
})
