/*
 * Runs the prize draws: two fixed lists of eight prizes, and a record of who drew what in which
 * lottery. A draw yields only an index from 0 to 7, which the caller looks up in the list that
 * belongs to the lottery, so the order of a list decides what is won. The chances left are worked
 * out from the stored draws and not kept as a count of their own.
 */
import type { User } from '../users'
import type { LotteryPrize } from '@/domain/activities/prizes'
import { Refusal } from '../../envelope'
import { pictureUrl } from '../../pictures/address'
import { prizeUrl } from '../../pictures/campaigns'

const couponCell = (yen: number) => ({ lotteryName: `${yen}日元券`, lotteryImg: prizeUrl('coupon', yen) })
const pointsCell = (points: number) => ({ lotteryName: `${points}积分`, lotteryImg: prizeUrl('points', points) })

/** The eight prizes of the daily lottery: the second is a thing, the last nothing. */
export const dailyPrizes = [
  couponCell(10_000),
  { lotteryName: '毛绒玩偶', lotteryImg: pictureUrl('plush', 3) },
  couponCell(1000),
  pointsCell(200),
  couponCell(500),
  pointsCell(50),
  couponCell(100),
  { lotteryName: '谢谢参与', lotteryImg: prizeUrl('thanks', 0) },
]

export const seasonalPrizes = [
  ['转运优惠券', 1000, '满减券'],
  ['转运积分', 30, '积分'],
  ['转运优惠券', 500, '满减券'],
  ['转运优惠券', 40, '无门槛券'],
  ['转运积分', 100, '积分'],
  ['转运优惠券', 200, '满减券'],
  ['优惠券', 300, '无门槛券'],
  ['转运积分', 10, '积分'],
].map(([jackpotType, value, name], index): LotteryPrize => {
  // The name alone picks the picture: points for '积分', a coupon for the rest. The first row
  // becomes "1000满减券" with the coupon picture for 1000.
  const [lotteryName, lotteryImg] = [`${value}${name}`, prizeUrl(name === '积分' ? 'points' : 'coupon', Number(value))]
  return { id: 610 + index, activityId: 161, jackpotType: String(jackpotType), prize: String(value), lotteryStatus: 1, lotteryName, jackpotName: lotteryName, lotteryImg, myLotteryImgCn: lotteryImg }
})

export function createLotteries() {
  // The object has a name so that its methods read the current nextPrize and draws, even after a
  // caller has assigned new ones.
  const lotteries = {
    /** Which of a lottery's eight prizes is drawn; chance decides when absent. */
    nextPrize: undefined as number | undefined,
    draws: [] as { id: number, user: User, lottery: string, prize: number, time: number }[],
    drawsOf: (user: User | undefined, lottery: string) => lotteries.draws.filter(draw => draw.user === user && draw.lottery === lottery),
    // Three chances for each user in each lottery, less the draws on record: after two, one is
    // left. Without a user there are none.
    chancesOf: (user: User | undefined, lottery: string): number => user ? 3 - lotteries.drawsOf(user, lottery).length : 0,
    draw(user: User, lottery: string, time: number): { id: number, prize: number } {
      if (lotteries.chancesOf(user, lottery) <= 0)
        throw new Refusal(500, '抽奖次数不足')
      // `??` lets a set prize of 0 count, which `||` would hand to chance. nextPrize isn't cleared
      // here, so it holds for later draws until someone changes it. The 8 must match the length of
      // the prize lists.
      const draw = { id: time, user, lottery, time, prize: lotteries.nextPrize ?? Math.floor(Math.random() * 8) }
      lotteries.draws.push(draw)
      return draw
    },
  }
  return lotteries
}
