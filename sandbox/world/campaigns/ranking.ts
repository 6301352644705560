/*
 * Supplies the ranking campaign with its made-up rivals, its timetable and rules, and empty
 * records of who joined and which bonuses were given. createRanking works out the dates once from
 * `now`, so they stay put while the service's clock moves on, and the campaign passes through its
 * phases.
 */
import type { RankActivity, RankBonus } from '@/domain/activities/ranking'
import { pictureUrl } from '../../pictures/address'
import { prizeUrl } from '../../pictures/campaigns'
import { chinaTime, day } from '../time'

/**
 * Scores fall by 33,150 a place, from 286,400 for the first to 54,350 for the eighth, so the list
 * is already in ranking order.
 */
export const rivals = ['抹茶拿铁不加糖', '谷子收藏家', '秋叶原常客', '胶片少年', '小熊饼干', '中古猎人', '北海道的雪', '柚子']
  .map((userName, index) => ({ uid: 200_100 + index, userName, userAvatar: `/pictures/people/${index + 2}.svg`, activityValue: 286_400 - 33_150 * index }))

export function createRanking(now: number) {
  // Negative days lie in the past. At the start, registration and the activity are both open;
  // prizes open on day 12, two days after the activity ends.
  const inDays = (days: number) => chinaTime(now + days * day)
  const activity: RankActivity = {
    id: 12,
    activityState: true,
    // Nobody is invited after paying until this names an area.
    limitLang: '',
    registrationStartTime: inDays(-5),
    registrationEndTime: inDays(8),
    activityStartTime: inDays(-3),
    activityEndTime: inDays(10),
    prizeStartTime: inDays(12),
    prizeEndTime: inDays(20),
    activityRuleContentChs: '<h3>参与方式</h3><p>报名后购物、邀请好友即可获得岚力值。</p><h3>奖品发放</h3><p>按最终排名发放，实物奖品请在开奖期内填写地址。</p>',
    additionalPrizeRule: { additionalTotal: 20, chsCouponName: '1000日元无门槛券' },
    ruleList: [
      { num: 1, prizeType: 2, chsPrize: '掌上游戏机', pictureUrl: pictureUrl('console', 2) },
      { num: 2, prizeType: 2, chsPrize: '复古相机', pictureUrl: pictureUrl('camera', 5) },
      { num: 3, prizeType: 2, chsPrize: '降噪耳机', pictureUrl: pictureUrl('headphones', 3) },
      { num: 10, prizeType: 1, chsCouponName: '5000日元券', pictureUrl: prizeUrl('coupon', 5000) },
    ],
    participateActivityRewardRuleDTO: {
      participateOldUserRewardRuleDTO: { activityValue: 800 },
      participateAccumulatedOrderRewardRuleDTO: { enable: true, days: 3, activityValue: 2000 },
      participateSharingActivityRewardRuleDTO: { enable: true, activityValue: 50 },
    },
  }
  // Each call makes fresh records. As a Set, `joined` keeps one entry for a number however often
  // it is added.
  return { activity, joined: new Set<number>(), bonuses: [] as RankBonus[] }
}
