/*
 * Checks what a search result card shows for given goods in a given list: prices, tags, the
 * auction strip and the sold mark. Each case goes through the whole card builder and looks at one
 * part of its result, so site, layout and origin act together as they do in a list. Texts appear
 * as bracketed keys, which keeps the expectations free of any language.
 */
import type { ListedProduct } from '../product/product'
import type { CardContext } from './resultCard'
import { expect, it } from 'vitest'
import { getConditionOptions } from '../product/conditions'
import { resultCardOf } from './resultCard'

/**
 * "common.JPY" becomes "<JPY>": only the part after the dot is kept.
 */
const short = (key: string) => `<${key.split('.')[1]}>`
/**
 * The grid is the default layout, and a case overrides it by naming its own.
 */
const cardOf = (goods: ListedProduct, context: Partial<CardContext>) => resultCardOf(goods, { layout: 'grid', ...context }, short)

/**
 * Equal prices mean that only a used copy is offered, so the new price counts as missing: the grid
 * holds its place with "-", and the list leaves it out.
 */
const suruga = { currency: 'JPY', price: 900, secondPrice: 900, convertPrice: 45 }

it.each<[ListedProduct, Partial<CardContext>, string[]]>([
  [{ price: '1，234 567', convertPrice: 61.5 }, { platform: 'PAYPAY' }, ['1,234,567 <JPY> <about>61.5<CNY>']],
  [{ price: 5, convertPrice: 1, hasMultiplePrices: true, activeStatus: 2 }, { hidesYuan: true }, ['5 <JPY> ~']],
  [{ price: 'ask' }, { platform: 'PAYPAY' }, []],
  [suruga, { platform: 'SURUGA' }, ['900 <JPY> <used>', '- <newProduct>']],
  [suruga, { platform: 'SURUGA', layout: 'list' }, ['900 <JPY> <used> <about>45<CNY>']],
  [{ ...suruga, price: 1200, secondItemStatus: 0, currency: '' }, { platform: 'SURUGA', layout: 'waterfall' }, ['1,200 <CNY> <newProduct>']],
  [{ ...suruga, presale: 'Y' }, { platform: 'SURUGA' }, ['900 <JPY> <presell>']],
  [{ auctionsPrice: 300 }, { platform: 'YAHOO' }, ['- <price>', '300 <JPY> <currentPrice>']],
  [{ price: 300, auctionsPrice: '300' }, { platform: 'YAHOO' }, ['300 <JPY> <price>', '300 <JPY> <currentPrice>']],
  [{ price: 300, auctionsPrice: '300' }, { platform: 'YAHOO', origin: 'older' }, ['300 <JPY> <price>', '- <currentPrice>']],
  [{ auctionsPrice: 300, convertAuctionsPrice: 15 }, { platform: 'MAGI', layout: 'triple' }, ['300 <JPY> <about>15<CNY>']],
])('the prices of %j in %j', (goods, context, lines) => {
  // Parts that are empty or undefined drop out of the line, so a missing yuan amount leaves no
  // trace.
  expect(cardOf(goods, context).prices.map(({ amount, unit, label, yuan }) => [amount, unit, label, yuan].filter(Boolean).join(' '))).toEqual(lines)
})

const template = { leftTopTags: [{ text: 'off', type: 'discount' }, { text: 'deal' }], underNameTags: ['a', 'b', 'c'].map(text => ({ text })) }

// The condition ids "0" and 0 differ on purpose: the string is a real grade, while the number
// means that there is none and lets the template's tags through.
it.each<[ListedProduct, Partial<CardContext>, string[]]>([
  [{ discount: 25 }, { platform: 'ZOZOTOWN' }, ['7.5折']],
  [{ discount: 0.85 }, { platform: 'mercari' }, ['9折']],
  [{ discount: 20 }, { platform: 'PAYPAY' }, []],
  [{ discount: 20 }, { platform: 'PAYPAY', origin: 'category' }, ['8折']],
  [{ discount: 20, originSite: 'PAYPAY' }, {}, ['8折']],
  [{ discount: 20, template }, { platform: 'AMAZON', isTemplateSite: true }, ['deal', '20', 'a', 'b', 'c']],
  [{ template, freight: true }, { platform: 'AMAZON', layout: 'triple' }, ['a', 'b']],
  [{ template, conditionId: '0', productSource: 0 }, { platform: 'SELFSTORE', conditionOptions: getConditionOptions('SELFSTORE', short) }, ['<officialTagText>', '<conditionNewUnused>']],
  [{ template, conditionId: 0 }, { platform: 'SELFSTORE', conditionOptions: getConditionOptions('SELFSTORE', short) }, ['a', 'b', 'c']],
  [{ discount: 20, saleStatus: 'pre_sale' }, { platform: 'X', isTemplateSite: true, layout: 'quad' }, ['8折']],
  [{ discount: 20, saleStatus: 'ITEM_STATUS_TRADING' }, { platform: 'mercari', layout: 'quad' }, []],
])('the tags of %j in %j', (goods, context, texts) => {
  // On quad cards the first title tag moves to the picture and the title tags are emptied, so
  // joining the three lists shows it once; a sold one shows none.
  const { pictureTags, titleTags, tags } = cardOf(goods, context)
  expect([...pictureTags, ...titleTags, ...tags].map(({ text }) => text)).toEqual(texts)
})

it('an auction without its data has no strip', () => {
  expect(cardOf({ itemType: 'auction' }, { platform: 'mercari' })).toMatchObject({ isAuction: true, auctionStrip: '' })
  // No layout is given, so this is a grid card, where the auction text goes to the strip and not
  // to the note.
  expect(cardOf({ itemType: 'auction', auction: { status: 'SCHEDULED' } }, { platform: 'mercari' }).auctionStrip).toBe('<noBid>')
})

it('among all sites, goods are sold out unless their site says that they are on sale', () => {
  // Without a platform any status outside the on-sale and pre-sale ones counts as sold, but a
  // missing status doesn't.
  expect(['on_sale', 'ITEM_STATUS_STOP', undefined].map(saleStatus => cardOf({ saleStatus }, {}).isSold)).toEqual([false, true, false])
})
