/*
 * Checks which price a favourite of a template product gets when a variant is chosen.
 */
import { expect, it } from 'vitest'
import { selectSku } from '@/domain/goods/selection'
import { readTemplateGoods } from '@/domain/goods/template/read'
import { collectableOf } from './collectable'

const wanted = { site: 'HARDOFF', id: '7' }
const productAttr = [{ attrName: 'size', attrValues: 'S,L' }]
const productValue = { S: { barCode: 's', stock: 1, price: 900 }, L: { barCode: 'l', stock: 1, price: 1200 } }

// A price of 1000 on the product itself wins over the chosen L; without one, L's 1200 is kept, not
// the 900 of S.
it.each([[1000, 1000], [undefined, 1200]])('a product with the price %s is kept at %i while a variant for 1200 is chosen', (price, kept) => {
  const goods = readTemplateGoods({ productInfo: { name: 'cup', price }, productAttr, productValue }, wanted)
  expect(collectableOf(goods, selectSku(goods, ['L']), {}, wanted).product.price).toBe(kept)
})
