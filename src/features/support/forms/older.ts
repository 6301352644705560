/*
 * Derives the three older forms from the current ones. A form is built for the situation, its
 * fields are altered with `changed`, and `older` then keeps only those named in the section, marks
 * them all as sent and drops the cards. Conditions that aren't replaced on the way are inherited,
 * so a change to a current form can reach these too.
 */
import type { Field, Form, FormSpec } from './spec'
import type { Answers } from '@/domain/tickets/form'
import { Mark } from '@/domain/tickets/form'
import { yesOrNo } from '@/domain/tickets/options'
import { range } from '@/utils/lists'
import { orderForm } from './order'
import { parcelForm } from './parcel'
import { boxAnswered, salesForm } from './sales'
import { changed, consult, fieldsOf, needed } from './spec'

// No page leads to these any more, but old links do. Numbers are typed, and every answer is a field of the request.

interface Older<Key extends string> {
  /**
   * Already altered for the older form; those that the section doesn't name are dropped, as
   * `orderId` is.
   */
  fields: Field<Key>[]
  /** The fields that are asked, as they are drawn. */
  section: NoInfer<Key>[]
  /**
   * Replace the answers of the current form, they aren't merged with them.
   */
  answers: Answers
}

/**
 * Takes only the tag, texts and consult types of the form, so `about` and `onConsultType` don't
 * carry over. Fields outside the section have to go, or a required one would be checked without
 * being drawn. The rest keep their order, which is that of checking.
 */
function older<Key extends string>({ echatTag, texts, consultTypes }: FormSpec, { fields, section, answers }: Older<Key>): FormSpec {
  return {
    echatTag,
    texts: { ...texts, kindLabel: '工单类型' },
    consultTypes,
    fields: fields.filter(({ key }) => section.includes(key)).map(field => ({ ...field, isField: Mark.sent })),
    layout: { section },
    answers,
    isOlder: true,
  }
}

export const olderOrderForm: Form = (situation) => {
  const form = orderForm(situation)
  const fields = changed(form.fields, {
    productId: needed(consult(1, 2, 3, 4)),
    questionDetail: { show: consult(1, 2, 3, 4), required: consult(1, 4) },
    questionImage: needed(consult(1)),
  })
  // `changed` can only alter fields that exist, so a new one is appended. It is checked last,
  // though drawn second.
  const ownFields = fieldsOf([
    { key: 'isUrgeShipment', control: 'select', title: '是否已催过发货', options: yesOrNo, asksForUrging: true, isField: Mark.sent, ...needed(consult(2, 3)) },
  ])
  return older(form, {
    fields: [...fields, ...ownFields],
    section: ['productId', 'isUrgeShipment', 'questionImage', 'questionDetail'],
    answers: { productId: situation.query.externalProductId },
  })
}

export const olderSalesForm: Form = (situation) => {
  const form = salesForm(situation)
  // Types 5 and 6 ask nothing here, as their own fields aren't in the section.
  const asked = needed(consult(1, 2, 3, 4))
  // An explicit `undefined` overwrites the inherited value, where leaving the key out would keep
  // it: all lines are offered and the price has no `maxlength`. The video is required for either
  // answer about the box, not just for an undamaged one.
  return older(form, {
    fields: changed(form.fields, {
      packageId: { control: 'text', placeholder: '请输入包裹号或物流单号', ...asked },
      questionDetail: asked,
      line: { sheetTitle: undefined, offered: undefined, ...asked },
      openBoxVideo: needed(boxAnswered),
      packageTotalPrice: { placeholder: '请填写人民币', prompt: '（包含商品，运费等费用）', maxlength: undefined },
    }),
    section: [
      ...['packageId', 'line', 'applyService', 'boxDamaged', 'openBoxVideo', 'boxDamagedImg', 'goodsDamagedImg', 'goodsDamagedId'] as const,
      ...['warehouseActualPhoto', 'missingProductId', 'unboxingVideo', 'nonMatchingItemImage', 'productId', 'packageTotalPrice'] as const,
      ...['shoppingPictures', 'cn24', 'questionDetail'] as const,
    ],
    answers: form.answers,
  })
}

export const olderParcelForm: Form = (situation) => {
  // Forced to false, or a user of the new system would lose consult types 1, 5 and 8.
  const form = parcelForm({ ...situation, isNewTransfer: false })
  const asked = consult(...range(1, 7))
  // Depends on the chosen type, so the form has to be built anew when that changes. The
  // placeholder is made from it too.
  const label = situation.consultType === 6 || situation.consultType === 7 ? '包裹号' : '包裹号或物流单号'
  return older(form, {
    fields: changed(form.fields, {
      packageId: { control: 'text', label, placeholder: `请输入${label}`, ...needed(asked) },
      questionDetail: { show: asked, required: consult(2, 7) },
      shoppingPictures: { show: consult(3), required: undefined },
    }),
    section: ['packageId', 'cancelReason', 'otherReasons', 'shoppingPictures', 'questionDetail'],
    answers: { packageId: situation.query.packageId },
  })
}
