import type { Period } from './times'
import { isWithin, parseActivityTime } from './times'

export interface RewardTier {
  /** The last place that wins this. */
  num: number
  pictureUrl?: string
  /** 1 a coupon, 2 something to send. */
  prizeType?: number
  chsCouponName?: string
  chsPrize?: string
}

interface BonusRule { enable?: boolean, days?: number, activityValue?: number | string }

/** A contest in which who buys most wins. Its times are China's, with dashes or dots in the date. */
export interface RankActivity extends Period {
  id: number
  /** False once it was taken down. */
  activityState: boolean
  /** The area codes of those who are invited after paying. */
  limitLang?: string
  registrationStartTime?: string
  registrationEndTime?: string
  prizeStartTime?: string
  prizeEndTime?: string
  /** HTML. */
  activityRuleContentChs?: string
  /** A draw among all who took part. */
  additionalPrizeRule?: { additionalTotal: number, chsCouponName: string } | null
  ruleList?: (RewardTier | null)[]
  participateActivityRewardRuleDTO?: {
    participateOldUserRewardRuleDTO?: BonusRule
    participateAccumulatedOrderRewardRuleDTO?: BonusRule
    participateSharingActivityRewardRuleDTO?: BonusRule
  }
}

export interface MailInfo { mailUser: string, mailPhone: string, mailAddress: string }

export interface RankPrize extends Partial<MailInfo> {
  hitPrize: boolean
  /** The user has followed the notice of it. */
  pushCompleted: boolean
  prizeName?: string
  prizePictureUrl?: string
  prizeEndTime?: string
  /** 1 a coupon, 2 something to send. */
  prizeType?: number
  /** 3 while it waits for an address, 4 once it has one. */
  prizeStatus?: number
}

export interface RankedUser { uid?: number, userName?: string, userAvatar?: string, activityValue: number, rankingNum: number }

/** The best, and where the caller stands. */
export interface Ranking extends Partial<RankedUser> {
  rankingUserList?: RankedUser[]
  isOnTheList?: boolean
  loseByValue?: number
  higherByValue?: number
  onTheListDiffValue?: number
}

/** Type 7 is for active players, 8 for ordering on many days. */
export interface RankBonus { recordType: number, recordId?: string }

/** What is known of the visitor in this contest. */
export interface Visitor {
  isLogin: boolean
  /** Only mainland users take part. */
  canJoin: boolean
  isJoined: boolean
  /** Came by a friend's link. */
  isInvited: boolean
  /** Asked only for invited users. */
  isNewUser?: boolean
  /** Asked only once the prizes are drawn. */
  prize?: RankPrize
  /** Those that the visitor hadn't heard of. */
  bonuses: RankBonus[]
}

export const isBefore = (now: number, time?: string) => now < parseActivityTime(time)

/** Whether winners can claim their prizes; never without an end. */
export const isPrizePeriod = ({ activityState, prizeStartTime, prizeEndTime }: RankActivity, now: number) =>
  Boolean(activityState) && !isBefore(now, prizeStartTime) && isBefore(now, prizeEndTime)

export const isRegistering = (activity: RankActivity, now: number) =>
  !isBefore(now, activity.registrationStartTime) && isBefore(now, activity.registrationEndTime)

export const isRunning = (activity: Period, now: number) => isWithin(now, activity.activityStartTime, activity.activityEndTime)

/** Named like the caption of its button. */
export type RankStatus = 'toNotBegin' | 'toJoin' | 'toJoinFinsh' | 'toHome' | 'toRinking' | 'toGift' | 'toFinsh'

export function rankStatus(activity: RankActivity, { isLogin, isJoined, prize }: Visitor, now: number): RankStatus {
  if (!isLogin)
    return now <= parseActivityTime(activity.activityEndTime) ? 'toHome' : 'toFinsh'
  if (!isJoined) {
    if (isBefore(now, activity.registrationStartTime))
      return 'toNotBegin'
    if (isRegistering(activity, now))
      return 'toJoin'
    return isBefore(now, activity.prizeEndTime) ? 'toJoinFinsh' : 'toFinsh'
  }
  if (isBefore(now, activity.activityStartTime))
    return 'toNotBegin'
  if (isRunning(activity, now))
    return 'toHome'
  if (isBefore(now, activity.prizeStartTime) || !prize)
    return 'toRinking'
  return prize.hitPrize ? 'toGift' : 'toFinsh'
}

