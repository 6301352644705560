/*
 * Builds the after-sales form, in which the consult type and some answers decide what evidence is
 * asked for. The fields are made in one list whose conditions combine the type with the answer
 * about the box, the photo service or the line. The layout is put together apart from them, from
 * three lists of keys, so that the traditional form can place one field elsewhere. That form
 * starts from the finished simplified one and overrides texts, options and a few rules.
 */
import type { Field, Form, Situation } from './spec'
import type { Condition, Control } from '@/domain/tickets/form'
import { Mark } from '@/domain/tickets/form'
import { addedServices, availableLines, JAPAN_POST, lines, NO, salesOptions, YES, yesOrNo } from '@/domain/tickets/options'
import * as traditional from '@/domain/tickets/traditionalOptions'
import { range } from '@/utils/lists'
import { changed, consult, fieldsOf, formOf, needed, simplifiedTexts, traditionalTexts } from './spec'

/**
 * The consult types, 1 to 6, as the conditions below use them. The traditional form inherits most
 * of these conditions, so its options have to give the numbers the same meaning.
 */
const DAMAGED = 1
const WRONG = 2
const MISSING = 3
const LOST = 4
const WEIGHT = 5
const PACKING = 6

/** The answer about the box stays when another consult type is chosen, but then nobody asks for it. */
const boxIs = (...answers: number[]): Condition => ({ boxDamaged: answers, consultType: [DAMAGED] })
/**
 * Both answers are listed, so it holds once the question is answered at all, and fails while it is
 * open. The older form uses it too.
 */
export const boxAnswered = boxIs(YES, NO)

/**
 * A field that goes into the description of the ticket instead of being sent under its own name.
 * `show` is mandatory, while a field without `required` is optional. The rules are spread last, so
 * they would win over the arguments before them.
 */
const evidence = <Key extends string>(key: Key, control: Control, title: string, rules: Pick<Field, 'show'> & Partial<Omit<Field, 'key'>>): Field<Key> =>
  ({ key, control, title, isField: Mark.described, ...rules })

/**
 * The consult type is needed only for the lines on offer; the other differences between types are
 * conditions, judged later against the answers.
 */
function fieldsFor(consultType: number | null) {
  const always = needed(consult(...range(1, 6)))
  // The order here is that of checking and describing, and files are numbered along it: two
  // pictures of the box are files 1 and 2, and one of the goods is then file 3. Moving a field
  // changes the text of the ticket and which gap is reported first. With an undamaged box the
  // video is required and no picture of the box is asked; with a damaged one it is the reverse,
  // the video being optional.
  return fieldsOf([
    { key: 'packageId', control: 'package', title: '包裹号或物流单号', isField: Mark.both, ...always },
    { key: 'questionDetail', control: 'longText', title: '问题描述', label: '问题具体描述', placeholder: '请输入问题的具体描述500字以内', isField: Mark.both, ...always },
    { key: 'line', control: 'select', title: '选择线路', sheetTitle: '线路', options: lines, offered: availableLines(consultType), isField: Mark.sent, ...always },
    evidence('applyService', 'select', '申请拍照服务', {
      label: '是否申请拍照服务',
      sheetTitle: '申请拍照服务',
      options: yesOrNo,
      ...needed(consult(DAMAGED, WRONG, MISSING)),
    }),
    evidence('boxDamaged', 'select', '外箱是否有破损', { options: yesOrNo, ...needed(consult(DAMAGED)) }),
    evidence('openBoxVideo', 'video', '开箱视频', { show: boxAnswered, required: boxIs(NO) }),
    evidence('boxDamagedImg', 'image', '外箱破损图片', needed(boxIs(YES))),
    evidence('goodsDamagedImg', 'image', '包裹内部商品破损图片', needed(boxAnswered)),
    evidence('goodsDamagedId', 'text', '破损商品ID', { placeholder: '请输入破损商品ID', ...needed(boxAnswered) }),
    evidence('warehouseActualPhoto', 'image', '仓库实拍图', { show: { applyService: [YES], consultType: [WRONG, MISSING] } }),
    evidence('missingProductId', 'text', '缺少的商品ID', { placeholder: '请输入缺少的商品ID', ...needed(consult(MISSING)) }),
    evidence('unboxingVideo', 'video', '开箱视频', needed(consult(WRONG, MISSING))),
    evidence('nonMatchingItemImage', 'image', '收到不符物品图片', needed(consult(WRONG))),
    { key: 'productId', control: 'text', title: '不符物品的商品ID', placeholder: '请输入不符物品的商品ID', isField: Mark.both, ...needed(consult(WRONG)) },
    {
      key: 'packageTotalPrice',
      control: 'amount',
      title: '包裹总价值',
      label: '包裹总价值（人民币）',
      placeholder: '请输入',
      prompt: '包含商品，运费等费用',
      maxlength: 12,
      isField: Mark.sent,
      ...needed(consult(LOST)),
    },
    evidence('shoppingPictures', 'image', '购物图片', needed(consult(LOST))),
    evidence('cn24', 'file', 'CN24报告', needed({ line: [JAPAN_POST], consultType: [DAMAGED] })),
    evidence('weightMeasurementVideo', 'video', '称重/测量视频', needed(consult(WEIGHT))),
    evidence('weightMeasurementImg', 'image', '称重/测量误差图片', needed(consult(WEIGHT))),
    evidence('AddedServicesOpenBoxVideo', 'video', '开箱视频', needed(consult(PACKING))),
    evidence('selectAddedServices', 'multiSelect', '哪项增值服务有异议', { options: addedServices, ...needed(consult(PACKING)) }),
  ])
}

