import type { SellerAnswer } from '@/api/products'
import type { SellerNote } from '@/domain/goods/goods'

/** What the buyer says to one note: the text, the chosen option or the ticked ones; empty while it isn't answered. */
export type Answer = string[]

export const countAnswered = (notes: SellerNote[], answers: Answer[]) => notes.filter((_, place) => answers[place]?.length).length

export const lacksRequired = (notes: SellerNote[], answers: Answer[]) => notes.some(({ isRequired }, place) => isRequired && !answers[place]?.length)

/** The service's answers go by place. */
export const readAnswers = (notes: SellerNote[], saved: SellerAnswer[]): Answer[] => notes.map(({ type, kind, values: options }, place) => {
  const values = saved[place]?.type === type ? saved[place].values : ''
  if (!values)
    return []
  if (Array.isArray(values))
    return values.slice(0, 1).map(({ name }) => name)
  return kind === 'text' ? [values] : values.split(',').filter(value => options.some(option => option.value === value))
})

export const processFormData = (notes: SellerNote[], answers: Answer[]): SellerAnswer[] => notes.map(({ kind, ...note }, place) => {
  const answer = answers[place] ?? []
  if (kind !== 'select')
    return { ...note, values: answer.join(',') }
  const [chosen] = note.values.filter(({ value }) => value === answer[0]).map(({ value: _, ...option }) => option)
  return { ...note, values: chosen ? [chosen] : '' }
})
