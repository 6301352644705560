/*
 * Checks what a product's page tells of its seller on each site: name, avatar, rating, figures and
 * introduction. The seller passes through the site's reader first, then through `sellerCardOf`,
 * and the figures are flattened to short texts for comparison.
 */
import type { ProductSeller } from '../product/product'
import { expect, it } from 'vitest'
import { sellerCardOf, sellerIntroduction } from './sellerCard'
import { goodsOn } from './testing'

/**
 * Given as the product's id, it makes the goods count as those of a shop on Mercari, which has one
 * link and prefers the large photo.
 */
const shop = '2wxq4607ab7mcuxuhppqdi'

function told(site: string, seller: ProductSeller, id?: string) {
  const goods = goodsOn(site, { seller }, id)
  // The seller is taken from the goods, not from the argument, because a reader may have converted
  // it: Yahoo's 90 has become 4.5 there.
  const card = sellerCardOf(goods, goods.seller)
  // The link comes first, then the row of counts; an absent link adds nothing. A number that isn't
  // known prints as 'undefined', which keeps it apart from a real 0.
  const figures = card && [card.link ?? [], card.counts].flat().map(({ label, number, kind }) => `${label.split('.')[1]} ${number} ${kind}`)
  return card && { ...card, figures }
}

// A count of 0 is kept and not replaced by the next field, and `ratings.bad` goes before
// `dadCount`. Missing figures stay unknown on Mercari but become 0 on MAGI.
it.each<[string, ProductSeller, object, string?]>([
  ['mercari', { numSellItems: 7, ratings: { good: 0, bad: 2 }, dadCount: 9, registerSmsConfirmation: 'yes', photoUrl: 'large', photoThumbnailUrl: 'small' }, { avatar: 'small', isVerified: true, figures: ['commodityNum 7 good', 'gStore 0 comment', 'bStore 2 band'] }],
  ['mercari', { shopName: '店', numSellItems: 7, photoUrl: 'large', photoThumbnailUrl: 'small' }, { name: '店', avatar: 'large', figures: ['commodityNum 7 good'] }, shop],
  ['mercari', { name: '花' }, { figures: ['commodityNum undefined good', 'gStore undefined comment', 'bStore undefined band'] }],
  ['RAKUMA', { number: 3, favorableCommentCount: 5, dadCount: 1 }, { figures: ['commodityNum 3 good', 'gStore 5 comment', 'bStore 1 band'] }],
  ['MAGI', { ratingsGood: 4 }, { figures: ['gStore 4 comment', 'bStore 0 band'] }],
  ['PAYPAY', { nickname: '花', image: { url: 'face' }, rating: { total: 12 } }, { name: '花', avatar: 'face', figures: ['evaluate 12 comment'] }],
  ['YAHOO-AUCTIONS', { starRatingScore: 90 }, { stars: 4.5, figures: ['gStore 0 comment'] }],
  ['RAKUTEN', { shopScore: '4.5', shopItemNum: 7, numReviews: 8 }, { stars: 4.5, score: '4.5', figures: ['reviewNum 8 comment'] }],
  ['BUNJANG', { starRatingScore: 4 }, { stars: 4, score: '4.0', figures: ['commodityNum undefined undefined'] }],
  ['AMAZON', {}, { name: '', isVerified: false, figures: [] }],
])('a seller of %s: %j', (site, seller, expected, id) => expect(told(site, seller, id)).toMatchObject(expected))

it.each(['SELFSTORE', 'ANIMATE', 'SURUGA', 'ZOZOTOWN'])('%s has no seller card', site => expect(told(site, { name: '店' })).toBeUndefined())

// Every row's product has `storeInfo`, yet only the own store falls back to it.
it.each<[string, ProductSeller, string | undefined]>([
  ['RAKUMA', { introduction: '介绍', title: '标题' }, '介绍'],
  ['RAKUMA', { title: '标题' }, '标题'],
  ['RAKUMA', {}, undefined],
  ['SELFSTORE', {}, '本店'],
])('on %s, %j is introduced by %s', (site, seller, text) => {
  expect(sellerIntroduction(goodsOn(site, { productInfo: { storeInfo: '本店' } }), seller)).toBe(text)
})
