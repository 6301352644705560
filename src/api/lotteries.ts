import type { LotteryActivityInfo, LotteryPrize } from '@/domain/activities/prizes'
import type { Period } from '@/domain/activities/times'
import { get, post, request } from '@/request'

export interface DailyLottery {
  activityConfig: { id: number }
  numberOfLuckyDraws: number
  /** The nine cells, row by row. */
  activityJackpot: { lotteryName: string, lotteryImg?: string }[]
}

export interface DailyDraw {
  /** The cell that was won. */
  index: number | string
  jackpotName: string
  prize?: string
  /** Something to send, which the winner may give up for another draw. */
  lotterySuccess?: boolean
  isThanks?: boolean
  activityInfoId: number
}

export interface WinningRecord { orderNo: string, winningTime: string, lotteryName: string, prize: string }

export interface Player { activityId: number, uid: number }

export const getActivityInit = (uid: number) => get<DailyLottery>('activity/activityInit', { uid })
export const rotatingPrizes = (activityId: number) => get<{ prize: string, userCode: string }[]>('activity/rotatingPrizes', { activityId })
export const postLotteryDraw = (player: Player) => post<DailyDraw>('activity/lotteryDraw', player)
export const postMyPrize = (query: Player & { page: number, limit: number }) => post<{ list: WinningRecord[], totalPage: number }>('activity/myPrize', query)
/** Gives a prize up, and tells how many draws there are now. */
export const refreshLottery = (draw: Player & { activityInfoId: number }) => post<number>('activity/refreshLottery', draw)

/** The seasonal lottery of that id, else the current one. */
export const getLotteryIndex = (query: { activityId?: number } = {}) => get<LotteryActivityInfo>('activity/618/lottery/index', query, { noAuth: true })
export const startDraw = () => request.post<LotteryPrize | null>('activity/618/lottery/draw')
/** A draw, though it is a GET. */
export const startSpringDraw = (activityId: number) => get<{ jackpotId: number } | null>('activity/618/lottery/draw', { activityId })
export const getPrizes = (activityId: number) => get<LotteryPrize[] | null>(`activity/618/viewPrizes/V2/${activityId}`, { limit: 9_999_999 })
export const getNewYearGoldHorseActivityDetails = () => post<{ buttonLink?: string } | null>('activity/activityLinkInfo')

export interface VenueActivity extends Period {
  activityId: number
  /** 1 the lottery, 2 the ranking. */
  activityType: number
  /** 0 before it begins, 1 while it runs, 2 after. */
  activityStatus?: number
}

export const getmainVenueInfo = () => get<VenueActivity[] | null>('newyear/index/2026')
