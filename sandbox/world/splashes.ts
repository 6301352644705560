import type { SplashRecord } from '@/domain/home/splash'

/** What fills the screen when the client starts, in the order in which it is offered. */
export const createSplashes = (): SplashRecord[] => [
  { id: 31, name: '夏日祭好物集结', imageUrl: '/pictures/posters/1.svg', jumpType: 2, jumpUrl: '/pages/site/index', loginCheck: 0, sort: 1, frequency: 2, durationType: 1, durationSeconds: 3 },
  { id: 32, name: '中古相机专场', imageUrl: '/pictures/posters/2.svg', jumpType: 2, jumpUrl: '/subPackages/pagesOther/discountZone/list', loginCheck: 1, sort: 2, frequency: 1, durationType: 1, durationSeconds: 5 },
]
