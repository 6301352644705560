/*
 * Activates membership, shows levels and hands out gifts and their coupons. Gifts are worked out
 * for a user at the present time, so the endpoints pass both the user and now() to the member
 * functions. Gifts are looked up by giftNo but claimed by numeric id, and claiming is left to
 * claimGifts.
 */
import type { Routes } from '.'
import type { User } from '../world/users'
import { getMatchLevel } from '@/domain/membership/levels'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { allGiftsOf, claimGifts, couponsFrom, couponsIn, giftsOf } from '../world/memberGifts'
import { reachedAt, vipInfoOf } from '../world/members'
import { dayOf } from '../world/time'

interface ByGiftNo { Querystring: { giftNo: string } }
interface ByGiftId { Querystring: { giftId: string } }

/** Becoming a member, and what members are given. */
export const memberGifts: Routes = (server, world) => {
  // A function, not a value, because the world and its clock can change between requests.
  const now = () => world().clock.now()

  // Searches only the gifts of this user, so a number that belongs to none of them is refused.
  function giftNumbered(user: User, number: string) {
    const gift = allGiftsOf(user, now()).find(({ giftNo }) => giftNo === number)
    if (!gift)
      throw new Refusal(500, '礼包不存在')
    return gift
  }

  server.post('/user/level/active/vip', (request) => {
    const { info } = userOf(request, world())
    info.isActiveVIP = true
    info.vipIntroduce = { vipIntroduceEnum: '' }
    return ok(true)
  })

  server.get<{ Params: { id: string } }>('/user/level/vip/level/info/:id', (request) => {
    const user = userOf(request, world())
    // The id comes from the path, so it may match no level; this must be ruled out before grade is
    // read.
    const level = getMatchLevel(request.params.id)
    if (!level)
      throw new Refusal(500, '等级不存在')
    const { grade, experience } = level
    return ok({ grade, experience, vipTime: dayOf(reachedAt(user, grade, now())), giftList: giftsOf(user, grade, now()) })
  })

  server.get<ByGiftNo>('/user/gift/coupon/list', (request) => {
    const user = userOf(request, world())
    const gift = giftNumbered(user, request.query.giftNo)
    // A received gift shows the coupons the user got from it; before that, the ones it contains.
    return ok(gift.receiveAlready ? couponsFrom(user, gift) : couponsIn(gift))
  })
  server.post<ByGiftNo>('/user/gift/gift/coupon', (request) => {
    const user = userOf(request, world())
    return ok(couponsFrom(user, giftNumbered(user, request.query.giftNo)))
  })
  server.post<ByGiftId>('/user/gift/receive', (request) => {
    // Several gifts can be claimed at once: "3,5" becomes [3, 5].
    claimGifts(userOf(request, world()), request.query.giftId.split(',').map(Number), world())
    return ok(true)
  })
  server.post<ByGiftId>('/user/gift/birthday/card', (request) => {
    const user = userOf(request, world())
    const { activeDays } = vipInfoOf(user, now())
    // This endpoint is given an id while the lookup wants a number, which is the id after a G: 12
    // becomes G12.
    const { giftContext } = giftNumbered(user, `G${request.query.giftId}`)
    // Each started year counts: 365 days give 1, 366 give 2. A gift without integral reports 0.
    return ok({ addDate: activeDays, birthdayNum: Math.ceil(activeDays / 365), giftIntegral: giftContext?.integral ?? 0 })
  })

  // Sample entries whose amount alternates and grows with the level: for level 2 they read 600,
  // 200, 600 and 200. The pictures run from 3 to 6.
  server.get<{ Params: { levelId: string } }>('/user/level/get/new/transfer/coupon/:levelId', ({ params }) =>
    ok(['小*子', '抹**铁', 'K***o', '阿*'].map((nickname, id) =>
      ({ id, nickname, avatar: `/pictures/people/${id + 3}.svg`, couponName: `${(id % 2 ? 100 : 300) * Number(params.levelId)}日元运费券` }))))

  server.get('/user/level/get/birthday/dialog', (request) => {
    const due = userOf(request, world()).birthdayGreetings ?? []
    // A user without a list has no greeting due, so both flags are false.
    return ok({ birthdayDay: due.includes('birthday'), birthdayMonth: due.includes('birthmonth') })
  })
  server.post<{ Querystring: { type: string } }>('/user/level/save/birthday/dialog', (request) => {
    const user = userOf(request, world())
    // Takes out the greeting that was shown, so the endpoint above stops reporting it. The other
    // kind stays due.
    user.birthdayGreetings = user.birthdayGreetings?.filter(kind => kind !== request.query.type)
    return ok(true)
  })
}
