import { onScopeDispose, shallowReactive } from 'vue'
import { $t } from '@/locale'
import { frontPage, ownPage } from './page'

export interface Question {
  title?: string
  text?: string
  /** In place of `text`, for texts of the catalogue that have markup. */
  html?: string
  confirmText?: string
  /** An empty text leaves the button out. */
  cancelText?: string
  align?: 'left' | 'center'
}

export interface OpenQuestion extends Question { id: number, answer: (isConfirmed: boolean) => void }

const queues = new WeakMap<object, OpenQuestion[]>()
let lastId = 0

/** The questions asked on this page, for the widget that shows them one after the other. Leaving the page answers them with no. */
export function useQuestions(): OpenQuestion[] {
  const page = ownPage() ?? {}
  const queue = shallowReactive<OpenQuestion[]>([])
  if (!queues.has(page))
    queues.set(page, queue)
  onScopeDispose(() => {
    if (queues.get(page) === queue)
      queues.delete(page)
    queue.splice(0).forEach(({ answer }) => answer(false))
  })
  return queue
}

async function askByFramework({ title, text, html = '', confirmText, cancelText }: Question): Promise<boolean> {
  const content = text ?? html.replace(/<br\s*\/?>/gi, '\n').replace(/<[^<>]*>/g, '')
  const buttons = cancelText ? { confirmText, cancelText } : { confirmText, showCancel: false }
  return (await uni.showModal({ title: title ?? '', content, ...buttons })).confirm
}

const asQuestion = (question: Question | string) => typeof question === 'string' ? { text: question } : question

/** Asks the user, from any script: `if (await confirm(text))`. A page without `app-page` or `app-questions` gets the framework's dialog. */
export function confirm(question: Question | string): Promise<boolean> {
  const given = asQuestion(question)
  const asked = { ...given, confirmText: given.confirmText ?? $t('common.confirm'), cancelText: given.cancelText ?? $t('common.cancel') }
  const queue = queues.get(frontPage() ?? {})
  return queue ? new Promise(answer => queue.push({ ...asked, id: ++lastId, answer })) : askByFramework(asked)
}

/** Tells the user something, and waits until it has been read. */
export async function alert(notice: Question | string): Promise<void> {
  await confirm({ confirmText: $t('customPopup.gotIt'), ...asQuestion(notice), cancelText: '' })
}
