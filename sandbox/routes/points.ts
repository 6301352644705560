/*
 * Reports a user's points and their history, and runs the daily sign-in. Balances come from the
 * user's info, history from the ledger, and the sign-in routes from the records and state in
 * `signIn`; the lists are paged at the end.
 */
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { groupsOf, pageOf } from '../page'
import { signIn, signRecords, signRewards, signState } from '../world/signIn'
import { chinaTime } from '../world/time'

interface Paged { Querystring: { page: string, limit: string } }

/** Points, and the daily sign-in that earns some. */
export const points: Routes = (server, world) => {
  server.get('/integral/user', (request) => {
    const user = userOf(request, world())
    const { integral } = user.info
    // Refunds return points that were earned before, so counting them would count those twice.
    // With 100 earned, 30 spent and 10 refunded the balance is 80, the sum 100 and the deduction
    // 20.
    const sumIntegral = world().ledger.sum(user, 'points', ({ amount, category }) => amount > 0 && category !== 'refund')
    return ok({ integral, sumIntegral, deductionIntegral: sumIntegral - integral, frozenIntegral: 0 })
  })

  server.get<Paged>('/integral/list', (request) => {
    const entries = world().ledger.of(userOf(request, world()), 'points')
    // The sign moves into `type`: an amount of -30 becomes type 2 with 30 points.
    const records = entries.map(({ title, time, amount }) => ({ title, updateTime: chinaTime(time), type: amount > 0 ? 1 : 2, integral: Math.abs(amount) }))
    return ok(pageOf(records, request.query))
  })

  // Rewards are titled by position, counting days from 1.
  server.get('/user/sign/config', () => ok(signRewards.map((integral, index) => ({ title: `第${index + 1}天`, integral, is_sgin: false }))))
  server.get('/user/sign/integral', request => ok({ integral: signIn(world(), userOf(request, world())) }))
  server.get<Paged>('/user/sign/list', request => ok(pageOf(signRecords(world(), userOf(request, world())), request.query)))

  server.post('/user/sign/user', (request) => {
    const user = userOf(request, world())
    return ok({ integral: user.info.integral, ...signState(world(), user) })
  })

  server.get<Paged>('/user/sign/month', (request) => {
    // The first seven characters of a day written as YYYY-MM-DD are its year and month. Grouping
    // comes before paging, so a page counts months, not sign-ins.
    const months = groupsOf(signRecords(world(), userOf(request, world())), ({ createDay }) => createDay.slice(0, 7))
    return ok(pageOf(months.map(([month, list]) => ({ month, list })), request.query))
  })
}
