/*
 * Shows a member's level and growth log, and runs the tasks that add to it. Reporting a task and
 * collecting its reward are separate calls: the first leaves a note on the member, and rewardTask
 * handles the second. Personal details can be completed here as well, but only once.
 */
import type { Routes } from '.'
import type { LevelTaskType } from '@/domain/membership/membership'
import { defaultLevels } from '@/domain/membership/levels'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { memberOf, vipInfoOf } from '../world/members'
import { rewardTask, tasksOf } from '../world/memberTasks'

/** A member's level, and the tasks that raise it. */
export const memberGrowth: Routes = (server, world) => {
  const now = () => world().clock.now()

  server.get('/user/level/vip/info', request => ok(vipInfoOf(userOf(request, world()), now())))
  server.get('/user/level/vip/level/info', () => ok(defaultLevels))

  server.get<{ Querystring: { page: string, limit: string, handleType?: string } }>('/user/expList', (request) => {
    // A missing handleType becomes NaN, which is falsy like 0, so either way the log isn't
    // filtered by type.
    const [page, limit, kind] = [request.query.page, request.query.limit, request.query.handleType].map(Number)
    const log = memberOf(userOf(request, world()), now()).log.filter(({ type }) => !kind || type === kind)
    // Pages count from 1: page 2 with limit 10 takes entries 10 to 19. A log of 23 entries has 3
    // pages, and a page beyond the last is an empty list.
    return ok({ list: log.slice((page - 1) * limit, page * limit), totalPage: Math.ceil(log.length / limit) })
  })

  server.get('/user/level/vip/task', request => ok(tasksOf(userOf(request, world()), world())))
  server.post<{ Body: { type: LevelTaskType } }>('/user/level/task/complete', (request) => {
    // Only notes that the task was reported; no reward is given here.
    memberOf(userOf(request, world()), now()).reported.add(request.body.type)
    return ok(true)
  })
  server.post<{ Querystring: { type: LevelTaskType } }>('/user/level/task/receive/reward', (request) => {
    rewardTask(userOf(request, world()), request.query.type, world())
    return ok(true)
  })

  server.post<{ Body: { birthday: string, gender: string } }>('/completeUserInfo', (request) => {
    const { info } = userOf(request, world())
    // A stored birthday locks the details. The check comes before the assignment, so a refused
    // call changes neither the birthday nor the sex.
    if (info.birthday)
      throw new Refusal(500, '资料提交后不可修改')
    Object.assign(info, { birthday: request.body.birthday, sex: Number(request.body.gender) })
    return ok(true)
  })
}
