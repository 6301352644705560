/*
 * Words the status of a photo service for three places: a list row, a card line and the headline
 * of its own page. Each starts from the status number and a countdown; statuses whose wording
 * doesn't depend on time share one table, and the rest are worded by whether the countdown still
 * runs. The list row works its countdown out itself, while the other two are handed one.
 */
import type { OrderRecord } from '@/domain/orders/order'
import type { PhotoServiceDetail, PhotoServiceRecord } from '@/domain/photoService/photoService'
import type { Countdown } from '@/domain/photoService/photoStatus'
import type { TextKey } from '@/locale'
import { countdownOf, PhotoStatus } from '@/domain/photoService/photoStatus'
import { $t } from '@/locale'
import { yen } from '@/locale/money'
import { photoText } from '@/modules/orderGoods/lines'

// The row of the order list, the card of the details and the service's own page each tell a status in their own words.

type Name<Key = TextKey> = Key extends `inspectionSample.${infer Rest}` ? Rest : never

/**
 * `Name` is a text key with its prefix cut off, so a name without a text under `inspectionSample.`
 * fails to compile.
 */
export const say = (name: Name) => $t(`inspectionSample.${name}`)

// By the values that the service has for them.
export const retakeKinds: Name[] = ['retakePhotoType1', 'retakePhotoType2', 'retakePhotoType3']
/**
 * The position is the value: 0 gives `lessProducts`, 2 gives `descriptionDoesNotMatch`. Reordering
 * would mislabel existing complaints.
 */
export const complaintKinds: Name[] = ['lessProducts', 'wrongProductSent', 'descriptionDoesNotMatch']
export const demands: Name[] = ['reissueOrExchange', 'applyForAReturnAndCancelTheOrder']

/**
 * Zero is a valid value, hence `??` and not `||`. Null and undefined become -1, which no array
 * holds, so they give an empty string just as a number past the end does.
 */
export const nameIn = (names: Name[], value?: number | null) => names[value ?? -1] ? say(names[value!]) : ''

export const levelText = ({ serviceType, totalPrice }: PhotoServiceRecord, originSite?: string) =>
  `${photoText({ photoSamplesServiceType: serviceType, originSite })} ${yen(totalPrice)}`

/**
 * `uploaded`, `salesRejected` and `retakeRejected` are left out because their words depend on the
 * countdown; callers must handle them before falling back to this table.
 */
const statusNames: Partial<Record<number, Name>> = {
  [PhotoStatus.waiting]: 'waitUploadPhotos',
  [PhotoStatus.confirmed]: 'confirmedToBeCorrect',
  [PhotoStatus.inAfterSales]: 'afterSalesService',
  [PhotoStatus.salesReview]: 'processOfAfterSalesReview',
  [PhotoStatus.withSeller]: 'sellerNegotiationInProgress',
  [PhotoStatus.withOfficials]: 'inOfficialNegotiations',
  [PhotoStatus.withSiteOffice]: 'negotiationsInTheAffairsBureau',
  [PhotoStatus.salesDone]: 'afterSalesCompletion',
  [PhotoStatus.retakeReview]: 'reTakingPhotosForReview',
  [PhotoStatus.upgradeNeeded]: 'needToUpgradePackage',
  [PhotoStatus.refunded]: 'refunded',
  [PhotoStatus.cancelled]: 'refunded',
  [PhotoStatus.unpaid]: 'photoServiceUnpaid',
  [PhotoStatus.delayed]: 'delayConfirmation',
}

/**
 * An empty string means that the table has no entry, and `photoCardLine` relies on that to choose
 * its fallback.
 */
function statusName(status: number): string {
  const name = statusNames[status]
  return name ? say(name) : ''
}

/** "3小时" or "40分钟" before the words that follow it; nothing when the time isn't known. */
function timeAnd({ minutesLeft }: Countdown, words: Name): string {
  // Compared with undefined, not tested for truth, so 0 minutes left still gives a text.
  if (minutesLeft === undefined)
    return ''
  // Hours are rounded down and the minutes dropped: 200 minutes read as 3 hours, 60 as 1 hour, 59
  // as 59 minutes.
  return `${minutesLeft >= 60 ? `${Math.floor(minutesLeft / 60)}${$t('common.hours')}` : `${minutesLeft}${$t('common.minutes')}`}${say(words)}`
}

/**
 * Falls back to a plain request to confirm when `timeAnd` returns an empty string for want of a
 * time.
 */
const callToConfirm = (countdown: Countdown) => timeAnd(countdown, 'automaticConfirmationPrompt') || say('serviceToBeConfirmed')

/** For a row of the list, which knows only one time of its service. */
export function photoRowText({ photoSamplesStatus: status = 0, photoSamplesUploadTime: time, isEnUser }: OrderRecord, now: number): string {
  // The row's single time stands in for the upload and for both kinds of rejection, so whichever
  // of them the countdown needs is filled.
  const countdown = countdownOf(status, { uploadTime: time, saleRejectTime: time, rephotoRejectTime: time }, now, isEnUser)
  const { isRunning } = countdown
  switch (status) {
    case PhotoStatus.uploaded: return isRunning ? callToConfirm(countdown) : say('confirmedToBeCorrect')
    case PhotoStatus.salesRejected: return say(isRunning ? 'afterSalesRejectionPrompt1' : 'afterSalesRejectionPrompt2')
    case PhotoStatus.retakeRejected: return say(isRunning ? 'rephotoRejectionPrompt1' : 'rephotoRejectionPrompt2')
    default: return statusName(status)
  }
}

