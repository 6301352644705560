/*
 * Serves the endpoints of two lotteries, 'daily' and 'seasonal', over one shared state that
 * records draws and counts each user's chances. A draw yields a prize as a position in a prize
 * table, so the routes turn that position into a name, an id or a whole entry of the table that
 * fits the lottery. The world is asked for anew in every request, and so is its clock, which dates
 * the draws and the activity periods.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '..'
import { callerOf, userOf } from '../../caller'
import { ok } from '../../envelope'
import { pageOf } from '../../page'
import { dailyPrizes, seasonalPrizes } from '../../world/campaigns/lotteries'
import { chinaTime, day } from '../../world/time'

export const lotteries: Routes = (server, world) => {
  const state = () => world().campaigns.lotteries
  const draw = (request: FastifyRequest, lottery: string) => state().draw(userOf(request, world()), lottery, world().clock.now())
  // The period moves with the clock: it began 3 days ago and ends in 10 days, so whenever a page
  // asks, the activity is running.
  const period = () => ({ activityStartTime: chinaTime(world().clock.now() - 3 * day), activityEndTime: chinaTime(world().clock.now() + 10 * day) })

  // The jackpot gets a nameless entry after the first four prizes, at index 4. Prizes from
  // position 4 on therefore stand one place later here than in dailyPrizes, which the index
  // answered by a draw must allow for.
  server.get('/activity/activityInit', request => ok({
    activityConfig: { id: 31 },
    numberOfLuckyDraws: state().chancesOf(userOf(request, world()), 'daily'),
    activityJackpot: [...dailyPrizes.slice(0, 4), { lotteryName: '' }, ...dailyPrizes.slice(4)],
  }))
  // Invents winners from the first six prizes; the suffix grows by 13 for each, from 17 to 82, and
  // so stays at two digits.
  server.get('/activity/rotatingPrizes', () => ok(dailyPrizes.slice(0, 6).map(({ lotteryName }, index) => ({ prize: lotteryName, userCode: `BR20**${17 + 13 * index}` }))))
  server.post('/activity/lotteryDraw', (request) => {
    const { id, prize } = draw(request, 'daily')
    // The index counts in the jackpot with its nameless entry: prize 3 stays 3, while prize 4
    // becomes 5 and prize 7 becomes 8. The name is still looked up with the unshifted position.
    return ok({ activityInfoId: id, index: prize < 4 ? prize : prize + 1, jackpotName: dailyPrizes[prize].lotteryName, lotterySuccess: prize === 1, isThanks: prize === 7 })
  })
  server.post<{ Body: { page: number, limit: number } }>('/activity/myPrize', request => ok(pageOf(
    state().drawsOf(userOf(request, world()), 'daily').map(({ id, prize, time }) =>
      ({ orderNo: `CJ${id}`, winningTime: chinaTime(time), lotteryName: `${'一二三四五六七八'[prize]}等奖`, prize: dailyPrizes[prize].lotteryName })),
    request.body,
  )))
  server.post<{ Body: { activityInfoId: number } }>('/activity/refreshLottery', (request) => {
    // The id is the one a draw answered as activityInfoId. The draw must go before the chances are
    // counted, or the answer would still include it.
    state().draws = state().draws.filter(({ id }) => id !== request.body.activityInfoId)
    return ok(state().chancesOf(userOf(request, world()), 'daily'))
  })

  server.get('/activity/618/lottery/index', request =>
    ok({ ...period(), prizeEndTime: period().activityEndTime, reachPrice: 5000, prizesList: seasonalPrizes, remainingChances: state().chancesOf(callerOf(request, world()), 'seasonal') }))
  // Both methods on this path make a draw; POST answers with the whole prize, GET with its id
  // alone.
  server.post('/activity/618/lottery/draw', request => ok(seasonalPrizes[draw(request, 'seasonal').prize]))
  server.get('/activity/618/lottery/draw', request => ok({ jackpotId: seasonalPrizes[draw(request, 'seasonal').prize].id }))
  server.get('/activity/618/viewPrizes/V2/:id', request =>
    ok(state().drawsOf(userOf(request, world()), 'seasonal').map(({ prize, time }) => ({ ...seasonalPrizes[prize], addTime: chinaTime(time) }))))
  server.post('/activity/activityLinkInfo', () => ok({ buttonLink: 'https://social.example/brisoma/gold-horse' }))

  server.get('/newyear/index/2026', () => ok([{ activityId: 12, activityType: 2 }, { activityId: 161, activityType: 1 }].map(activity => ({ ...activity, ...period(), activityStatus: 1 }))))
}
