import { get } from '@/request'

/** An advertisement that fills the screen at the start. */
export interface SplashRecord {
  id: number | string
  name: string
  imageUrl: string
  /** 0 nothing, 1 a web page, 2 a page of the client, 3 a link outside. */
  jumpType: number
  jumpUrl?: string
  loginCheck?: boolean | number | string
  sort: number
  /** 1 once, 2 daily, 3 at every start. */
  frequency: number
  /** 2 when the user must close it. */
  durationType: number | string
  durationSeconds?: number
  startTime?: string
  endTime?: string
  showTime?: [string, string]
}

export const getOpenScreenConfigList = (query: { platform: string }) => get<SplashRecord[]>('ad/splash/list', query, { noAuth: true })

/** The page from which the app is downloaded. */
export interface LandingPage {
  id: number
  status: number
  activityImage?: string
  carouselImage?: string[]
  customerStatus?: number
  pageReviewList?: { reviewUserName: string, reviewContent: string }[]
  channelPackageUrl?: string
  versionName?: string
}

export const getLandPageId = () => get<number | string>('getLandPageId', undefined, { noAuth: true })
export const getLandingPageConfig = (query: { id: number | string }) => get<LandingPage>('getLandPage', query, { noAuth: true })
export const getTrackEventRecord = (event: { landPageId: number | string, recordType: number, eventType: number }) =>
  get('track/eventRecord', event, { noAuth: true })
