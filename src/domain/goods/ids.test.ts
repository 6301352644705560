/*
 * Checks which id `goodsIds` returns for each use, with one product for each kind of site. The id
 * asked for is the same in all cases, so an expected "asked" shows where it comes through.
 */
import { expect, it } from 'vitest'
import { goodsIds } from './ids'
import { selectSku } from './selection'
import { readTemplateGoods } from './template/read'
import { goodsOn } from './testing'

const productInfo = { externalProductId: 'outside', externalProductUrl: 'https://shop.example/7', name: 'cup' }
const all = (id: string) => ({ link: id, poster: id, chat: id, chatCard: id, favourite: id, footprint: id })
const zozotown = 'https://zozotown.example/7'

// The ZOZOTOWN id is an address, so the chat gets it without slashes while favourites keep the
// asked id. HARDOFF selects "S", whose `barCode` names the chat card.
it.each([
  ['mercari', goodsOn('mercari', { productInfo }), all('asked')],
  ['RAKUTEN', goodsOn('RAKUTEN', { productInfo }), all('outside')],
  ['SELFSTORE', goodsOn('SELFSTORE', { productInfo: { ...productInfo, id: 7 } }, 'outside'), { ...all('7'), poster: 'outside' }],
  ['ZOZOTOWN', goodsOn('ZOZOTOWN', { href: zozotown }), { ...all('asked'), link: zozotown, poster: zozotown, chat: 'https__h__zozotown.example__d__7', chatCard: 'https__h__zozotown.example__d__7' }],
  ['HARDOFF', readTemplateGoods({ productInfo, productValue: { S: { barCode: 'small', stock: 1 } } }, { site: 'HARDOFF', id: 'asked' }), { ...all('outside'), chatCard: 'small' }],
])('a product of %s goes by its id for each use', (_, goods, ids) =>
  expect(goodsIds(goods, selectSku(goods, goods.template ? ['S'] : []), 'asked')).toEqual(ids))
