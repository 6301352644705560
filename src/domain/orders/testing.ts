import type { OrderLineRecord, OrderRecord } from './order'

/** A paid order of one line that is being bought, for tests. */
export const anOrder = (facts: Partial<OrderRecord> = {}, line: Partial<OrderLineRecord> = {}): OrderRecord => ({
  id: 1,
  orderId: 'order1',
  originSite: 'mercari',
  status: 0,
  paid: true,
  refundStatus: 0,
  createTime: '2026-01-01 10:00:00',
  payTime: '2026-01-01 10:01:00',
  currency: 'JPY',
  payPrice: 2000,
  orderInfoList: [{ image: '', storeName: '手办', price: 2000, cartNum: 1, ...line }],
  ...facts,
})
