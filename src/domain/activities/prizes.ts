import type { Period } from './times'

/** A prize of the seasonal lotteries: on offer, just drawn or won earlier. Each campaign fills the fields that its page reads. */
export interface LotteryPrize {
  id: number
  activityId?: number
  /** Its kind, in words. */
  jackpotType: string
  /** Its value. */
  prize?: string
  money?: number
  lotteryName?: string
  lotteryImg?: string
  /** 1 while it is on offer. */
  lotteryStatus?: number
  jackpotName?: string
  myLotteryImgCn?: string
  addTime?: string
  storeCouponUserResponse?: { discount?: number } | null
}

export interface LotteryActivityInfo extends Period {
  remainingChances?: number
  prizesList?: LotteryPrize[]
  prizeEndTime?: string
  /** What an order must come to for a draw, in yen. */
  reachPrice?: number
}

export const NO_PRIZE = '谢谢惠顾'
export const FORWARDING_COUPON = '转运优惠券'

/** The cell of a Christmas draw. Who wins nothing gets points for comfort. */
export const christmasCell = (cells: (LotteryPrize | undefined)[], { jackpotType, prize, jackpotName }: LotteryPrize) => cells.findIndex(cell =>
  cell && cell.prize === prize && (jackpotType === NO_PRIZE ? cell.jackpotType === '转运积分' : cell.jackpotType === jackpotType && cell.lotteryName === jackpotName))

export type ChristmasKind = 'threshold' | 'noThreshold' | 'points'

const kindsByName: [RegExp, ChristmasKind][] = [[/积分|積分|谢谢惠顾|謝謝惠顧/, 'points'], [/无门槛|無門檻/, 'noThreshold'], [/满减|滿減/, 'threshold']]

/** Only its names tell what a Christmas prize is. */
export const christmasKind = (...names: (string | undefined)[]) => kindsByName.find(([pattern]) => pattern.test(names.join()))?.[1]

/** From which amount a forwarding coupon of a value counts. */
export const christmasThresholds: Partial<Record<string, number>> = { 40: 500, 100: 1000, 200: 1500, 500: 3000, 1000: 5000 }

/** What a prize of the shopping festival says on its card. */
export function luckyFace({ jackpotType, prize, storeCouponUserResponse: coupon }: LotteryPrize): { figure: string, unit: string } {
  if (jackpotType === '优惠券')
    return { figure: coupon?.discount === 20 ? '8折' : '85折', unit: '優惠券' }
  if (jackpotType === '再抽一次')
    return { figure: jackpotType, unit: '' }
  return jackpotType === '固定积分' ? { figure: `¥${prize || 0}`, unit: '代購積分' } : { figure: prize || '0', unit: '' }
}
