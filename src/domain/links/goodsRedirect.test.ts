/*
 * Texts typed into a search go through two sets of rules. The search pages accept links of many
 * sites but bare ids only for the current one; the header knows fewer links, yet lets some bare
 * ids switch the site. Results are shortened to one line of site, page and id, so that each table
 * row reads as a sentence.
 */
import { expect, it } from 'vitest'
import { completeZozotownLink } from './goodsIds'
import { buildGoodsDetailRedirect, recognizeTypedGoods } from './goodsRedirect'

type Found = ReturnType<typeof buildGoodsDetailRedirect>
/**
 * Gives undefined when nothing was found, and otherwise the site's key, "index" or "template" from
 * the end of the path, and the id.
 */
const inWords = (found: Found) => found && `${found.matchedPlatform} ${found.detailPath.split('/').at(-1)} ${found.goodsId}`

/**
 * This whole link serves as the id, so its own "?" and "&" must be escaped inside the page's
 * query.
 */
const shopLink = 'https://mercari.example/shops/product/abc?a=1&b=2'
/**
 * Two traps: "crid=" ends like ZOZOTOWN's "rid=", and "utm_medium=" ends in "m=" like the
 * parameter for a seller. Neither may count, so the id is the bare ASIN.
 */
const fromAmazonResults = 'https://amazon.example/dp/B0ABCDEFGH?crid=2X&utm_medium=app'

// Some rows depend on the order of the rules. The link to Tower has "?m=", which the Amazon rule
// would take, but the stores are asked before it. Rakuten's comes after Amazon's and is spared
// only because its host is one of marketHosts. In the PAYPAY row the lone "%" is a broken escape,
// which must end the decoding without an error.
it.each([
  // A bare id counts for the current site alone.
  ['mercari', 'm12345678901', 'mercari index m12345678901'],
  ['YAHOO-AUCTIONS', 'm12345678901', 'YAHOO-AUCTIONS index m12345678901'],
  ['RAKUTEN', 'm12345678901', undefined],
  ['mercari', 'm123456', undefined],
  ['mercari', '2abcde12abcdefghijklmn', 'mercari index 2abcde12abcdefghijklmn'],
  ['SURUGA', 'ZHO123456', 'SURUGA index ZHO123456'],
  ['SURUGA', 'keyboards', undefined],
  ['MAGI', '612345678', undefined],
  ['BUNJANG', '612345678', 'BUNJANG index 612345678'],
  ['TOEI', '12345', 'TOEI template g12345'],
  ['TOEI', 'G12345', 'TOEI template G12345'],
  ['AMAZON', '406123456X', 'AMAZON template 406123456X'],
  ['ZOZOTOWN', '/shop/a/goods/1/?did=2', 'ZOZOTOWN index /shop/a/goods/1/?did=2'],
  // A link counts on any site.
  ['RAKUTEN', 'https://mercari.example/item/m12345678901/?from=a/b', 'mercari index m12345678901'],
  ['RAKUTEN', encodeURIComponent(encodeURIComponent('https://mercari.example/item/m12345678901')), 'mercari index m12345678901'],
  ['RAKUTEN', shopLink, `mercari index ${shopLink}`],
  ['RAKUTEN', 'https://mercari.example/search?keyword=m1', undefined],
  ['mercari', 'https://page.auctions.example/jp/auction/x1234567890?a=1', 'YAHOO-AUCTIONS index x1234567890'],
  ['mercari', 'https://auctions.example/seller/abc', undefined],
  ['mercari', 'https://fleamarket.example/search/camera', undefined],
  ['mercari', 'https://surugaya.example/product/detail/ZHO123456', 'SURUGA index ZHO123456'],
  ['mercari', 'https://fleamarket.example/item/z123456789?a=100%', 'PAYPAY index z123456789'],
  ['mercari', 'https://surugaya.example/product/detail/612345678', 'SURUGA index 612345678'],
  ['mercari', 'https://animate.example/products/detail.php?product_id=3000001', 'ANIMATE index 3000001'],
  ['mercari', 'https://animate.example/pn/a/pd/3000002/', 'ANIMATE index 3000002'],
  ['mercari', 'https://magi.example/items/312345678', 'MAGI index 312345678'],
  ['mercari', 'https://m.bunjang.example/products/212345678?a=1', 'BUNJANG index 212345678'],
  ['mercari', 'https://amazon.example/dp/B0ABCDEFGH?th=1&smid=A1B2&psc=1', 'AMAZON template B0ABCDEFGH?m=A1B2'],
  ['mercari', fromAmazonResults, 'AMAZON template B0ABCDEFGH'],
  ['mercari', 'https://rakuten.example/shop/1/?m=2', 'RAKUTEN index https://rakuten.example/shop/1/?m=2'],
  ['mercari', 'https://tower.example/item/1?m=2', 'TOWER template https://tower.example/item/1?m=2'],
  ['mercari', 'https://store.square-enix.example/item/MW123.html', 'SQUARE-ENIX template MW123'],
  ['mercari', 'https://193tcg.example/products/detail/77#top', '193TCG template 77'],
  ['mercari', 'https://toei.example/shop/g/gAB12/', 'TOEI template gAB12'],
  ['mercari', 'https://elsewhere.example/?rid=1', undefined],
  ['', 'https://magi.example/items/312345678', undefined],
])('on %s the search takes %s for %s', (site, text, found) => {
  expect(inWords(buildGoodsDetailRedirect(site, text))).toBe(found)
})

