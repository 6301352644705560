/*
 * Counts how far a user has come with each membership task and pays out the growth for it. The
 * counts are derived anew on each call from views, likes, check-ins and client reports; only the
 * number already rewarded is stored. A reward pays the difference between the two and then moves
 * the stored number up.
 */
import type { World } from '.'
import type { User } from './users'
import type { LevelTask, LevelTaskType } from '@/domain/membership/membership'
import { Refusal } from '../envelope'
import { grow, memberOf } from './members'
import { dayOf } from './time'

/**
 * A task's id is its position here, so reordering changes ids. Growth is per completion. A limit
 * of 0 keeps the count at 0, so such a task never has a reward to collect here.
 */
const kinds: [type: LevelTaskType, name: string, description: string, growth: number, limit: number, isOnce?: boolean][] = [
  ['COMPLETE_USER_INFO', '完善资料', '填写性别和生日，解锁生日礼包', 100, 1, true],
  ['FOLLOW_OFFICIAL_RED_SHOE', '关注官方账号', '第一时间获取上新与活动', 60, 1, true],
  ['FAVORABLE_COMMENT', 'APP好评', '在应用商店留下好评', 80, 1, true],
  ['OPEN_APP_MESSAGE_NOTIFICATION', '开启消息通知', '订单和降价消息不错过', 30, 1, true],
  ['SIGN_IN', '每日签到', '每天签到一次', 3, 1],
  ['VIEW_PRODUCT', '浏览商品', '浏览商品满6秒', 2, 5],
  ['VIEW_ARTICLE', '阅读文章', '阅读文章满6秒', 2, 3],
  ['LIKE_ARTICLE', '助力点赞', '为喜欢的文章点赞', 1, 10],
  ['MANUAL_RECEIPT', '手动收货', '收到包裹后确认收货', 50, 0],
  ['BUY_PRODUCT', '购买商品', '实付金额×0.02', 0, 0],
]

/**
 * Viewing the same item twice counts once.
 */
const viewsOf = ({ views = [] }: User, kind: LevelTaskType) =>
  [...new Set(views.filter(({ type, isDone }) => type === kind && isDone).map(({ id }) => id))]

/** A user's tasks, counted from what the user has done elsewhere in the world. */
export function tasksOf(user: User, { clock, ledger }: World): LevelTask[] {
  const { rewarded, reported } = memberOf(user, clock.now())
  const checkIns = ledger.of(user, 'points').filter(({ title }) => title.includes('签到'))
  const done: Partial<Record<LevelTaskType, number>> = {
    COMPLETE_USER_INFO: Number(Boolean(user.info.birthday)),
    SIGN_IN: checkIns.filter(({ time }) => dayOf(time) === dayOf(clock.now())).length,
    LIKE_ARTICLE: user.likedArticles?.size,
  }
  return kinds.map(([levelTaskType, name, description, giftExperience, limitNum, isOnce = false], index) => {
    const viewList = viewsOf(user, levelTaskType)
    // `??` keeps a derived 0, where `||` would fall through to views and reports. Seven finished
    // products count as 5, the limit.
    const completeNum = Math.min(limitNum, done[levelTaskType] ?? viewList.length + Number(reported.has(levelTaskType)))
    return {
      id: index + 1,
      levelTaskType,
      name,
      description,
      limitNum,
      completeNum,
      hasReward: completeNum > (rewarded[levelTaskType] ?? 0),
      isOnce,
      viewList,
      signDay: checkIns.length % 7,
      taskContext: { giftExperience, signInDays: 7 },
    }
  })
}

export function rewardTask(user: User, type: LevelTaskType, world: World) {
  const task = tasksOf(user, world).find(({ levelTaskType }) => levelTaskType === type)
  if (!task?.hasReward)
    throw new Refusal(500, '暂无可领取的奖励')
  const now = world.clock.now()
  const { rewarded } = memberOf(user, now)
  // Must run before the stored number is raised, or the difference would be 0. With 5 views done
  // and 2 rewarded it adds 2 * 3 = 6, before any doubling.
  grow(user, task.name, task.taskContext!.giftExperience! * (task.completeNum - (rewarded[type] ?? 0)), now)
  rewarded[type] = task.completeNum
}
