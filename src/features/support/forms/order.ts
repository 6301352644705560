/*
 * Builds the order form around one question: whether the address names an order. If so, the order
 * is fixed, is passed on in `about` and survives a change of consult type; if not, the user picks
 * one. The traditional form is the same spec with other texts, options and conditions laid over
 * it, so its tag, layout, answers and history rules come from the first.
 */
import type { Form, Situation } from './spec'
import { Mark } from '@/domain/tickets/form'
import { orderOptions } from '@/domain/tickets/options'
import * as traditional from '@/domain/tickets/traditionalOptions'
import { range } from '@/utils/lists'
import { changed, consult, formOf, needed, simplifiedTexts, traditionalTexts } from './spec'

/**
 * Type 1 asks for a product and types 2 to 15 for an order. An order from the address stays among
 * the answers even for type 1, and is then described after the product. An empty order ID counts
 * as none. The return type is left to inference: declared as `Form`, the keys would widen to
 * strings and `changed` could no longer reject a wrong one.
 */
export const orderForm = ({ query: { orderId } }: Situation) => formOf({
  echatTag: 'job_order',
  texts: { ...simplifiedTexts, title: '代购商品/订单咨询', kind: '订单咨询', consultLabel: '订单咨询' },
  consultTypes: orderOptions,
  fields: [
    { key: 'productId', control: 'text', title: '商品ID', placeholder: '商品ID', isField: Mark.both, ...needed(consult(1)) },
    { key: 'orderId', control: orderId ? 'fixed' : 'order', title: '订单ID', sheetTitle: '订单咨询', isField: Mark.both, ...needed(consult(...range(2, 15))) },
    {
      key: 'questionDetail',
      control: 'longText',
      title: '问题描述',
      label: '问题具体描述',
      placeholder: '具体描述500字以内',
      isField: Mark.both,
      show: consult(...range(1, 15)),
      required: consult(1, 4, 5, 13, 14, 15),
    },
    { key: 'questionImage', control: 'image', title: '问题截图', isField: Mark.described, show: consult(1, ...range(7, 15)), required: consult(13, 14) },
  ],
  layout: { section: ['productId', 'orderId', 'questionDetail'], cards: ['questionImage'] },
  answers: { orderId },
  about: orderId ? { orderId, packageId: '' } : undefined,
  onConsultType: orderId ? { clears: ['productId'], history: 'reload' } : { clears: ['productId', 'orderId'], history: 'clear' },
})

export const traditionalOrderForm: Form = (situation) => {
  const form = orderForm(situation)
  const { pictureTip } = simplifiedTexts
  // The spread comes first so that what follows replaces it. The conditions end at type 12, and
  // types 5 and 6 ask for no detail: type 6 asks for the order alone. `required: undefined` lifts
  // the rule inherited for the screenshots.
  return {
    ...form,
    texts: { ...traditionalTexts, title: '代購商品/訂單諮詢', kind: '訂單諮詢', section: '工單類型', consultLabel: '訂單諮詢', pictureTip },
    consultTypes: traditional.orderOptions,
    fields: changed(form.fields, {
      orderId: { label: '訂單ID', sheetTitle: '訂單咨询', ...needed(consult(...range(2, 12))) },
      questionDetail: {
        title: '問題描述',
        label: '問題具體描述',
        placeholder: '具體描述500字以内',
        show: consult(...range(1, 4), ...range(7, 12)),
        required: consult(1, 4),
      },
      questionImage: { title: '問題截圖', show: consult(1, ...range(7, 12)), required: undefined },
    }),
  }
}
