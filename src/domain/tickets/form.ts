import type { FileKind } from '../files/fileRules'
import type { Option } from './options'
import { isEmpty } from '@/utils/isEmpty'

/** A file on its way to the ticket service, or there. The older forms send these records as they are. */
export interface UploadEntry {
  key: string
  type: 'upload' | 'end'
  name: string
  /** Where it lies on this device. */
  src: string
  /** Its id at the ticket service; empty until it has arrived. */
  path: string
  progress: number
  /** The picture of its tile. */
  tempFilePaths: string
}

export type Answer = string | number | number[] | UploadEntry[] | null | undefined
export type Answers = Record<string, Answer>

/** Holds when each answer named is one of its values. */
export type Condition = Record<string, readonly number[]>

export type Subject = 'order' | 'package' | 'product'
export type Control = 'text' | 'longText' | 'amount' | 'fixed' | 'select' | 'multiSelect' | Subject | FileKind

/** How an answer reaches the ticket. */
export const Mark = {
  /** A field of the request, while shown. */
  sent: 1,
  /** A field of the request while shown, and a line of the description also while hidden. */
  both: 2,
  /** A line of the description, while shown. */
  described: 3,
} as const

export interface TicketFieldSpec {
  key: string
  control: Control
  /** Its name in the description, and when it is missing. */
  title: string
  isField: typeof Mark[keyof typeof Mark]
  show: Condition
  /** Never, when absent. */
  required?: Condition
  options?: readonly Option[]
}

const holds = (condition: Condition, answers: Answers) =>
  Object.entries(condition).every(([key, values]) => values.includes(answers[key] as number))

export const isShow = ({ show }: TicketFieldSpec, answers: Answers) => holds(show, answers)
export const isRequired = ({ required }: TicketFieldSpec, answers: Answers) => required !== undefined && holds(required, answers)

export const isUpload = (control: Control): control is FileKind => control === 'image' || control === 'video' || control === 'file'
export const isSubject = (control: Control): control is Subject => control === 'order' || control === 'package' || control === 'product'

export const getFiles = ({ key, control }: TicketFieldSpec, answers: Answers) => isUpload(control) ? (answers[key] ?? []) as UploadEntry[] : []

export const trimmed = (answers: Answers): Answers =>
  Object.fromEntries(Object.entries(answers).map(([key, answer]) => [key, typeof answer === 'string' ? answer.trim() : answer]))

/** The first field that must be answered and isn't, with the words that ask for it. */
export function firstMissing(fields: TicketFieldSpec[], answers: Answers) {
  const field = fields.find(field => isShow(field, answers) && isRequired(field, answers) && isEmpty(answers[field.key]))
  if (!field)
    return
  const prompt = field.options ? 'service.pleaseChoose' : isUpload(field.control) ? 'service.pleaseUpload' : 'service.pleaseFillIn'
  return { prompt, title: field.title } as const
}

/** A ticket sent now would lack a file that the user sees in the form. */
export const isUploading = (fields: TicketFieldSpec[], answers: Answers) =>
  fields.some(field => isShow(field, answers) && getFiles(field, answers).some(({ type }) => type === 'upload'))

const titlesOf = ({ options = [] }: TicketFieldSpec, answer: Answer) =>
  [answer].flat().map(chosen => options.find(({ value }) => value === chosen)?.title).join(',')

interface Words {
  /** What a file is called before its number. */
  file: string
  /** The last line, which says who asks. */
  member: string
}

/** The numbered lines that the staff reads, and the ids of the files that they name. */
export function splicingTogether(fields: TicketFieldSpec[], answers: Answers, words: Words) {
  const attachments: string[] = []

  function textOf(field: TicketFieldSpec) {
    if (isUpload(field.control))
      return getFiles(field, answers).map(({ path }) => `${words.file}${attachments.push(path)}`).join(',')
    return field.options ? titlesOf(field, answers[field.key]) : answers[field.key]
  }

  const lines = fields
    .filter(field => field.isField === Mark.both || (field.isField === Mark.described && isShow(field, answers)))
    .filter(({ key }) => !isEmpty(answers[key]))
    .map((field, index) => `${index + 1}.${field.title}:${textOf(field)}`)
  return { description: [...lines, words.member].join('\n'), attachments }
}

/** All of a new ticket but its kind. An order goes by the name of a product. */
export function ticketRequest(fields: TicketFieldSpec[], answers: Answers, words: Words) {
  const { description, attachments } = splicingTogether(fields, answers, words)
  const sent = fields
    .filter(field => field.isField !== Mark.described && field.key !== 'orderId' && isShow(field, answers) && !isEmpty(answers[field.key]))
    .map(field => [field.key, field.control === 'select' ? titlesOf(field, answers[field.key]) : answers[field.key]] as const)
  const productId = answers.productId || answers.orderId
  return {
    ...Object.fromEntries(sent),
    consultType: answers.consultType,
    description,
    ...attachments.length > 0 && { attachments },
    ...productId ? { productId: String(productId) } : {},
  }
}

/** What earlier tickets are looked up by. */
export const historyKeyword = ({ productId, orderId, packageId }: Answers) => String(productId || orderId || packageId || '')