type Greeting = 'join' | 'helpFriend' | 'helpSuccess' | 'helpSuccessLate' | 'helpFail' | 'helpRefused'

function greetingFor(activity: RankActivity, visitor: Visitor, now: number): Greeting | undefined {
  const { isLogin, canJoin, isJoined, isInvited, isNewUser } = visitor
  if (!isLogin)
    return isInvited && isRunning(activity, now) ? 'helpFriend' : undefined
  if (!canJoin)
    return undefined
  if (!isInvited)
    return !isJoined && isRegistering(activity, now) ? 'join' : undefined
  if (isNewUser === undefined)
    return undefined
  const isOpen = isWithin(now, activity.registrationStartTime, activity.registrationEndTime)
  if (isNewUser)
    return isOpen && isRunning(activity, now) ? 'helpSuccess' : 'helpSuccessLate'
  if (isOpen)
    return isJoined ? undefined : 'helpFail'
  return isRunning(activity, now) && !isBefore(now, activity.registrationEndTime) ? 'helpRefused' : undefined
}

/** Whether a winner can still do something about the prize, or look forward to it. */
const isPrizeNews = (activity: RankActivity, prize: RankPrize | undefined, now: number) =>
  Boolean(prize?.hitPrize) && isBefore(now, activity.prizeEndTime) && (prize!.prizeType === 1 || (prize!.prizeType === 2 && prize!.prizeStatus === 3))

export type Notice = Greeting | 'prize' | 'activePlayer' | 'additionalPrize'

const bonusTypes: Partial<Record<Notice, number>> = { activePlayer: 7, additionalPrize: 8 }

/** The bonus that a notice is about. */
export const bonusOf = (notice: Notice, { bonuses }: Visitor) => bonuses.filter(({ recordType }) => recordType === bonusTypes[notice]).at(-1)

/** What a visitor is to be told or offered next without having asked. */
export function nextNotice(activity: RankActivity, visitor: Visitor, told: ReadonlySet<Notice>, now: number): Notice | undefined {
  if (!activity.activityState)
    return undefined
  const notices = [
    greetingFor(activity, visitor, now),
    isPrizeNews(activity, visitor.prize, now) ? 'prize' as const : undefined,
    // Of two bonuses the second waits for another visit, or until it is asked for.
    (['activePlayer', 'additionalPrize'] as const).find(notice => bonusOf(notice, visitor)),
  ]
  return notices.find(notice => notice && !told.has(notice))
}

/** The tiers with their places: "TOP1", "TOP4-10". */
export function rewardTiers({ ruleList = [] }: RankActivity) {
  const tiers = ruleList.filter(tier => tier !== null)
  return tiers.map((tier, index) => {
    const first = (Number(tiers[index - 1]?.num) || 0) + 1
    const places = tier.num > first ? `TOP${first}-${tier.num}` : `TOP${first}`
    return { places, picture: tier.pictureUrl, name: tier.prizeType === 1 ? tier.chsCouponName : tier.chsPrize }
  })
}

/** What the list counts down to: the end of the contest, then that of the prizes. */
export function rankCountdown(activity: RankActivity, now: number) {
  if (!activity.activityEndTime || isBefore(now, activity.activityStartTime))
    return undefined
  return [
    { label: 'oneOverRemind' as const, left: parseActivityTime(activity.activityEndTime) - now },
    { label: 'prizeOverRemind' as const, left: parseActivityTime(activity.prizeEndTime) - now },
  ].find(({ left }) => left >= 0)
}

/** How far the user is from the list, from the place above, or ahead of the second. */
export function gapOf({ isOnTheList, activityValue, rankingNum, loseByValue, higherByValue, onTheListDiffValue }: Ranking) {
  if (!isOnTheList || !activityValue)
    return { label: 'notUpCha' as const, value: onTheListDiffValue ?? 0, place: undefined }
  return rankingNum === 1
    ? { label: 'notNextHeigh' as const, value: higherByValue ?? 0, place: 1 }
    : { label: 'notPreLower' as const, value: loseByValue ?? 0, place: rankingNum }
}

/** Who the user is in storage keys; empty for a guest. */
export const loginUserOf = (user?: Partial<Record<'userCode' | 'nickname' | 'phone' | 'email' | 'vipName', string>> | null) =>
  user?.userCode || user?.nickname || user?.phone || user?.email || user?.vipName || ''
