import type { Member } from './members'
import type { Offer } from './offer'
import type { Seller } from './sellers'
import type { BirthdayGreeting, TimedView } from '@/api/membership'
import type { DownloadRecord } from '@/api/personalData'
import type { SellerAnswer } from '@/api/products'
import type { AgentListLine } from '@/api/purchasingAgent'
import type { QuickBuyConfig } from '@/api/quickBuy'
import type { ReviewRecord } from '@/api/reviewReward'
import type { SearchedWord } from '@/api/searchWords'
import type { NoticeSettings } from '@/api/user'
import type { Address, UserInfo } from '@/domain/account/user'
import type { RankPrize } from '@/domain/activities/ranking'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { GuidePage } from '@/domain/guide/guide'
import type { DiamondEntry } from '@/domain/home/toolGrid'
import { randomUUID } from 'node:crypto'
import { yuanPerYen } from './money'
import { demoReviews } from './reviewReward'
import { chinaTime, day } from './time'

/** Who a visitor of the demo logs in as. */
export const demoAccount = {
  phone: '13800138000',
  password: 'brisoma2026',
  payPassword: '135790',
  /** Good from the start, so that a test or a picture can begin logged in. */
  token: 'demo-token',
}

export interface User {
  /** How often they searched for a blocked word, by site. */
  blockedSearches?: Record<string, number>
  info: UserInfo
  password: string
  /** What the client shows that it is logged in; empty after logging out. */
  token: string
  addresses: Address[]
  coupons: CouponRecord[]
  /** Favourite products, the newest first. */
  collected: Collected[]
  /** What the purchasing agent is to buy, the newest first. */
  agentList?: AgentListLine[]
  /** The sellers whom the user follows. */
  followed?: Seller[]
  /** How the user wants to hear of subscriptions; absent until they have said so. */
  notices?: NoticeSettings
  /** The pages that the user has been shown around. */
  seenGuides: Set<GuidePage>
  /** What the user answered to Rakuten's shops, by "product variant". */
  sellerAnswers?: Record<string, SellerAnswer[]>
  /** The greetings that wait for the user's next visit. */
  birthdayGreetings?: BirthdayGreeting[]
  /** The user's answer to the notice of changed agreements. */
  agreesToChanges?: boolean
  rankPrize?: RankPrize
  /** The looks that count for a task. */
  views?: (TimedView & { isDone: boolean })[]
  /** What the user searched for, the newest first. */
  searched?: SearchedWord[]
  /** The sites and tools of the home page, once the user has arranged them. */
  tools?: DiamondEntry[]
  /** The home categories in the order that the user gave them. */
  homeCategories?: number[]
  /** The day on which the user wants no warning before giving the photo service up. */
  photoReminderOffOn?: string
  /** Was drawn to pay half for photographs when buying at once. */
  hasHalfPricePhotos?: boolean
  /** The ids of the agreements for ordering that the user has confirmed. */
  orderAgreements?: Set<number>
  /** Absent until the user has set quick buy up. */
  quickBuy?: Pick<QuickBuyConfig, 'enabled' | 'preferences'>
  /** Absent until `memberOf` is first asked. */
  member?: Member
  /** Wants no more invitations to become a member. */
  declinesMembership?: boolean
  likedArticles?: Set<number>
  /** The reviews of the client that the user handed in for points, the newest first. */
  reviews?: ReviewRecord[]
  /** The `uid` of who invited the user. */
  inviter?: number
  /** Where the user wants his data sent, and his requests for it, the newest first. */
  downloadEmail?: string
  downloads?: DownloadRecord[]
  /** What the user bought in another app, whose link to the order carries `qvnToken`. */
  outsideOrder?: { externalProductId: string, qvnToken: string, orderNo: string }
}

export interface Collected {
  id: number
  offer: Offer
  /** When it was collected. */
  price: number
}

function infoOf(facts: Pick<UserInfo, 'uid' | 'nickname' | 'phone'> & Partial<UserInfo>): UserInfo {
  return {
    userCode: `BR${facts.uid}`,
    avatar: `/pictures/people/${facts.uid % 24 + 1}.svg`,
    areaCode: 'CN',
    email: 'false',
    birthday: '',
    sex: 0,
    isBindWechat: false,
    isSetPassword: true,
    isSetPayPassword: false,
    nowMoney: 0,
    rechargeSwitch: true,
    brokeragePrice: 0,
    integral: 0,
    couponCount: 0,
    exchangeRateFrontResp: { currencyCode: 'CNY', currencyName: '人民币', currencySymbol: '¥', rate: String(yuanPerYen), targetCurrencyDecimal: 2 },
    rate: yuanPerYen,
    grade: 1,
    level: 1,
    vipName: 'V1',
    isVipV2: true,
    isActiveVIP: false,
    isVIPCenter: true,
    vipIntroduce: { vipIntroduceEnum: 'INACTIVE' },
    logOff: true,
    status: true,
    transferType: 0,
    isNewTransfer: true,
    isSyncToCrm: true,
    isInviteEventShow: true,
    isAccessAllSite: true,
    canReportNum: 3,
    ...facts,
  }
}

