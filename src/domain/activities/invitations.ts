import { formatDiscount } from '../money/discount'

export interface InviteReward {
  /** 1 for points, else a coupon. */
  rewardCategory: number
  points?: number | null
  /** 1 for a discount. */
  deductionType?: number
  discount?: number | null
  minPrice?: number | null
  originSite?: string
  couponUseEndTimeStr?: string
  /** 1 for inviting, else for being invited. */
  rewardFor: number
}

/** What a reward is worth; one that doesn't say isn't shown. The campaign has only one coupon of a fixed amount. */
export function rewardFace({ rewardCategory, points, deductionType, discount, minPrice }: InviteReward) {
  if (rewardCategory === 1)
    return points ? { figure: String(points), unit: '积分' } : undefined
  if (deductionType !== 1)
    return { figure: '200', unit: '日元' }
  return discount ? { figure: formatDiscount(discount, { isCoupon: true }), unit: '折', minPrice } : undefined
}

/** So many friends with an order earn a reward each. */
export const MILESTONES = [1, 3, 5]
