/*
 * Serves the invitation campaign: invited friends, their progress, and the coupons for newcomers
 * and returning buyers. Most routes read the same list from `friendsOf`, so counts, records and
 * rewards agree with each other. Dates are set relative to the world's clock, so the campaign
 * always began nine days ago and has twenty to go.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '..'
import { userOf } from '../../caller'
import { ok } from '../../envelope'
import { pageOf } from '../../page'
import { inviteCodeOf } from '../../world/campaigns'
import { rivals } from '../../world/campaigns/ranking'
import { chinaTime, day } from '../../world/time'

export const invitations: Routes = (server, world) => {
  // Takes negative days for the past, and 0 for the present moment.
  const inDays = (days: number) => chinaTime(world().clock.now() + days * day)

  /** The demo account has invited some before. */
  function friendsOf(request: FastifyRequest) {
    const user = userOf(request, world())
    // The demo account is the first user in the list and is recognised by identity, not by id.
    const earlier = user === world().users.list[0] ? rivals.slice(0, 6) : []
    // Friends from the campaign get the current time and status 2. The six earlier ones are dated
    // one to six days back with statuses 1, 2, 0, 1, 2, 0.
    return [
      ...world().campaigns.friendsOf(user).map(({ info }) => ({ name: info.nickname, time: inDays(0), status: 2 })),
      ...earlier.map(({ userName }, index) => ({ name: userName, time: inDays(-index - 1), status: (index + 1) % 3 })),
    ]
  }

  // Status 1 counts as a friend with an order, so the six earlier friends give the demo account 2.
  server.get('/inviteUserEvent/index', request =>
    ok({ activityStartTime: inDays(-9), activityEndTime: inDays(20), activityStatus: 1, friendSuccessOrderCount: friendsOf(request).filter(({ status }) => status === 1).length }))
  server.get('/inviteUserEvent/generate/inviteCode', request => ok({ inviteCode: inviteCodeOf(userOf(request, world())) }))
  server.get('/inviteUserEvent/inviteRecords', request => ok(friendsOf(request).map(({ name, time, status }) => ({ nickname: name, createTime: time, taskStatus: status }))))
  // The rewards are a fixed pair, given as soon as there is one friend, whatever that friend's
  // status.
  server.get('/inviteUserEvent/inviteRewards', request => ok(friendsOf(request).length
    ? [{ rewardCategory: 1, points: 25, rewardFor: 1 }, { rewardCategory: 2, deductionType: 2, originSite: '煤炉mercari', couponUseEndTimeStr: inDays(25), rewardFor: 1 }]
    : []))
  server.get<{ Querystring: { page: string, limit: string } }>('/inviteUserEvent/inviteUserList', (request) => {
    // Paid and order count both derive from status 1, so a friend shows either one order or none.
    const rows = friendsOf(request).map(({ name, time, status }) => ({ nickName: name, inviteTime: time, isPaid: status === 1, orderCount: Number(status === 1) }))
    // `task4Count` is taken from all rows, not from the page, so it stays the same while the user
    // leafs through.
    return ok({ ...pageOf(rows, request.query), task4Count: rows.filter(({ isPaid }) => isPaid).length, task5Count: 0 })
  })

  server.get('/coupon/getNewUserAndReBuyCoupon', (request) => {
    const caller = userOf(request, world())
    // `isInviteUser` needs a newcomer entry that names an inviter; having joined without one is
    // not enough. Coupons without a status are sent as 0, in copies, so the user's own stay
    // unchanged.
    return ok({
      isInviteUser: world().campaigns.newcomers.some(({ user, inviter }) => user === caller && inviter),
      inviteUserIntegralNum: 300,
      newcomerCoupons: caller.coupons.slice(0, 3).map(coupon => ({ ...coupon, status: coupon.status ?? 0 })),
      repurchaseCoupons: [{ id: 510, name: '复购专享券', deductionType: 1, discount: 12, maxPrice: 2000, minPrice: 0, day: 30, payType: 'all', status: null }],
    })
  })
}
