/*
 * Turns the gifts of a level into tiles for three groups: upgrade, exclusive and birthday. Each
 * builder takes the same scene, reads the gift list and returns tiles whose offer holds a text
 * and, where a tap does something, an action. The actions call back to the page through `claim`,
 * `showTasks` and `askForBirthday`, so the tiles keep no state and must be built again after a
 * claim.
 */
import type { Offer } from '../shared/offer'
import type { Icon } from '@/components/app-icon/icons'
import type { LevelGift, LevelInfo, VipInfo } from '@/domain/membership/membership'
import type { TextKey } from '@/locale'
import { goService } from '@/composables/navigation/customerService'
import { daysUntilBirthday } from '@/domain/membership/birthday'
import { birthdayGiftsOf, couponCount, giftsOfKind, isClaimable } from '@/domain/membership/gifts'
import { SERVICE_GRADE } from '@/domain/membership/levels'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { openBirthdayCard } from '../pages'

export interface Tile { icon: Icon, title: string, figure?: string, offer: Offer }

/** A level as a member looks at it, and what its tiles can ask of the page. */
export interface GiftScene {
  member: VipInfo
  level: LevelInfo
  claim: (gift: LevelGift) => Promise<void>
  askForBirthday: () => void
  showTasks: () => void
}

/**
 * The offer has no action, so a tap on such a tile does nothing.
 */
const comingSoon = (icon: Icon, title: TextKey): Tile => ({ icon, title: $t(title), offer: { text: $t('membershipLevel.comingSoon') } })

/**
 * Without a gift the count shows as '-', so the tile can stand before or without its coupons.
 */
const couponFace = (gift?: LevelGift) =>
  ({ icon: 'ticket-percent', title: $t('membershipLevel.couponPrivileges'), figure: `${gift ? couponCount(gift) : '-'}${$t('membershipLevel.fix')}` } as const)

export function upgradeTiles({ level, claim, showTasks }: GiftScene): Tile[] {
  // The order matters: a gift already received says so even if it is also marked as receivable.
  // One that is neither leads to the tasks.
  function offerOf(gift: LevelGift): Offer {
    if (gift.receiveAlready)
      return { text: $t('membershipLevel.receivedAlready') }
    if (gift.receiveEnable)
      return { text: $t('membershipLevel.getItNow'), action: () => claim(gift) }
    return { text: `V${level.grade}${$t('membershipLevel.canBeClaimed')}`, action: showTasks, isQuiet: true }
  }
  const gifts = giftsOfKind(level.giftList, 'upgrade').map(gift => ({ ...couponFace(gift), offer: offerOf(gift) }))
  return [...gifts, comingSoon('gift', 'membershipLevel.valueAddedGiftPackage')]
}

export function exclusiveTiles({ member, level }: GiftScene): Tile[] {
  const gifts = giftsOfKind(level.giftList, 'level')
  // A gift counts as reached when its `levelId` is at most the member's grade: at grade 5 a gift
  // of level 4 is, one of level 6 is not.
  const reached = gifts.find(({ levelId }) => member.grade >= levelId)
  // With none reached, the first gift is still shown as a preview.
  const gift = reached ?? gifts[0]
  const planned = [comingSoon('ship', 'membershipLevel.internationalFreightDiscount'), comingSoon('badge-percent', 'membershipLevel.valueAddedServiceDiscount')]
  if (!gift)
    return planned

  const face = gift.giftType === 'COUPON'
    ? { ...couponFace(gift), figure: '75' }
    : { icon: 'headset', title: $t('membershipLevel.exclusiveCustomerService'), figure: 'VIP' } as const
  // Contact needs both a reached gift and the service grade. Otherwise the offer is plain text.
  const offer = reached && member.grade >= SERVICE_GRADE
    ? { text: $t('membershipLevel.getInTouch'), action: () => goService('v3新客服页') }
    : { text: $t('membershipLevel.v6V7Exclusive') }
  return [{ ...face, offer }, ...planned]
}

export function birthdayTiles({ member, level, claim, askForBirthday }: GiftScene): Tile[] {
  const { card, coupons, doubling } = birthdayGiftsOf(level.giftList)
  // The level on show may differ from the member's own, and gifts stand out only on the own level.
  const isOwn = member.grade === level.grade
  const isBirthday = Boolean(card?.isBirthdayToday)
  const isBirthdayMonth = Boolean(card?.isBirthdayMonth)

  /** Out of its time a gift says when that is; a member without a birthday is asked for it. */
  const notYet = (reason: TextKey) => member.birthday ? tw($t(reason), 'none', 3000) : askForBirthday()

  // The day is checked before the level, so on other days the member hears about the date,
  // whichever level is on show.
  function openCard() {
    if (!isBirthday)
      return notYet('membershipLevel.canOnlyBeClaimedOnTheDay')
    return isOwn ? openBirthdayCard({ id: card?.id, grade: member.grade }) : tw($t('membershipLevel.levelNotReachedPleaseGoTo'))
  }

  function claimCoupons() {
    // The service's `receiveEnable` goes before the client's view of the month. Within the month,
    // coupons that are not receivable leave the tap without effect.
    if (coupons?.receiveEnable)
      return claim(coupons)
    if (!isBirthdayMonth)
      notYet('membershipLevel.canOnlyBeClaimedOnAMonthly')
  }

  function claimDoubling() {
    if (!isBirthday)
      return notYet('membershipLevel.canOnlyBeClaimedOnTheDay')
    // On the birthday itself, a doubling card that is missing or not claimable is passed over
    // without a message.
    if (doubling && isClaimable(doubling))
      return claim(doubling)
  }

  /** The card can be opened again; a gift that was claimed is done with. */
  function offerOf(gift: LevelGift | undefined, isDue: boolean, action: () => unknown): Offer {
    // Comparing with `card` itself lets only the birthday card keep its action after it is
    // received.
    if (gift?.receiveAlready)
      return { text: $t('membershipLevel.receivedAlready'), action: gift === card ? action : undefined, isQuiet: true }
    // Being quiet does not remove the action: a tap outside the gift's time still reaches the
    // handler, which explains when it is due.
    return { text: $t('membershipLevel.neck'), action, isQuiet: !(isOwn && isDue && isClaimable(gift)) }
  }

  return [
    {
      icon: 'cake',
      title: member.birthday && !isBirthday
        ? `${$t('membershipLevel.also')}${daysUntilBirthday(member.birthday, new Date())}${$t('membershipLevel.day')}`
        : $t('membershipLevel.happyBirthday'),
      figure: isBirthday ? `${$t('membershipLevel.earthlink')}${card?.giftContext?.integral ?? 0}${$t('birthdayCard.points')}` : $t('membershipLevel.mysteriousGift'),
      offer: offerOf(card, isBirthday, openCard),
    },
    { ...couponFace(coupons), offer: offerOf(coupons, isBirthdayMonth, claimCoupons) },
    {
      icon: 'zap',
      title: $t('membershipLevel.growthDoublingCard'),
      figure: `${doubling?.giftContext?.multipleGrowth ?? ''}${$t('membershipLevel.times')}`,
      offer: offerOf(doubling, isBirthday, claimDoubling),
    },
  ]
}
