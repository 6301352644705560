/*
 * Presses the buttons of useCounter, types into it and changes its stock, then compares everything
 * it told: notices as strings and reports as arrays, in one list that also proves their order.
 */
import { expect, it, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { useCounter } from './counter'

const [most, least] = ['该商品不能购买更多哦~', '该商品不能再减少了哦~']

function counterWith(limits: { value?: number, maxValue?: number, step?: number }) {
  const told: unknown[] = []
  vi.stubGlobal('uni', { ...uni, showToast: ({ title }: { title: string }) => told.push(title) })
  const props = reactive({ value: 2, minValue: 1, ...limits })
  return { props, told, ...useCounter(props, (...change) => told.push(change)) }
}

// Steps are cut to the limit: 2 plus 5 with a maximum of 4 gives 4. The 120 is already cut to 99
// on arrival, so plus has no room left.
it.each([
  ['plus', {}, [[3, '加']]],
  ['plus', { step: 5, maxValue: 4 }, [[4, '加']]],
  ['plus', { value: 120, maxValue: 150 }, [most]],
  ['minus', {}, [[1, '减']]],
  ['minus', { value: 1 }, [least]],
  ['minus', { step: 3 }, [least]],
] as const)('%s with %j tells %j', (press, limits, told) => {
  const counter = counterWith(limits)
  counter[press]()
  expect(counter.told).toEqual(told)
})

it.each([
  ['1,000', 99, [most, [99, '输入']]],
  ['0', 1, [[1, '输入']]],
  ['abc', 1, [[1, '输入']]],
  ['02', 2, []],
])('typing %j gives %d and tells %j', (text, count, told) => {
  // The text 02 becomes the number 2 without a report, as 2 was the last count.
  const counter = counterWith({})
  counter.count.value = text
  counter.commitTyped()
  expect([counter.count.value, counter.told]).toEqual([count, told])
})

it('reports none when the stock is gone, and the least when it is back', async () => {
  const { props, told } = counterWith({ maxValue: 5 })
  for (const stock of [0, 3]) {
    props.maxValue = stock
    // Without this wait the watcher would see only the last stock.
    await nextTick()
  }
  expect(told).toEqual([[0, undefined], [1, undefined]])
})
