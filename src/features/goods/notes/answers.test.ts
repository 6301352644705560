/*
 * Checks that answers to a shop's notes survive being saved and read back, using a required
 * select, a check with three options and a free text.
 */
import type { SellerNote } from '@/domain/goods/goods'
import { expect, it } from 'vitest'
import { lacksRequired, processFormData, readAnswers } from './answers'

const notes: SellerNote[] = [
  { name: '包装', type: '选择', kind: 'select', isRequired: true, values: [{ name: 'あり', value: 'あり' }] },
  { name: '確認', type: 'check', kind: 'check', isRequired: false, values: ['a', 'b', 'c'].map((name, place) => ({ name, value: String(place + 1) })) },
  { name: '名入れ', type: 'text', kind: 'text', isRequired: false, values: [] },
]

// Ticked options 1 and 3 are saved as "1,3"; the text keeps its comma unsplit.
it.each([
  [[['あり'], ['1', '3'], ['岚,拓']], [[{ name: 'あり' }], '1,3', '岚,拓']],
  [[[], [], []], ['', '', '']],
])('%j is saved as %j, and read again', (answers, values) => {
  const saved = processFormData(notes, answers)
  expect(saved.map(one => one.values)).toEqual(values)
  expect(saved.map(one => one.type)).toEqual(['选择', 'check', 'text'])
  expect(readAnswers(notes, saved)).toEqual(answers)
})

// 有り matches no option, yet a select's saved name is read without comparison.
it('a saved option counts, also when the shop now words it otherwise', () => {
  expect(lacksRequired(notes, readAnswers(notes, [{ ...notes[0], values: [{ name: '有り' }] }]))).toBe(false)
})
