/*
 * Turns a coupon record, often together with the status of its card, into what the card shows:
 * figure, threshold, tag, dates, small print and button. The functions keep no state and can be
 * called in any order. The status decides how one record reads, so an offer shows its term in days
 * where a usable coupon shows its end date. Fields may be missing, which is why most results have
 * a fallback, and Number() lets numeric text count as a number.
 */
import type { CouponRecord } from '@/domain/coupons/coupon'
import { payTypeOfCoupon } from '@/domain/coupons/deduction'
import { formatDiscount } from '@/domain/money/discount'
import { groupThousands } from '@/domain/money/price'
import { payTypeLabelKey } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { yen } from '@/locale/money'

/** Where a card stands: among the offers, the user's usable coupons, his history, or those he was just given. */
export type CouponStatus = 'offered' | 'usable' | 'used' | 'expired' | 'received' | 'held' | 'plain'

export type CouponButton = 'receive' | 'continueReceive' | 'toUse' | 'notStart' | 'receivedOut' | 'soldOut'

/**
 * A missing text gives an empty list, and stray commas add nothing: "A,,B" has two entries.
 */
const listed = (text?: string) => text?.split(',').filter(Boolean) ?? []
const onlyFor = (name = '') => `${$t('user_coupon.onlyFor')}${name}${$t('user_coupon.available')}`
const isAhead = ({ validStr }: CouponRecord) => validStr === 'notStart'
/**
 * With || an empty text falls through to the next field as well, which ?? would not allow.
 */
const startOf = (coupon: CouponRecord) => coupon.useStartTimeStr || coupon.startTime || ''
const endOf = (coupon: CouponRecord) => coupon.useEndTimeStr || coupon.endTime || ''

/**
 * Whatever isn't 1, a missing type included, is treated as an amount of yen.
 */
export const isPercentage = ({ deductionType }: CouponRecord) => Number(deductionType) === 1
/**
 * These keys serve to look sites up; the names people read come from originSite.
 */
export const siteKeysOf = ({ originSiteValue }: CouponRecord) => listed(originSiteValue)

/** What it takes off; "?" where that is a surprise. */
export function faceOf(coupon: CouponRecord): { figure: string, unit: string } {
  const { discount, money } = coupon
  if (isPercentage(coupon))
    return { figure: Number(discount) ? formatDiscount(discount, { isCoupon: true }) : '?', unit: $t('user_coupon.couponFold') }
  // Both 0 and a missing amount give "?", while 12000 gives "12,000".
  return { figure: Number(money) ? groupThousands(Number(money)) : '?', unit: $t('common.JPY') }
}

/**
 * The face for reports: an amount goes out without the commas of the card, 12000 and not "12,000",
 * and a percentage as text with its 折.
 */
export function reportedFace(coupon: CouponRecord): string | number {
  const { figure } = faceOf(coupon)
  if (isPercentage(coupon))
    return figure === '?' ? figure : `${figure}折`
  // When money is 0 or no number, ?? hands it on as it stands; price is used only if money is null
  // or undefined.
  return Number(coupon.money) || (coupon.money ?? coupon.price ?? 0)
}

export const thresholdOf = ({ minPrice }: CouponRecord) =>
  Number(minPrice) > 0 ? `${$t('common.full')}${groupThousands(minPrice!)}${$t('common.useMoneyText')}` : $t('user_coupon.noThreshold')

/** Members' coupons name their level, and call goods a category too. */
export function tagOf({ vipLevelLimit, useType }: CouponRecord): string {
  const category = $t('common.categoryCoupon')
  // The level goes first, so a coupon for level 3 with useType 2 reads "V3" and the category word,
  // not the goods word.
  if (Number(vipLevelLimit) > 0)
    return `V${vipLevelLimit}${useType === 2 || useType === 3 ? category : ''}`
  if (useType === 2)
    return $t('common.goodsCoupon')
  return useType === 3 ? category : ''
}

/**
 * One site is named, several are only summed up, and an empty list means all of them.
 */
export function siteText({ originSite }: CouponRecord): string {
  const names = listed(originSite)
  if (names.length === 1)
    return onlyFor(names[0])
  return names.length ? $t('index.siteAvailable') : $t('user_coupon.allSiteAvailable')
}

/** To the minute; a bare date lasts to the end of its day. */
export const timeText = (time: string) => time.length === 10 ? `${time} 23:59` : time.slice(0, 16)

/** How long it lasts, while that still counts from the day of claiming. */
export function termText({ day = 0 }: CouponRecord, status: CouponStatus): string {
  // Empty text tells the callers that no term in days applies, and they show dates instead.
  if (status !== 'offered' && status !== 'received')
    return ''
  if (day > 0)
    return `${$t('common.receive')}${day}${$t('common.termOfDay')}`
  // A day of -1 stands for the day of claiming itself; 0 or none leaves the term empty.
  return day === -1 ? $t('user_coupon.receiveDayAvailable') : ''
}

/**
 * The first that applies wins: a term in days, the time of use, a start still ahead, and last the
 * end.
 */
