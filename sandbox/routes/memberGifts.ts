import type { Routes } from '.'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { couponsIn, giftsOf } from '../world/memberGifts'
import { chinaTime } from '../world/time'

const grades = [1, 2, 3, 4, 5, 6, 7]

/** Becoming a member, and what members are given. */
export const memberGifts: Routes = (server, world) => {
  server.post('/user/level/active/vip', (request) => {
    const { info } = userOf(request, world())
    info.isActiveVIP = true
    info.vipIntroduce = { vipIntroduceEnum: '' }
    return ok(true)
  })

  server.get<{ Params: { id: string } }>('/user/level/vip/level/info/:id', (request) => {
    const grade = Number(request.params.id)
    if (!grades.includes(grade))
      throw new Refusal(500, '等级不存在')
    const now = world().clock.now()
    return ok({ grade, experience: 500 * (grade - 1) ** 2, vipTime: chinaTime(now), giftList: giftsOf(userOf(request, world()), grade, now) })
  })

  server.get<{ Querystring: { giftNo: string } }>('/user/gift/coupon/list', (request) => {
    const user = userOf(request, world())
    const gift = grades.flatMap(grade => giftsOf(user, grade, world().clock.now())).find(({ giftNo }) => giftNo === request.query.giftNo)
    return ok(gift ? couponsIn(gift) : [])
  })

  server.get('/user/level/get/birthday/dialog', (request) => {
    const due = userOf(request, world()).birthdayGreetings ?? []
    return ok({ birthdayDay: due.includes('birthday'), birthdayMonth: due.includes('birthmonth') })
  })
  server.post<{ Querystring: { type: string } }>('/user/level/save/birthday/dialog', (request) => {
    const user = userOf(request, world())
    user.birthdayGreetings = user.birthdayGreetings?.filter(kind => kind !== request.query.type)
    return ok(true)
  })
}
