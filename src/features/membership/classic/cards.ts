/*
 * Builds the texts of a level card from the member's progress. `progressOf` tells whether the
 * level is locked, the member's own or passed, and that choice selects the achievement and note.
 */
import type { VipInfo, VipLevel } from '@/domain/membership/membership'
import { medalDay, progressOf, TOP_GRADE } from '@/domain/membership/levels'
import { $t } from '@/locale'

/**
 * Grade 3 gives 'V4' while the top grade is higher; the top grade itself gives an empty text.
 */
export const nextLabel = (grade: number) => grade < TOP_GRADE ? `V${grade + 1}` : ''

export const reachedLines = (day = '') => ({
  achievement: `${$t('membershipLevel.youAre')}${day}${$t('membershipLevel.dailyAchievement')}`,
  note: $t('membershipLevel.hurryUpAndClaimYourExclusiveBenefits'),
})

/** What the card of a level tells this member. `vipTime` is known for the level on show. */
export function cardOf(member: VipInfo, level: VipLevel, vipTime?: string) {
  // `isTop` outranks the standing below: such a card shows the lines of a passed level, since
  // there is no next target to count towards.
  const { standing, isTop, target, remaining, share } = progressOf(member, level)
  const lines = {
    locked: { achievement: `${$t('membershipLevel.growthValueNeedsToBeAchieved')}${level.experience}`, note: $t('membershipLevel.notAchieved') },
    own: {
      achievement: `${$t('membershipLevel.weReStillShortOfTheNextLevel')}${remaining}${$t('vipRule.growthValue')}`,
      note: `${$t('membershipLevel.theCurrentGrowthValueIs')}（${member.experience}/${target}）`,
    },
    passed: reachedLines(vipTime ?? medalDay(member, level)),
  }
  return {
    ...lines[isTop ? 'passed' : standing],
    grade: level.grade,
    name: level.name,
    share,
    next: isTop ? $t('vipRule.hasReachedTheHighestLevel') : nextLabel(level.grade),
    button: $t(standing === 'locked' ? 'membershipLevel.goUpgrade' : 'membershipLevel.doTasks'),
  }
}
