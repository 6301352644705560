/*
 * Supplies the app stores in which a review can be rewarded, and two finished reviews for a demo
 * account, one turned down with a reason and one that earned points.
 */
import type { ReviewPlatform, ReviewRecord } from '@/api/reviewReward'
import { toolUrl } from '../pictures/tools'
import { chinaTime, day } from './time'

const samples = ['/pictures/posters/1.svg', '/pictures/posters/2.svg']

/**
 * Index 4, the last row, is the only one whose status is false.
 */
export const reviewPlatforms: ReviewPlatform[] = ([['App Store', 'store'], ['华为应用市场', 'shopping-bag'], ['小米应用商店', 'smartphone'], ['应用宝', 'download'], ['微信小程序', 'message-circle']] as const)
  .map(([name, sign], index) => ({ name, logo: toolUrl(sign), status: index < 4, samples }))

/**
 * Times count back from the given moment, the newer review first.
 */
export const demoReviews = (now: number): ReviewRecord[] => [
  { id: 2, appPlatform: '应用宝', reviewStatus: 2, reason: '截图中未显示评分', submitTime: chinaTime(now - 6 * day), image: samples },
  { id: 1, appPlatform: 'App Store', reviewStatus: 1, integral: 100, submitTime: chinaTime(now - 20 * day), image: samples },
]
