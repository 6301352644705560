/*
 * Builds the parcel form from the address, the chosen consult type and the system the user is on.
 * Some differences between consult types are conditions on the fields, but the control, label and
 * title of a few fields are worked out while building, so the spec has to be built again when the
 * type changes. The traditional form is laid over the result and does without the order and the
 * line.
 */
import type { Form, Situation } from './spec'
import { Mark } from '@/domain/tickets/form'
import { cancelReasons, lines, OTHER_REASON, packageOptions } from '@/domain/tickets/options'
import * as traditional from '@/domain/tickets/traditionalOptions'
import { range } from '@/utils/lists'
import { changed, consult, formOf, needed, simplifiedTexts, traditionalTexts } from './spec'

/** Cancelling, discarding and releasing a parcel aren't tickets in the new forwarding system. */
const onlyInOldSystem: number[] = [1, 5, 8]
/** A parcel that is being searched for is in no list. */
const LOST = 2
/**
 * The one type that asks for a line and requires pictures; type 3 shows them as optional. The
 * traditional and older forms stop at type 7 and never ask for this one.
 */
const DECLARATION_REFUSED = 9

/**
 * Before a type is chosen `Number(null)` is 0, so the parcel has no label of its own and its title
 * serves. The two conditions of `otherReasons` must hold together: reason 4 chosen under type 1
 * stays in the answers, but under type 9 the field is hidden. Either ID is enough for `about`, and
 * the absent one becomes an empty string.
 */
export const parcelForm = ({ query: { packageId, orderId }, consultType, isNewTransfer }: Situation) => formOf({
  echatTag: 'job_parcel',
  texts: { ...simplifiedTexts, title: '包裹问题咨询', kind: '包裹问题咨询', consultLabel: '包裹问题' },
  consultTypes: packageOptions.filter(({ value }) => !(isNewTransfer && onlyInOldSystem.includes(value))),
  fields: [
    {
      key: 'packageId',
      control: consultType === LOST ? 'text' : 'package',
      title: '包裹号或物流单号',
      label: Number(consultType) >= 6 ? '包裹号' : undefined,
      placeholder: '请输入包裹号或物流单号',
      sheetTitle: '选择包裹',
      isField: Mark.both,
      ...needed(consult(...range(1, 9))),
    },
    {
      key: 'questionDetail',
      control: 'longText',
      title: '问题描述',
      label: '问题具体描述',
      placeholder: '请输入问题的具体描述500字以内',
      isField: Mark.both,
      show: consult(...range(1, 9)),
      required: consult(2, 7, 8, 9),
    },
    { key: 'cancelReason', control: 'select', title: '取消原因', options: cancelReasons, isField: Mark.sent, ...needed(consult(1)) },
    {
      key: 'otherReasons',
      control: 'longText',
      title: '取消原因-其他',
      label: '其他原因',
      placeholder: '请输入其他原因500字以内',
      isField: Mark.described,
      ...needed({ cancelReason: [OTHER_REASON], consultType: [1] }),
    },
    {
      key: 'shoppingPictures',
      control: 'image',
      title: consultType === DECLARATION_REFUSED ? '审核不通过截图' : '购物截图',
      isField: Mark.described,
      show: consult(3, DECLARATION_REFUSED),
      required: consult(DECLARATION_REFUSED),
    },
    { key: 'line', control: 'select', title: '选择线路', sheetTitle: '线路', options: lines, isField: Mark.sent, ...needed(consult(DECLARATION_REFUSED)) },
  ],
  layout: { section: ['packageId', 'line', 'cancelReason', 'otherReasons', 'questionDetail'], cards: ['shoppingPictures'] },
  answers: { packageId, orderId },
  about: packageId || orderId ? { packageId: packageId ?? '', orderId: orderId ?? '' } : undefined,
  onConsultType: { clears: ['packageId'] },
})

/**
 * Serves as the title of the parcel field for all types, and as its label for type 6.
 */
const traditionalTitle = '轉運單號或國際物流追跡編號'
/**
 * Only the types whose label differs; the others fall back to a common one below.
 */
const traditionalLabels: Partial<Record<number, string>> = { [LOST]: '物流追跡編號', 6: traditionalTitle }

export const traditionalParcelForm: Form = (situation) => {
  // Only the parcel ID is passed on, so an order in the address reaches neither the answers nor
  // `about`, and isn't described in the ticket.
  const form = parcelForm({ ...situation, query: { packageId: situation.query.packageId } })
  const asked = consult(...range(1, 7))
  // With no type chosen the key is 0, which has no entry, so the fallback applies.
  const label = traditionalLabels[Number(situation.consultType)] ?? '轉運單號'
  // The line field is taken out, but the layout that comes with the spread still names its key.
  // Whatever draws the form must therefore accept a key without a field. The consult types are
  // replaced as a whole, so the filter for the new system has no effect here.
  return {
    ...form,
    texts: { ...traditionalTexts, title: '包裹問題', documentTitle: '包裹問題咨詢', kind: '包裹問題咨詢', consultLabel: '包裹問題' },
    consultTypes: traditional.packageOptions,
    fields: changed(form.fields.filter(({ key }) => key !== 'line'), {
      packageId: { title: traditionalTitle, label, placeholder: '請輸入', sheetTitle: '轉運單號', ...needed(asked) },
      questionDetail: { title: '問題描述', label: '問題具體描述', placeholder: '具體描述500字以内', show: asked, required: consult(2, 7) },
      cancelReason: { options: traditional.cancelReasons },
      otherReasons: { placeholder: '請輸入其他原因500字以内' },
      shoppingPictures: { title: '購物訂單截圖', show: consult(3), required: undefined },
    }),
  }
}
