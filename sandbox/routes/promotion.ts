/*
 * Answers the commission, ranking and withdrawal pages with fixed empty or zero values, without
 * reading the world or the caller. Listing bank names and a minimum amount lets the withdrawal
 * form be filled in, but sending it ends in a refusal.
 */
import type { Routes } from '.'
import { ok, Refusal } from '../envelope'

/** Nobody in this world has earned a commission. */
export const promotion: Routes = (server) => {
  server.get('/commission', () => ok({ commissionCount: 0, extractCount: 0 }))
  server.get('/user/spread/banner', () => ok([]))
  server.get('/spread/commission/detail', () => ok({ list: [] }))
  server.get('/spread/people/count', () => ok({ count: 0 }))
  server.get('/spread/people', () => ok({ list: [] }))
  server.get('/spread/order', () => ok({ list: [], count: 0 }))
  server.get('/rank', () => ok([]))
  server.get('/brokerage_rank', () => ok([]))
  server.get('/user/brokerageRankNumber', () => ok(0))

  server.get('/extract/bank', () => ok(['中国工商银行', '中国建设银行', '招商银行']))
  server.get('/extract/user', () => ok({ minPrice: 100 }))
  server.get('/extract/record', () => ok({ list: [] }))
  // Refused whatever the body holds, which agrees with the zero commissionCount and extractCount
  // told above.
  server.post('/extract/cash', () => {
    throw new Refusal(500, '可提现佣金不足')
  })
}
