import { get } from '@/request'

interface PageQuery { page: number, limit: number }

/** Binds the user to who invited them. */
export const spread = (spreadPid: number) => get('user/bindSpread', { spreadPid })

export const getSpreadInfo = () => get('commission')
export const getCommissionInfo = (query: PageQuery) => get<{ list?: unknown[] }>('spread/commission/detail', query)
/** The posters that an invitation can be printed on. */
export const spreadBanner = (query: PageQuery) => get<{ pic: string }[]>('user/spread/banner', query)

export const spreadPeople = (query: PageQuery & { keyword: string, grade: number, sortKey: string, isAsc: string }) =>
  get<{ list?: unknown[] }>('spread/people', query)
export const spreadPeoCount = () => get('spread/people/count')
/** What invited users ordered, by month. */
export const spreadOrder = (query: PageQuery) => get<{ list: { time: string, child: unknown[] }[], count?: number }>('spread/order', query)

export interface RankQuery extends PageQuery { type: 'week' | 'month' }

export const getRankList = (query: RankQuery) => get<unknown[]>('rank', query)
export const getBrokerageRank = (query: RankQuery) => get<unknown[] | null>('brokerage_rank', query)
/** The user's own place. */
export const brokerageRankNumber = (query: Pick<RankQuery, 'type'>) => get<number>('user/brokerageRankNumber', query)
