import type { SellerAnswer } from '@/api/products'
import type { SellerNote } from '@/domain/goods/goods'

/** What the buyer says to one note: the text, the chosen option or the ticked ones; empty while it isn't answered. */
export type Answer = string[]

export const countAnswered = (notes: SellerNote[], answers: Answer[]) => notes.filter((_, place) => answers[place]?.length).length

export const lacksRequired = (notes: SellerNote[], answers: Answer[]) => notes.some(({ isRequired }, place) => isRequired && !answers[place]?.length)

/** The service's answers go by place. An option that the shop no longer offers is no answer. */
export const readAnswers = (notes: SellerNote[], saved: SellerAnswer[]): Answer[] => notes.map(({ type, kind, values: options }, place) => {
  const values = saved[place]?.type === type ? saved[place].values : ''
  if (!values)
    return []
  if (kind === 'text')
    return [String(values)]
  const chosen = Array.isArray(values) ? [values[0]?.name] : values.split(',')
  return chosen.filter(value => options.some(option => option.value === value))
})

export const processFormData = (notes: SellerNote[], answers: Answer[]): SellerAnswer[] => notes.map(({ kind, ...note }, place) => {
  const answer = answers[place] ?? []
  if (kind !== 'select')
    return { ...note, values: answer.join(',') }
  const option = note.values.find(({ value }) => value === answer[0])
  return { ...note, values: option ? [{ name: option.name }] : '' }
})
