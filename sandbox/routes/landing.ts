/*
 * Answers for the download page with fixed content that doesn't depend on the world or on a user.
 * The client first asks for the page's id and then for the page.
 */
import type { Routes } from '.'
import { ok } from '../envelope'

const pageReviewList = [
  { reviewUserName: '爱淘中古的阿拓', reviewContent: '\t第一次日淘就买到了找了三年的胶片机。\n到仓后加了拍照服务，镜片和快门都拍得很清楚，确认没问题才寄出。\n三件合成一箱，运费省了不少，九天就收到了。\n以后还会回购！' },
  { reviewUserName: '小岚', reviewContent: '中文就能搜，下单很方便。' },
]

/** The page that presents the client for download. */
export const landing: Routes = (server) => {
  server.get('/getLandPageId', () => ok(1))
  // Only id 1, the one handed out above, has status 1. Other ids get the same content with status
  // 0.
  server.get<{ Querystring: { id: string } }>('/getLandPage', ({ query }) => ok({
    id: Number(query.id),
    status: query.id === '1' ? 1 : 0,
    activityImage: '/pictures/goods/figure-3-square.svg',
    carouselImage: [1, 2, 3].map(number => `/pictures/banners/${number}.svg`),
    customerStatus: 1,
    pageReviewList,
    versionName: '4.0.31',
  }))
  // The event is acknowledged but not kept.
  server.get('/track/eventRecord', () => ok(null))
}
