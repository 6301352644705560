/*
 * Turns one photo service's detail into the handlers behind its page's buttons, plus a separate
 * retake call that takes the chosen kind. Navigation buttons go straight to another page, while
 * those that change the service share one path: ask, call, announce, reload. Status, order number
 * and sale are read from the detail passed in, so after a reload the handlers must be built again
 * from the new detail.
 */
import type { PhotoServiceDetail } from '@/domain/photoService/photoService'
import type { PhotoButton } from '@/domain/photoService/photoStatus'
import { applyRephoto, cancelApplyAfterSales, cancelPhotoSamples, cancelRevokeRephoto, getServiceDetailsApi, photoRefund, testConfirm } from '@/api/photoServices'
import { withRecheck } from '@/composables/loading/recheck'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { PhotoStatus } from '@/domain/photoService/photoStatus'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { markOrdersChanged } from '../actions'
import { complaintPage, photoPurchasePage } from '../pages'
import { say } from './texts'

/**
 * Both statuses count as success for a refund and for a cancellation, whichever of the two the
 * service reports.
 */
const refunded: number[] = [PhotoStatus.refunded, PhotoStatus.cancelled]
/** The time to confirm has run on meanwhile, and may be over. */
const withdrawn: number[] = [PhotoStatus.uploaded, PhotoStatus.confirmed]

interface Page {
  /** The number of the photo service. */
  no: string
  reload: () => Promise<unknown>
  chooseRetake: () => void
}

/** The buttons of a photo service's page, and the retake that its sheet asks for. */
export function photoActions({ detailStatus, orderNo, photoSamplesInfo: service, saleVo }: PhotoServiceDetail, { no, reload, chooseRetake }: Page) {
  /** `outcomes` are the statuses that tell of success, since the warehouse or the time may change the status as well. */
  async function askAndCall(title: string, text: string, call: () => Promise<unknown>, outcomes: number[], done = $t('order_details.actionSuccess')) {
    // Declining ends here, before any request. A text with line breaks is aligned left, a single
    // paragraph is centred.
    if (!await confirm({ title, text, confirmText: $t('common.define'), align: text.includes('\n') ? 'left' : 'center' }))
      return
    // The check fetches the detail again instead of using `detailStatus`, which still holds the
    // value from before the call. If this rejects, the toast, the change mark and the reload below
    // are all skipped.
    await withRecheck(call, async () => outcomes.includes((await getServiceDetailsApi(no)).detailStatus), reload)
    tw(done, 'success')
    markOrdersChanged()
    await reload()
  }

  // A retake under review and an after-sales request are withdrawn through different calls. The
  // second may also end at `retakeRejected`, so that status is accepted there as well.
  const withdraw = () => detailStatus === PhotoStatus.retakeReview
    ? askAndCall(say('withdrawApplication'), say('withdrawApplicationTips2'), () => cancelRevokeRephoto(no), withdrawn)
    : askAndCall(say('withdrawApplication'), say('withdrawApplicationTips1'), () => cancelApplyAfterSales(no, saleVo?.saleId ?? ''), [...withdrawn, PhotoStatus.retakeRejected])

  const buttons: Record<PhotoButton, { label: string, run: () => unknown, isMain?: boolean }> = {
    contact: { label: $t('common.customer'), run: () => serviceTransfer(1, { msg: `来源_商品服务订单_订单ID_${no}` }) },
    complain: { label: say('applyForAfterSalesService'), run: () => uigo({ path: complaintPage, data: { photoSampleNo: no } }) },
    retake: { label: say('retakeThePhoto'), run: chooseRetake },
    withdraw: { label: say('withdrawApplication'), run: withdraw },
    confirm: {
      label: say('confirmedWithoutError'),
      isMain: true,
      // This call takes the id inside `photoSamplesInfo`, whereas the other calls that change the
      // service take `no`.
      run: () => askAndCall(say('confirmedWithoutError'), say('confirmedWithoutErrorTips'), () => testConfirm(service.id), [PhotoStatus.confirmed]),
    },
    refund: {
      label: $t('common.applyForMoney'),
      run: () => askAndCall($t('common.applyForMoney'), say('applyForRefundForThisInspectionService'), () => photoRefund(no), refunded, $t('common.refundSuccessful')),
    },
    cancel: {
      label: say('cancelInspection'),
      run: () => askAndCall(say('cancelInspection'), say('cancelInspectionTips'), () => cancelPhotoSamples(no), refunded),
    },
    upgrade: {
      label: say('upgradeService'),
      isMain: true,
      run: () => uigo({ path: photoPurchasePage, data: { oldId: no, orderId: orderNo, recommend: service.recommendServiceType } }),
    },
  }
  // The `retake` button only runs `chooseRetake`; the request itself is sent by this function,
  // once a kind is known.
  return { buttons, retake: (kind: number) => askAndCall(say('retakePhotoTitle'), say('retakeThePhotoTips'), () => applyRephoto(no, kind), [PhotoStatus.retakeReview]) }
}
