import { post } from '@/request'
import { removeHtmlComments } from '@/utils/html'

export type Language = 'japanese' | 'korean' | 'English' | 'chinese_simplified' | 'chinese_traditional'

export interface Translation {
  /** "SUCCESS" once translated. */
  info: string
  /** In the order of what was sent. */
  text: string[]
}

export const getTranslate = (from: Language, to: Language, texts: string[]) =>
  post<Translation>(`products/mercari/translate?from=${from}&to=${to}`, texts, { noAuth: true })

/** `id` names what the texts belong to, such as "goods-m123". */
export const getTranslateAi = (from: Language, to: Language, id: string, texts: string[]) =>
  post<Translation>(`ai/aiTranslate?from=${from}&to=${to}&id=${encodeURIComponent(id)}`, texts.map(removeHtmlComments), { noAuth: true })

/** `quality` is 1 for a good translation, -1 for a bad one. */
export const translateAiFeedback = (from: Language, to: Language, feedback: { id: string, quality: number }) =>
  post(`ai/translation/translationFeedback?from=${from}&to=${to}`, feedback, { noAuth: true })