interface CardLine {
  text: string
  /** What the user has to do. */
  urgent?: string
  /** The staff is at work. */
  isWaiting?: boolean
}

export function photoCardLine(status: number, { totalPrice }: PhotoServiceRecord, countdown: Countdown): CardLine {
  const { isRunning } = countdown
  // While time remains, the call to confirm is kept apart as `urgent`; once it is over, the same
  // sentence ends with the automatic confirmation instead.
  const rejected = (name: Name) =>
    isRunning ? { text: `${say(name)}，`, urgent: say('serviceToBeConfirmed') } : { text: `${say(name)}，${say('automaticallyConfirmed')}` }
  switch (status) {
    case PhotoStatus.uploaded:
      return isRunning ? { text: `${say('imageHasBeenUploaded')}\n`, urgent: callToConfirm(countdown) } : { text: say('automaticConfirmationPrompt3') }
    case PhotoStatus.confirmed: return { text: say('confirmedToBeCorrect2') }
    case PhotoStatus.salesRejected: return rejected('afterSalesRejection2')
    case PhotoStatus.retakeRejected: return rejected('rejectByTakingANewPhoto')
    case PhotoStatus.upgradeNeeded: return { text: `${say('notMeetingTheRequirements')}\n`, urgent: say('needToUpgradePackage') }
    case PhotoStatus.refunded:
    case PhotoStatus.cancelled: return { text: say('refunded') + yen(totalPrice) }
  }
  // Reached by every status not returned above. One without a name reads as waiting for
  // photographs and is marked as waiting too.
  const text = statusName(status)
  return { text: text || say('waitUploadPhotos'), isWaiting: !text || status === PhotoStatus.waiting || status === PhotoStatus.retakeReview }
}

interface Headline {
  heading: string
  tone?: 'warning' | 'theme'
  content?: string
  /** The content counts down to a confirmation. */
  isUrgent?: boolean
  reason?: string
}

/** What the service's own page begins with. */
export function photoHeadline({ detailStatus: status, photoSamplesInfo: service, saleVo: sale }: PhotoServiceDetail, countdown: Countdown): Headline {
  const { isRunning } = countdown
  const heading = statusName(status)
  // Empty unless a known kind of retake was recorded, which also leaves the `retakeReview` content
  // empty.
  const kind = nameIn(retakeKinds, service.rephotoType)
  const platformReason = say('platformReasons') + (sale?.description ?? '')
  const refund = say('refunded') + yen(service.totalPrice)

  // `running` heads the page while the user can still confirm, `over` once the time has passed.
  // Callers spread the result and add their own tone or reason after it.
  function toConfirm(running: Name, over: Name): Headline {
    // Without a known time this is empty, and the content stays empty as well instead of showing
    // half a sentence.
    const time = timeAnd(countdown, 'automaticConfirmationPrompt1')
    return isRunning ? { heading: say(running), content: time && say('system') + time, isUrgent: true } : { heading: say(over), content: say('confirmedAutomatically') }
  }

  function toUpgrade(): Headline {
    // The time may be missing here; the first prompt is shown all the same. After the countdown
    // the service reads as refunded and this text goes unused.
    const content = `${say('needToUpgradeServicesPrompt1')}\n${timeAnd(countdown, 'needToUpgradeServicesPrompt2')}`
    return isRunning ? { heading: say('needToUpgradeServices'), tone: 'theme', content } : { heading: say('refunded'), content: say('cancelSamplePrompt') }
  }

  switch (status) {
    case PhotoStatus.waiting: return { heading: say('toBeUploaded'), tone: 'warning', content: heading }
    case PhotoStatus.uploaded: return { ...toConfirm('toBeConfirmed', 'confirmedToBeCorrect'), tone: isRunning ? 'theme' : undefined }
    case PhotoStatus.confirmed: return { heading, content: say('confirmedToBeCorrect2') }
    case PhotoStatus.inAfterSales: return { heading, content: platformReason }
    case PhotoStatus.salesReview: return { heading, content: say('waitPatiently') }
    case PhotoStatus.withSeller:
    case PhotoStatus.withOfficials:
    // Only a case opened by the platform shows its reason here; a user's own complaint gets the
    // request to be patient.
    case PhotoStatus.withSiteOffice: return { heading, content: sale?.isAdmin ? platformReason : say('waitPatiently') }
    case PhotoStatus.salesRejected:
      return { ...toConfirm('afterSalesRejectionToBeConfirmed', 'afterSalesRejection'), tone: 'theme', reason: say('rejectReason') + (sale?.completeSaleText ?? '') }
    case PhotoStatus.retakeReview: return { heading, tone: 'warning', content: kind && say('type') + kind }
    case PhotoStatus.upgradeNeeded: return { ...toUpgrade(), reason: say('upgradeReason') + (service.rejectMark ?? '') }
    case PhotoStatus.retakeRejected: {
      const reason = `${say('type')} ${kind}\n${say('rejectReason')} ${service.rephotoRejectText ?? ''}`
      return { ...toConfirm('rejectByTakingANewPhotoToBeConfirmed', 'rejectByTakingANewPhoto'), reason }
    }
    case PhotoStatus.refunded: return { heading, content: refund }
    // With a cancel time, the refunded amount moves up into the heading and the cancellation
    // prompt takes its place below; without one, it looks just like `refunded`.
    case PhotoStatus.cancelled: return service.cancelTime ? { heading: refund, content: say('cancelSamplePrompt') } : { heading, content: refund }
    default: return { heading }
  }
}