// For SURUGA a letter makes the difference: "camera35" is mixed code of 8 characters and may be a
// word, while nine digits or a link can't be. Boolean is needed because rules without likeWords
// leave the field undefined.
it.each([
  ['SURUGA', 'camera35', true],
  ['SURUGA', '612345678', false],
  ['SURUGA', 'https://surugaya.example/product/detail/ZHO123456', false],
  ['193TCG', '151', true],
  ['TOEI', '2024', true],
  ['SQUARE-ENIX', 'FF14', true],
])('on %s the product %s may be a search word: %s', (site, text, mayBeWord) => {
  expect(Boolean(buildGoodsDetailRedirect(site, text)!.mayBeWord)).toBe(mayBeWord)
})

// The site's own rule is asked last and only for bare texts, so a link that contains digits is not
// taken by "\d+". The pattern "(" doesn't compile and counts as no match.
it.each([
  ['^X\\d+$', 'X12', 'STORE template X12'],
  ['\\d+', 'https://elsewhere.example/12', undefined],
  ['(', '(', undefined],
])('the site\'s own rule %s takes %s for %s', (ruleToDetail, text, found) => {
  expect(inWords(buildGoodsDetailRedirect('STORE', text, { ruleToDetail }))).toBe(found)
})

// Nine digits go to BUNJANG even on SURUGA, which the search pages would keep. needsLogin is true
// for an Amazon link without a seller and false once "?m=" is in the id. An Amazon link is taken
// only while Amazon is the current site.
it.each([
  ['YAHOO-AUCTIONS', 'm12345678901', 'mercari index m12345678901', { replacesPage: true }],
  ['mercari', shopLink, `mercari index ${shopLink}`, { url: expect.stringMatching(/\?id=[^&?]+$/) }],
  ['mercari', 'a1'.repeat(16), `RAKUMA index ${'a1'.repeat(16)}`, {}],
  ['SURUGA', '612345678', 'BUNJANG index 612345678', { replacesPage: true }],
  ['AMAZON', fromAmazonResults, 'AMAZON template B0ABCDEFGH', { needsLogin: true }],
  ['AMAZON', 'https://amazon.example/dp/B0ABCDEFGH?m=A1', 'AMAZON template B0ABCDEFGH?m=A1', { needsLogin: false }],
  ['AMAZON', '9784061234567', undefined, {}],
  ['mercari', fromAmazonResults, undefined, {}],
])('on %s the header takes %s for %s', (site, text, found, more) => {
  const goods = recognizeTypedGoods(site, text)
  expect(inWords(goods)).toBe(found)
  // Rows that find nothing compare two empty objects, since toMatchObject needs an object.
  expect(goods ?? {}).toMatchObject(more)
})

// Without the switch the same digits would open a product of BUNJANG.
it('leaves nine digits alone in the mall', () => {
  expect(recognizeTypedGoods('SELFSTORE', '612345678', { withBunjang: false })).toBeUndefined()
})

it('makes a link of what the app of ZOZOTOWN shares, once', () => {
  const link = completeZozotownLink('/shop/a/goods/1/?did=2')
  expect([link, completeZozotownLink(link), completeZozotownLink('hybrid=1'), completeZozotownLink('did=2')])
    .toEqual(['https://zozotown.example/shop/a/goods/1/?did=2', link, 'hybrid=1', 'https://zozotown.example/?did=2'])
})
