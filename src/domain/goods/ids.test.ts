import { expect, it } from 'vitest'
import { goodsIds } from './ids'
import { selectSku } from './selection'
import { readTemplateGoods } from './template/read'
import { goodsOn } from './testing'

const productInfo = { externalProductId: 'outside', externalProductUrl: 'https://shop.example/7', name: 'cup' }
const own = { link: 'asked', poster: 'asked', chat: 'asked', chatCard: 'asked', favourite: 'asked', footprint: 'asked' }
const outside = { link: 'outside', poster: 'outside', chat: 'outside', chatCard: 'outside', favourite: 'outside', footprint: 'outside' }
const zozotown = 'https://zozotown.example/7'

it.each([
  ['mercari', goodsOn('mercari', { productInfo }), own],
  ['RAKUTEN', goodsOn('RAKUTEN', { productInfo }), outside],
  ['SELFSTORE', goodsOn('SELFSTORE', { productInfo }), { ...own, poster: 'outside' }],
  ['ZOZOTOWN', goodsOn('ZOZOTOWN', { href: zozotown }), { ...own, link: zozotown, poster: zozotown, chat: 'https__h__zozotown.example__d__7', chatCard: 'https__h__zozotown.example__d__7' }],
  ['HARDOFF', readTemplateGoods({ productInfo, productValue: { S: { barCode: 'small', stock: 1 } } }, { site: 'HARDOFF', id: 'asked' }), { ...outside, chatCard: 'small' }],
])('a product of %s goes by its id for each use', (_, goods, ids) =>
  expect(goodsIds(goods, selectSku(goods, goods.template ? ['S'] : []), 'asked')).toEqual(ids))
