import type { SplashRecord } from '@/domain/home/splash'
import { get, post, request } from '@/request'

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

/** The advertisement that brought somebody here. */
export interface AdClick { adId: string, adSource: string, IMP: string }

const clickQuery = ({ adId, adSource, IMP }: AdClick) =>
  `id=${encodeURIComponent(adId)}&source=${encodeURIComponent(adSource)}&IMP=${encodeURIComponent(IMP)}`

export const saveAdClick = (click: AdClick) => post(`adClick/save?${clickQuery(click)}`, {}, { noAuth: true })
/** Tells that the click has led to a login. */
export const getAdKey = (click: AdClick) => post(`advertisers/getKey?${clickQuery(click)}`, {})

/** What advertisers know a phone by. */
export interface DeviceIdentity { platform: 'ios' | 'android', deviceType: 'idfa' | 'caid_md5' | 'oaid' | 'imei', deviceId: string }

export interface AdAttribution {
  matched: boolean
  channel?: string
  clickId?: string
  advertiserId?: string | number
  advertiser_id?: string | number
  /** In milliseconds. */
  clickTime?: number
  expiresAt?: number
  /** What the platform wants to hear again with a conversion. */
  reportParams?: Record<string, string>
}

/** Whether an advertisement was clicked on this device. The caller reads the answer's `code` itself. */
export const queryAdAttribution = (device: DeviceIdentity) =>
  request.post<AdAttribution>('ad/attribution/query', device, { noAuth: true, noToken: true, noVerify: true })

/** A new installation: the store that it came from, and what tells the phone to advertisers. */
export type Installation = { adSource: string } & ({ idfa: string } | { Imei: string, Oaid: string })

export const reportInstallation = (installation: Installation) => post('ad/active', installation, { noAuth: true })
