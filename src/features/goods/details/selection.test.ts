/*
 * Plays the product's part with a plain ref and a mocked `showVariant`, and hands records to the
 * selection one after another to see which choice, price and fee outlast them. The goods have a
 * red variant at 100, whose stock can be set, and a blue one in stock, whose price can be set.
 */
import type { Entry } from './entry'
import type { Product } from './product'
import type { Goods } from '@/domain/goods/goods'
import { expect, it, vi } from 'vitest'
import { ref, shallowRef } from 'vue'
import { getShippingFeeApi } from '@/api/products'
import { goodsOn } from '@/domain/goods/testing'
import { useSelection } from './selection'

vi.mock('@/api/products')

const cups = (site: string, price: number, stock = 1) => goodsOn(site, {
  productAttr: [{ attrName: '色', attrValues: '赤,青' }],
  productValue: { 赤: { barCode: 'red', productId: '1', price: 100, stock }, 青: { barCode: 'blue', productId: '1', price, stock: 1 } },
}, 'red')

function open(first: Goods) {
  const [askedId, goods, showVariant] = [ref('red'), shallowRef<Goods>(), vi.fn(async () => true)]
  const { selection, selectAgain } = useSelection({ askedId } as Entry, { goods, showVariant } as unknown as Product)
  // The record is stored before `selectAgain` runs, since the fee lookup in there reads the
  // selected variant from `goods`.
  const bring = (newer: Goods) => selectAgain(goods.value = newer)
  bring(first)
  return { ...selection, bring, showVariant }
}

it('a refresh keeps the choice and its own shipping fee, whichever fee came last', async () => {
  const answers: ((fee: number) => void)[] = []
  vi.mocked(getShippingFeeApi).mockImplementation(() => new Promise(done => answers.push(done)))
  const { choose, bring, productSelect } = open(cups('RAKUTEN', 200))
  const choosing = choose(0, '青')
  // Opening asked for red's fee and the tap for blue's. Blue's 770 comes first and red's 550 last;
  // fees are kept by `barCode`, so the late one can't replace it.
  answers[1](770)
  answers[0](550)
  await choosing
  bring(cups('RAKUTEN', 250))
  expect(productSelect.value).toMatchObject({ barCode: 'blue', price: 250, postage: 770 })
  expect(answers).toHaveLength(2)
})

it('a refresh sells out the preselected variant: it stays as long as the user is looking at it', () => {
  const { bring, selectedAttrLabel, isPickerOpen } = open(cups('SURUGA', 200))
  const soldOut = cups('SURUGA', 200, 0)
  // An open picker keeps the choice though nothing was tapped. Once it is closed, the default is
  // taken anew and falls on the variant in stock.
  isPickerOpen.value = true
  bring(soldOut)
  expect(selectedAttrLabel.value).toBe('赤')
  isPickerOpen.value = false
  bring(soldOut)
  expect(selectedAttrLabel.value).toBe('青')
})

it('a variant of Animate is loaded as a product of its own, and not chosen when it is gone', async () => {
  const { choose, bring, showVariant, selectedAttrLabel, productSelect } = open(cups('ANIMATE', 200))
  await choose(0, null)
  // A cleared value empties the label, but the price stays that of the last complete choice.
  expect([selectedAttrLabel.value, productSelect.value?.price]).toEqual(['', 100])
  showVariant.mockResolvedValueOnce(false)
  await choose(0, '青')
  expect(selectedAttrLabel.value).toBe('赤')
  // This time `showVariant` gives true, yet red stays what is bought until the next record brings
  // blue at 300.
  await choose(0, '青')
  expect(showVariant.mock.calls).toEqual([['blue'], ['blue']])
  expect(productSelect.value?.barCode).toBe('red')
  bring(cups('ANIMATE', 300))
  expect([selectedAttrLabel.value, productSelect.value?.price]).toEqual(['青', 300])
})
