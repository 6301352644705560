import type { Answers, Condition, TicketFieldSpec } from '@/domain/tickets/form'
import type { ConsultOption, Option } from '@/domain/tickets/options'
import type { TicketKind } from '@/domain/tickets/ticket'
import type { TextKey } from '@/locale'
import type { Query } from '@/platform/pageQuery'

/** A field with what only the screen needs. */
export interface Field<Key extends string = string> extends TicketFieldSpec {
  key: Key
  /** The title, when absent. */
  label?: string
  placeholder?: string
  /** The label, when absent. */
  sheetTitle?: string
  /** A note below the row. */
  prompt?: string
  maxlength?: number
  /** The options that can be chosen now; one chosen before keeps its title. */
  offered?: readonly Option[]
  /** What the user is told on choosing a value. */
  notices?: Partial<Record<number, string>>
  /** Asks whether the seller was reminded: who says no is sent to do that first. */
  asksForUrging?: boolean
}

interface FormTexts {
  title: string
  /** Of the web page, where it differs. */
  documentTitle?: string
  basics: string
  kindLabel: string
  kind: string
  member: string
  section: string
  consultLabel: string
  consultSheet?: string
  pictureTip: string
  tipTitle: string
  submit: string
}

export interface FormSpec<Key extends string = string> {
  echatTag: TicketKind
  texts: FormTexts
  consultTypes: readonly ConsultOption<TextKey>[]
  /** In the order in which they are checked and described. */
  fields: Field<Key>[]
  /** Their keys in the order in which they are drawn: in the section, and then each in a card of its own. */
  layout: { section: NoInfer<Key>[], cards?: NoInfer<Key>[] }
  /** What the address has answered already. */
  answers: Answers
  /** The service tells which consult types this order or parcel allows. */
  about?: { orderId: string, packageId: string }
  /** What choosing a consult type does to other answers, and to the earlier tickets. */
  onConsultType?: { clears?: string[], history?: 'reload' | 'clear' }
  /** Without tips and the notice of an open ticket; texts go as they were typed. */
  isOlder?: boolean
}

export interface Situation {
  query: Query
  consultType: number | null
  /** The user is on the new forwarding system. */
  isNewTransfer: boolean
}

export type Form = (situation: Situation) => FormSpec

/** These have the type of a form know its keys, so that neither its layout nor a variant can name another. */
export const formOf = <Key extends string>(spec: FormSpec<Key>) => spec
export const fieldsOf = <Key extends string>(fields: Field<Key>[]) => fields

export const consult = (...values: number[]): Condition => ({ consultType: values })

/** Shown and required alike. */
export const needed = (condition: Condition) => ({ show: condition, required: condition })

export const simplifiedTexts = {
  basics: '基础信息',
  kindLabel: '工单问题',
  member: '会员ID',
  section: '工单内容',
  pictureTip: '图片上传：最多8张图，支持png、jpg、jpeg格式',
  tipTitle: '温馨提醒',
  submit: '提交',
}

export const traditionalTexts = {
  basics: '基礎信息',
  kindLabel: '工單類型',
  member: '會員ID',
  section: '工單内容',
  pictureTip: '圖片上傳：最多8張圖，支持png、jpg、jpeg格式',
  tipTitle: '温馨提示',
  submit: '提交',
}

type Changes<Key extends string> = { [key in Key]?: Partial<Omit<Field, 'key'>> }

/** The fields of a form as a variant of it has them. */
export const changed = <Key extends string>(fields: Field<Key>[], changes: Changes<NoInfer<Key>>): Field<Key>[] =>
  fields.map(field => ({ ...field, ...changes[field.key] }))
