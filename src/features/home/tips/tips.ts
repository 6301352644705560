import type { Drawing } from '@/components/app-drawing/drawings'
import type { HomeGroups, HomePopup } from '@/domain/home/home'
import type { LevelGift } from '@/domain/membership/membership'
import { checkChannel, checkTime, checkVersion } from '@/domain/links/link'
import { isCurrent } from '@/utils/serviceTime'

/** The tips that the client has by itself, as `closedTipIds` counts them. */
export const TIP = { vip: 1, birthday: 2, anniversary: 3 }

type Float = HomeGroups['newHomeBuoy'][number]

export interface Tip {
  id?: number | string
  /** Its kind, as reports call it. */
  type: string
  name: string
  drawing?: Drawing
  /** What the staff set up; absent for the client's own. */
  float?: Float
}

const builtIn: (Tip & { id: number })[] = [
  { id: TIP.vip, type: '会员浮标', name: 'VIP开通', drawing: 'trophy' },
  { id: TIP.birthday, type: '生日浮标', name: '生日礼物', drawing: 'birthday' },
  { id: TIP.anniversary, type: '周年庆浮标', name: '周年庆', drawing: 'gift' },
]

/** The first float that the staff show here and now. Guests see also those that ask them to log in. */
export function configuredTip(floats: Float[], appVersion: number): Tip | undefined {
  const at = floats.findIndex(float => float.configStatus && checkTime(float) && checkVersion(float, appVersion) && checkChannel(float))
  const float = floats[at]
  return float && { id: float.id, type: '自定义浮标', name: float.name || `configured_${float.id ?? at}`, float }
}

/** An empty list is one that nobody has filled yet, and shows none. */
export const builtInTip = (closedTipIds: number[]): Tip | undefined =>
  closedTipIds.length > 0 ? builtIn.find(({ id }) => !closedTipIds.includes(id)) : undefined

/** It is the user's birthday, and neither of its gifts has been taken. */
export function hasBirthdayGifts(gifts: LevelGift[]): boolean {
  const [card, growth] = ['BIRTHDAY_CARD', 'MULTIPLE_GROWTH']
    .map(type => gifts.find(({ immunitiesType, giftType }) => immunitiesType === 'birthday' && giftType === type))
  return Boolean(card?.isBirthdayToday) && [card, growth].every(gift => gift?.receiveEnable && !gift.receiveAlready)
}

/** The gift that guests are promised for signing up, if there is one these days. */
export function giftCampaign(entries: HomePopup[]): HomePopup | undefined {
  const campaign = entries.find(({ type, visible, showTime }) => type === 'gift' && visible !== false && isCurrent(showTime))
  return campaign?.id ? campaign : undefined
}