/**
 * `as const` keeps the literal keys, so that `formOf` can check them against the fields. `cn24` is
 * in none of the three lists: the simplified form puts it in the section after these, the
 * traditional one among the cards.
 */
const questions = ['packageId', 'line', 'selectAddedServices', 'applyService', 'boxDamaged', 'goodsDamagedId', 'missingProductId', 'productId', 'packageTotalPrice'] as const
const firstCards = ['shoppingPictures', 'unboxingVideo', 'nonMatchingItemImage', 'openBoxVideo', 'boxDamagedImg', 'goodsDamagedImg', 'warehouseActualPhoto'] as const
/**
 * Apart from the first cards because the traditional form puts `cn24` between the two.
 */
const lastCards = ['weightMeasurementVideo', 'weightMeasurementImg', 'AddedServicesOpenBoxVideo'] as const

/**
 * One product ID from the address fills three fields, each asked under its own consult types. They
 * stay among the answers while hidden, so a ticket of type 1 can tell the product as well.
 * Choosing another type clears the parcel, even one from the address, but not these.
 */
export const salesForm = ({ query: { packageId, externalProductId: productId }, consultType }: Situation) => formOf({
  echatTag: 'job_after',
  texts: { ...simplifiedTexts, title: '售后问题咨询', kind: '售后问题咨询', consultLabel: '售后问题' },
  consultTypes: salesOptions,
  fields: fieldsFor(consultType),
  layout: { section: [...questions, 'cn24', 'questionDetail'], cards: [...firstCards, ...lastCards] },
  answers: { packageId, productId, missingProductId: productId, goodsDamagedId: productId },
  about: packageId ? { packageId, orderId: '' } : undefined,
  onConsultType: { clears: ['packageId'], history: 'clear' },
})

export const traditionalSalesForm: Form = (situation) => {
  const form = salesForm(situation)
  // Told on choosing a line, and only for type 1; for other types the field has no notices.
  const notices = situation.consultType === DAMAGED ? traditional.damageNotices : undefined
  return {
    ...form,
    texts: { ...traditionalTexts, title: '售後問題咨詢', kind: '售後問題咨詢', member: '会员ID', consultLabel: '售後問題' },
    consultTypes: traditional.salesOptions,
    fields: changed(form.fields, {
      packageId: { title: '轉運單號或國際物流追跡編號' },
      questionDetail: { title: '問題描述', label: '問題具體描述', placeholder: '請輸入問題具體描述500字以内' },
      line: { title: '選擇綫路', label: '選擇路線', sheetTitle: '路線', options: traditional.lines, offered: undefined, notices },
      applyService: { title: '申請過入庫拍照服務', label: '是否申請過入庫拍照服務', sheetTitle: '申請過入庫拍照服務' },
      boxDamaged: { title: '外箱是否有破損', label: '包裹外箱是否有破損' },
      openBoxVideo: { title: '開箱影片' },
      boxDamagedImg: { title: '外箱破損照片' },
      goodsDamagedImg: { title: '包裹內部商品破損照片' },
      goodsDamagedId: { title: '破損商品ID', placeholder: '請輸入破損商品ID' },
      warehouseActualPhoto: { title: '入庫拍照圖' },
      missingProductId: { placeholder: '請輸入缺少的商品ID' },
      unboxingVideo: { title: '開箱影片' },
      nonMatchingItemImage: { label: '收到不符物品照片' },
      productId: { placeholder: '請輸入不符物品的商品ID', required: undefined },
      packageTotalPrice: { title: '包裹商品總價值', label: '包裹總價值(日元)', placeholder: '請輸入包裹總價值', prompt: '包含商品，運費等費用' },
      shoppingPictures: { title: '購物訂單截圖' },
      cn24: { title: 'CN24報告', ...needed({ line: [traditional.JAPAN_POST], consultType: [DAMAGED] }) },
      weightMeasurementVideo: { title: '稱重/測量影片' },
      weightMeasurementImg: { title: '稱重/測量誤差照片' },
      AddedServicesOpenBoxVideo: { title: '開箱影片' },
      selectAddedServices: { title: '哪項增值服務有異議', options: traditional.addedServices },
    }),
    layout: { section: [...questions, 'questionDetail'], cards: [...firstCards, 'cn24', ...lastCards] },
  }
}