export function dueText(coupon: CouponRecord, status: CouponStatus): string {
  const term = termText(coupon, status)
  if (term)
    return term
  if (status === 'used')
    return timeText(coupon.useTime || coupon.endTime || '') + $t('user_coupon.used')
  // A record can still say notStart when its card is listed as expired; without the check on the
  // status, that card would show its start.
  if (isAhead(coupon) && status !== 'expired' && status !== 'plain')
    return timeText(startOf(coupon)) + $t('user_coupon.startText')
  return timeText(endOf(coupon)) + $t('user_coupon.expire')
}

export function payWayText(coupon: CouponRecord, status: CouponStatus): string {
  const payType = payTypeOfCoupon(coupon)
  if (!payType)
    return $t('user_cash.payWayBalance')
  // A pay type without a label of its own is shown by its raw value, as "newpay" would be.
  const key = payTypeLabelKey(payType)
  const name = key ? $t(key) : payType
  // On a used coupon the pay type is a fact, before that a condition, hence the "only for"
  // wording.
  return status === 'used' ? name : onlyFor(name)
}

const capText = ({ maxPrice }: CouponRecord) =>
  Number(maxPrice) > 0 ? `${$t('user_coupon.discountMaxPriceText')}${yen(maxPrice!)}` : $t('user_coupon.noLimitPrice')

/** The lines of the small print. */
export function detailsOf(coupon: CouponRecord, status: CouponStatus): string[] {
  // A row may hold false, undefined or empty text, since such rows are dropped at the end; that
  // lets conditions stand inside the list. The pay type "all" gets a row only on a held coupon.
  const rows: [label: string, value: string | false | undefined][] = [
    [$t('user_coupon.couponName'), coupon.name],
    [$t('pcShopping_text.VALIDTIME'), termText(coupon, status) || `${startOf(coupon)}${$t('goods_details.at_least')}${endOf(coupon)}`],
    [$t('user_coupon.useThreshold'), thresholdOf(coupon)],
    [$t('user_coupon.discountMaxPrice'), isPercentage(coupon) && capText(coupon)],
    [$t('user_coupon.availableCategories'), coupon.useType === 3 && onlyFor(coupon.primaryKeyName)],
    [$t('user_coupon.available') + $t('common.sitePurchase'), coupon.originSite || $t('user_coupon.allSiteAvailable')],
    [$t('common.payWay'), (coupon.payType !== 'all' || status === 'held') && payWayText(coupon, status)],
    [$t('shopsModule.availableShops'), coupon.shopNames],
  ]
  return rows.filter(([, value]) => value).map(([label, value]) => `${label}：${value}`)
}

/**
 * The order of the checks is the rule: what can still be claimed comes before what is used up, and
 * that before what can be spent.
 */
function offerButton(coupon: CouponRecord): CouponButton {
  const { isCanReceive, isCanUse, isLimited, isLimitedUseTotal, usedTotal, limitUseTotal, lastTotal, receiveTotal } = coupon
  // Only a count of 0 is a first claim. An undefined receiveTotal becomes NaN and leads to
  // continueReceive.
  if (isCanReceive)
    return Number(receiveTotal) === 0 ? 'receive' : 'continueReceive'
  // If either total is undefined the comparison is false, and the coupon doesn't count as used up.
  if (isLimitedUseTotal && Number(usedTotal) >= Number(limitUseTotal))
    return isLimited ? 'soldOut' : 'receivedOut'
  if (isCanUse)
    return isAhead(coupon) ? 'notStart' : 'toUse'
  // Compared strictly, so an unknown remainder isn't taken for sold out.
  return isLimited && lastTotal === 0 ? 'soldOut' : 'receive'
}

/**
 * Cards that are neither usable nor offered have no button.
 */
export function buttonOf(coupon: CouponRecord, status: CouponStatus): CouponButton | undefined {
  if (status === 'usable')
    return isAhead(coupon) ? 'notStart' : 'toUse'
  return status === 'offered' ? offerButton(coupon) : undefined
}

/**
 * The limit is the same number that textTip mentions.
 */
export interface MultipleClaim {
  coupon: CouponRecord
  limit: number
  /** Why there are no more. */
  textTip: string
}

/** How many copies may be claimed at once, where that can be more than one. */
export function multipleClaimOf(coupon: CouponRecord): MultipleClaim | undefined {
  const { isUserLimited, isCanReceive, isLimited, userLimitedTotal, receiveTotal = 0, lastTotal } = coupon
  if (!isUserLimited || !isCanReceive)
    return undefined
  // With 5 allowed and 2 claimed, 3 are left; a limit of 0 or none gives 99.
  const own = userLimitedTotal ? userLimitedTotal - receiveTotal : 99
  // The total remainder counts only when it is smaller; on a tie the hint names the user's own
  // limit.
  if (isLimited && lastTotal !== undefined && lastTotal < own)
    return { coupon, limit: lastTotal, textTip: `${$t('user_coupon.lastGetCouponsTextTotal')}${lastTotal}${$t('user_coupon.lastGetCouponsTextTotalEnd')}` }
  return { coupon, limit: own, textTip: `${$t('user_coupon.lastGetCouponsTextStart')}${own}${$t('user_coupon.lastGetCouponsTextEnd')}` }
}

export const allowanceText = ({ userLimitedTotal, receiveTotal }: CouponRecord) =>
  Number(userLimitedTotal) > 0 ? `${$t('user_coupon.toReceive')}${receiveTotal || 0}/${userLimitedTotal}` : $t('user_coupon.noLimitToReceive')