const commonFrom = (now: number) => ({ payType: 'all', useType: 1, isCanUse: true, day: 0, startTime: chinaTime(now - 3 * day), isCanReceive: false })

/** Everybody begins with one. */
const newcomerCoupon = (now: number): CouponRecord =>
  ({ ...commonFrom(now), id: 9001, couponId: 501, name: '新人专享券', deductionType: 2, money: 500, minPrice: 3000, endTime: chinaTime(now + 27 * day) })

export const hasNewcomerCoupon = ({ coupons }: User) => coupons.some(({ couponId, status }) => couponId === 501 && !status)

function couponsFrom(now: number): CouponRecord[] {
  const common = commonFrom(now)
  return [
    newcomerCoupon(now),
    { ...common, id: 9002, couponId: 502, name: '煤炉95折券', deductionType: 1, discount: 5, minPrice: 0, maxPrice: 1000, originSite: '煤炉mercari', originSiteValue: 'mercari', endTime: chinaTime(now + 2 * day), isExpiringSoon: true },
    { ...common, id: 9003, couponId: 503, name: '周末狂欢券', deductionType: 2, money: 1200, minPrice: 15000, validStr: 'notStart', startTime: chinaTime(now + 3 * day), endTime: chinaTime(now + 5 * day) },
  ]
}

export function createUsers(now: number) {
  const coupons = couponsFrom(now)
  const list: User[] = [
    {
      info: infoOf({ uid: 100861, nickname: '小岚', phone: demoAccount.phone, email: 'xiaolan@example.com', birthday: '1998-04-12', sex: 2, isSetPayPassword: true, couponCount: coupons.length, grade: 3, level: 3, vipName: 'V3', isActiveVIP: true, vipIntroduce: { vipIntroduceEnum: '' } }),
      password: demoAccount.password,
      token: demoAccount.token,
      addresses: [
        { id: 1, realName: '林小岚', phone: demoAccount.phone, province: '上海市', city: '上海市', district: '徐汇区', cityId: 310104, detail: '漕溪北路88号3幢1201室', postCode: '200030', isDefault: true },
        { id: 2, realName: '林建国', phone: '13900139000', province: '浙江省', city: '杭州市', district: '西湖区', cityId: 330106, detail: '文三路123号', postCode: '310012', isDefault: false },
      ],
      coupons,
      collected: [],
      seenGuides: new Set(['order_confirm']),
      searched: ['折叠伞', '复古台灯', '茶碗'].map((keyword, place) => ({ id: 1000 + place, keyword })),
      reviews: demoReviews(now),
      downloads: [{ applicationTime: chinaTime(now - 40 * day), applicationState: 1, email: 'xiaolan@example.com', contentType: 0 }],
      outsideOrder: { externalProductId: 'm52417730961', qvnToken: randomUUID(), orderNo: 'BR2026010100861' },
    },
    {
      info: infoOf({ uid: 100862, nickname: '阿拓', phone: '13700137000', transferType: 1 }),
      password: demoAccount.password,
      token: 'other-token',
      addresses: [],
      coupons: [],
      collected: [],
      seenGuides: new Set(['order_confirm']),
    },
  ]
  return {
    list,
    /** A phone number that logs in for the first time has an account from then on. */
    register(phone: string, facts: Partial<UserInfo> = {}): User {
      const user: User = {
        info: infoOf({ couponCount: 1, uid: 100861 + list.length, nickname: `用户${phone.slice(-4)}`, phone, isSetPassword: false, ...facts }),
        password: '',
        token: '',
        addresses: [],
        coupons: [newcomerCoupon(now)],
        collected: [],
        seenGuides: new Set(),
      }
      list.push(user)
      return user
    },
    byToken: (token: unknown) => list.find(user => user.token !== '' && user.token === token),
    byAccount: (account: string) => list.find(({ info }) => info.phone === account || info.email === account),
  }
}
