/*
 * Runs the check-in game: signing in daily earns spins, a spin moves the player over the grid, and
 * the cell reached gives rewards or a timed task. State lives on the player that `playerOf` finds
 * for the user. Rewards given out pass through `grant`, which notes them and credits them. No
 * timer ends a task; `tasksOf` settles open ones whenever it is called, so handlers call it before
 * they trust a task's status.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '..'
import type { ReminderStatus } from '@/api/checkIn'
import type { CheckInReward, CheckInTask } from '@/domain/activities/checkIn'
import { userOf } from '../../caller'
import { ok, Refusal } from '../../envelope'
import { skin } from '../../pictures/skin'
import { gridRewards, grids, milestones, rightAnswer, spins, streakOf, tasks } from '../../world/campaigns/checkIn'
import { day, dayOf, hour } from '../../world/time'

const ruleArticle = '<h3>每日签到</h3><p>每天打开活动页即可签到并获得转盘次数，连续签到还有额外奖励。</p><h3>转盘走格</h3><p>转到几点就前进几格，停下的格子里可能有积分、优惠券、任务或问答。</p>'

export const checkIn: Routes = (server, world) => {
  // Time comes from the world's clock, so sign-in days, countdowns and expiries all follow the
  // same one.
  const now = () => world().clock.now()
  const playerOf = (request: FastifyRequest) => world().campaigns.checkIn.playerOf(userOf(request, world()), now())

  function grant(request: FastifyRequest, rewards: CheckInReward[]) {
    const user = userOf(request, world())
    for (const reward of rewards) {
      // Each reward goes to the front of the player's list, so that the newest is read first, and
      // is then credited in one of three ways: coupon, spins or points.
      playerOf(request).rewards.unshift(reward)
      // `push` returns the new length, which keeps `couponCount` in step with the coupons. The
      // coupon ends seven days from now.
      if (reward.couponDetail)
        user.info.couponCount = user.coupons.push({ ...reward.couponDetail, id: now(), payType: 'all', endTime: dayOf(now() + 7 * day) })
      else if (reward.rewardTypeCode === 'DICE_CHANCE')
        playerOf(request).spins += reward.rewardNum
      else
        world().ledger.book({ user, account: 'points', amount: reward.rewardNum, category: 'reward', title: '签到奖励' })
    }
    return rewards
  }

  function streak(signedDays: string[]) {
    const continuousSignDays = streakOf(signedDays, now())
    const continuousRewards = milestones.map(([ruleDay, reward]) => ({ ruleDay, achieved: continuousSignDays >= ruleDay, rewards: [reward] }))
    return { continuousSignDays, totalSignDays: signedDays.length, continuousRewards }
  }

  /** The user's tasks as they stand now. */
  function tasksOf(request: FastifyRequest) {
    const { views = [] } = userOf(request, world())
    // Only open tasks are looked at, so a finished one can't be rewarded again.
    for (const task of playerOf(request).tasks.filter(({ taskStatus }) => taskStatus === 'PROCESSING')) {
      task.countdownSeconds = Math.max(0, Math.floor((task.end - now()) / 1000))
      task.viewedProductIds = views.filter(({ userTaskId, isDone }) => isDone && userTaskId === task.userTaskId).map(({ id }) => id)
      // A task without `previewProductNum` is measured against `Infinity`, so views never complete
      // it; it has to be answered.
      if (task.viewedProductIds.length >= (task.previewProductNum ?? Infinity)) {
        task.taskStatus = 'COMPLETED'
        grant(request, task.rewards)
      }
      else if (!task.countdownSeconds) {
        // Expiry is tested after completion, so a task with enough views is still rewarded if it
        // is first looked at after its time ran out.
        task.taskStatus = 'EXPIRED'
      }
    }
    return playerOf(request).tasks
  }

  server.get('/sign/monopoly/index', (request) => {
    // This has to run before the player is read below: a task completed here may grant spins, and
    // `spins` is copied out as a number.
    const hasProcessingTask = tasksOf(request).some(({ taskStatus }) => taskStatus === 'PROCESSING')
    const { cell, spins, signedDays } = playerOf(request)
    const game = { pageConfig: JSON.stringify(skin), grids, ruleArticle, monopolyActivityId: world().campaigns.checkIn.id }
    return ok({ ...game, ...streak(signedDays), currentGridNo: cell, diceChance: spins, hasProcessingTask, todaySigned: signedDays.includes(dayOf(now())) })
  })

  server.post('/sign/monopoly/sign', (request) => {
    const { signedDays } = playerOf(request)
    if (signedDays.includes(dayOf(now())))
      throw new Refusal(500, '今日已签到')
    signedDays.push(dayOf(now()))
    // Counted after today has been added, so that the streak includes this sign-in.
    const continuousSignDays = streakOf(signedDays, now())
    const dailyRewards = grant(request, [{ ...spins(1), expireTime: `${dayOf(now() + day)} 00:03:00` }])
    // Equality makes a milestone pay only on the day the streak hits it; `streak` uses `>=`
    // instead, because it shows what has been achieved so far.
    const continuousRewards = grant(request, milestones.filter(([days]) => days === continuousSignDays).map(([, reward]) => reward))
    return ok({ continuousSignDays, dailyRewards, continuousRewards })
  })

  server.get<{ Querystring: { month: string } }>('/sign/monopoly/calendar', (request) => {
    const { signedDays } = playerOf(request)
    return ok({ ...streak(signedDays), signedDays: signedDays.filter(date => date.startsWith(request.query.month)) })
  })

  server.post('/sign/monopoly/roll', (request) => {
    const { id, dice } = world().campaigns.checkIn
    const player = playerOf(request)
    if (player.spins <= 0)
      throw new Refusal(500, '转盘次数不足')
    // Throws queued in `dice` are used up first; only when none is left is a number from 1 to 6
    // drawn.
    const [beforeGridNo, dicePoint] = [player.cell, dice.shift() ?? 1 + Math.floor(Math.random() * 6)]
    player.spins--
    // Cells count from 1, so the sum is shifted down before the remainder and up after it. On a
    // grid of 24, say, 5 points from cell 22 give 26 % 24 + 1 = 3.
    player.cell = (beforeGridNo + dicePoint - 1) % grids.length + 1
    const { gridTypeCode } = grids[player.cell - 1]
    const roll = { beforeGridNo, dicePoint, monopolyActivityId: id }
    // An entry of `gridRewards` may be one reward, a list or absent; wrapping and flattening makes
    // a list of all three.
    if (gridTypeCode !== 'TASK')
      return ok({ ...roll, task: null, rewards: grant(request, [gridRewards[gridTypeCode] ?? []].flat()) })
    // The parity of the cell picks one of the first two tasks. The rewards sent with it are only
    // promised; they are granted when the task is completed.
    const task: CheckInTask = { ...tasks[player.cell % 2], userTaskId: player.tasks.length + 1, taskStatus: 'PROCESSING', countdownSeconds: 3600 }
    // The stored copy also carries `end`, from which `tasksOf` derives the countdown; the reply
    // goes without it.
    player.tasks.unshift({ ...task, end: now() + hour })
    return ok({ ...roll, task, rewards: task.rewards })
  })

  server.get('/sign/monopoly/reward/list', request => ok(playerOf(request).rewards))
  server.get('/sign/monopoly/task/list', request => ok(tasksOf(request)))
  server.post<{ Body: { userTaskId: number, submitAnswer: string } }>('/sign/monopoly/task/answer', (request) => {
    const { userTaskId, submitAnswer } = request.body
    // `tasksOf` expires overdue tasks first, so a late answer is refused.
    const task = tasksOf(request).find(task => task.userTaskId === userTaskId && task.taskStatus === 'PROCESSING')
    if (!task)
      throw new Refusal(500, '任务已失效')
    const isCorrect = submitAnswer === rightAnswer
    // A wrong answer expires the task, so there is one try. The task stores `isCorrect` as 0 or 1,
    // while the reply sends a boolean.
    Object.assign(task, { submitAnswer, correctAnswer: rightAnswer, isCorrect: Number(isCorrect), taskStatus: isCorrect ? 'COMPLETED' : 'EXPIRED' })
    grant(request, isCorrect ? task.rewards : [])
    return ok({ submitAnswer, correctAnswer: rightAnswer, isCorrect })
  })

  server.get('/sign/monopoly/reminder/config', request => ok(playerOf(request).reminders))
  server.post<{ Body: { status: ReminderStatus } }>('/sign/monopoly/reminder/status', request => ok(playerOf(request).reminders.appReminderStatus = request.body.status))
}
