import type { ReviewPlatform, ReviewRecord } from '@/api/reviewReward'
import { pictureUrl } from '../pictures/address'
import { chinaTime, day } from './time'

const samples = ['/pictures/posters/1.svg', '/pictures/posters/2.svg']

export const reviewPlatforms: ReviewPlatform[] = ['App Store', '华为应用市场', '小米应用商店', '应用宝', '微信小程序']
  .map((name, index) => ({ name, logo: pictureUrl('badge', index + 1), status: index < 4, samples }))

export const demoReviews = (now: number): ReviewRecord[] => [
  { id: 2, appPlatform: '应用宝', reviewStatus: 2, reason: '截图中未显示评分', submitTime: chinaTime(now - 6 * day), image: samples },
  { id: 1, appPlatform: 'App Store', reviewStatus: 1, integral: 100, submitTime: chinaTime(now - 20 * day), image: samples },
]
