/*
 * Builds the label and value rows that describe a photo service and its complaint. Both functions
 * read the same detail and write conditional rows as `condition && row`, leaving `facts` to deal
 * with the falsy ones. A row can be tapped only where it carries a `tap` handler, which the page
 * supplies.
 */
import type { Fact } from '../facts'
import type { PhotoServiceDetail } from '@/domain/photoService/photoService'
import { PhotoLevel } from '@/domain/photoService/photoPlan'
import { PhotoStatus } from '@/domain/photoService/photoStatus'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { facts } from '../facts'
import { complaintKinds, demands, levelText, nameIn, say } from './texts'

interface Page {
  site: string
  isMainlandUser: boolean
  isCounting: boolean
  editRemark: () => void
  editUnpack: () => void
}

/** What was bought. The remark and the unpack answer can be changed until the photographs are taken. */
export function serviceFacts({ detailStatus, createTime, photoSamplesInfo: service }: PhotoServiceDetail, page: Page): Fact[] {
  const { serviceType, uploadTime, userMark, isUnpack, orderMark, refundTime, rejectMark } = service
  // Decides both whether the rows can be edited and which placeholder an empty remark gets.
  const isOpen = detailStatus === PhotoStatus.waiting
  const hasRemark = serviceType === PhotoLevel.premium || serviceType === PhotoLevel.deluxe
  // Deluxe offers the unpack answer to mainland users only, so another user's deluxe service has a
  // remark row but no unpack row.
  const hasUnpack = serviceType === PhotoLevel.premium || serviceType === PhotoLevel.standard || (serviceType === PhotoLevel.deluxe && page.isMainlandUser)
  // An empty remark counts as missing: it invites the user to write one while the service is
  // waiting, and reads as none afterwards.
  const remark = userMark || $t(isOpen ? 'purchasingAgent.canFillInRemarks' : 'order_confirm.none')
  // The rejection reason is held back only while an upgrade is needed and its countdown still
  // runs.
  return facts(
    { label: say('photoType'), value: levelText(service, page.site) },
    { label: $t('common.orderTime'), value: createTime },
    uploadTime && { label: $t('order_details.uploadTime'), value: uploadTime },
    hasRemark && { label: $t('purchasingAgent.PAremarks2'), value: remark, tap: isOpen ? page.editRemark : undefined },
    hasUnpack && { label: say('isUnpack'), value: say(isUnpack ? 'unpack' : 'noUnpack'), tap: isOpen && !isSameSite(page.site, 'BUNJANG') ? page.editUnpack : undefined },
    orderMark && { label: '订单注解', value: orderMark },
    refundTime && { label: say('requestRefundTime'), value: refundTime },
    !(detailStatus === PhotoStatus.upgradeNeeded && page.isCounting) && rejectMark && { label: say('reasonForRejection2'), value: rejectMark },
  )
}

/** The user's complaint; of one that the platform opened, only how it ended. */
export function complaintFacts({ detailStatus, saleVo: sale }: PhotoServiceDetail, showPictures: () => void): Fact[] {
  if (!sale)
    return []
  const { isAdmin, applyType, saleType, description, urlList, completeSaleText } = sale
  const outcome = completeSaleText && { label: say('afterSalesSituation'), value: completeSaleText }
  // A complaint opened by the platform yields rows only at `salesDone` and with an outcome text;
  // otherwise the list is empty.
  if (isAdmin)
    return detailStatus === PhotoStatus.salesDone && outcome ? facts(description && { label: say('platformReasons2'), value: description }, outcome) : []
  // A value outside the lists gives an empty string, which turns the row off below.
  const [kind, demand] = [nameIn(complaintKinds, applyType), nameIn(demands, saleType)]
  return facts(
    kind && { label: say('applicationType'), value: kind },
    { label: say('reasonForAppeal'), value: description },
    urlList?.length && { label: say('theProductDoesntMatchThePicture'), value: say('viewPicture'), tap: showPictures },
    demand && { label: say('appealAppeal'), value: demand },
    outcome,
  )
}
