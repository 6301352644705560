/*
 * Checks which buttons and icons a product's page offers for its site, its variant and the moment.
 * Rows override only what their case is about, on top of goods on sale with 3 in stock at 500 yen.
 * As barButtons returns at the first check that holds, rows that combine several conditions pin
 * the order of those checks.
 */
import type { Situation } from './actions'
import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { expect, it } from 'vitest'
import { barButtons, barIcons } from './actions'
import { selectSku } from './selection'
import { goodsOn } from './testing'

/**
 * The auction is asked about before the stock, so a row with none left can still take a bid.
 */
const auction = { mercari: { auction: { status: 'ACTIVE' } } } as Partial<Goods>
/**
 * Alone it leads to an application or a toast, depending on the site; without stock the product is
 * simply sold out.
 */
const manual = { showArtificialBuy: true }
/**
 * A row's spread replaces the whole shipping block, so the other fields are copied in first. The
 * payer matters only together with showArtificialBuy.
 */
const paidOnDelivery = { shipping: { ...goodsOn('MERCARI').shipping, payer: 'buyer' } }
/**
 * This price brings the bid button. A price of the goods beside it adds the buy-out in front;
 * without an auctionsPrice only the buy-out is left.
 */
const bidFor = { yahoo: { auctionsPrice: 500 } }
const lastOf = (key: string) => key.split('.')[1]

// A button reads "text: what a tap does".
it.each<[string, Partial<Goods>, Partial<SelectedSku>, Partial<Situation>, string[]]>([
  ['MERCARI', {}, {}, { isAuctionOver: true }, ['addCar: addCart', 'nowBuy: buyNow']],
  ['RAKUMA', { needsApplication: true }, {}, {}, ['addCar: addCart', 'isPurchase: buyNow']],
  ['ZOZOTOWN', {}, { stockText: '予約可能' }, {}, ['addCar: addCart', 'OrderGoods: buyNow']],
  ['MERCARI', {}, { stock: 0 }, {}, ['shopSellOutIng']],
  ['MERCARI', {}, { price: 0 }, {}, ['noBuy: goodsCantBuy']],
  ['PAYPAY', { saleStatus: 'sold_out' }, {}, {}, ['shopSellOutIng: goodsCantBuy']],
  ['MERCARI', { showDisableBuy: true, ...manual }, {}, {}, ['noBuy: goodsCantBuy']],
  ['RAKUTEN', { showDisableBuy: true }, {}, {}, ['noBuy: notEnoughStock']],
  ['RAKUTEN', { showDisableBuy: true, ...manual }, { stock: 0 }, {}, ['shopSellOutIng']],
  ['MERCARI', { ...manual, ...paidOnDelivery }, {}, {}, ['contactCustomerService: service']],
  ['BUNJANG', manual, {}, {}, ['pleaseApplyForPurchase: apply']],
  ['RAKUTEN', manual, {}, {}, ['pleaseApplyForPurchase: authorizedPurchase']],
  ['MAGI', manual, {}, {}, ['pleaseApplyForPurchase: authorizedPurchase']],
  ['MERCARI', auction, { stock: 0 }, {}, ['bidAuction: bid']],
  ['MERCARI', auction, {}, { isAuctionOver: true }, ['ended']],
  ['YAHOO-AUCTIONS', { ...bidFor, price: 900 }, { stock: 0 }, {}, ['price: buyOut', 'bidBidding: bid']],
  ['YAHOO-AUCTIONS', { ...bidFor, price: 0 }, {}, {}, ['bidBidding: bid']],
  ['YAHOO-AUCTIONS', { price: 900 }, {}, {}, ['price: buyOut']],
  ['YAHOO-AUCTIONS', bidFor, {}, { isAuctionOver: true }, ['theAuctionHasEnded: theAuctionHasEnded']],
  ['SELFSTORE', {}, { stock: 0 }, { saleWindow: 'before' }, ['shopSellOutIng']],
  ['SELFSTORE', {}, { stock: 0, activeStatus: 2, inActiveStock: 2 }, {}, ['addCar: addCart', 'nowBuy: buyNow']],
  ['SELFSTORE', {}, { stock: 0, activeStatus: 2, inActiveStock: 0 }, {}, ['shopSellOutIng: goodsCantBuy']],
  ['SELFSTORE', {}, {}, { saleWindow: 'before' }, ['comingSoon']],
  ['SELFSTORE', {}, {}, { saleWindow: 'after' }, ['saleEnded']],
  ['SELFSTORE', {}, {}, { type: 'video' }, ['nowBuy: buyNow']],
  ['SELFSTORE', {}, { stock: 0 }, { type: 'video' }, ['shopSellOutIng']],
])('the bar of %s, case %#', (site, fields, sku, situation, expected) => {
  // The row's fields come after saleStatus, so that a case can be sold out.
  const goods = { ...goodsOn(site), saleStatus: 'on_sale', ...fields }
  // Stock and price are set over what selectSku found, so a case doesn't depend on the variants of
  // the test goods; the row's own sku still wins.
  const buttons = barButtons(goods, { ...selectSku(goods, []), stock: 3, price: 500, ...sku }, { type: 'normal', isAuctionOver: false, saleWindow: 'open', ...situation })
  // A toast is shown in place of an action. A button with neither leaves its bare text, which
  // tells a sold-out button that takes no taps from one that explains itself.
  expect(buttons.map(({ text, action, toast }) => [lastOf(text), toast ? lastOf(toast) : action].filter(Boolean).join(': '))).toEqual(expected)
})

it.each<[string, Partial<Goods>, string, boolean, string[]]>([
  ['MERCARI', {}, 'normal', true, ['quickBuy', 'favourite', 'cart']],
  ['MERCARI', {}, 'normal', false, ['favourite', 'cart']],
  ['MERCARI', auction, 'normal', true, ['favourite']],
  ['YAHOO-AUCTIONS', {}, 'normal', true, ['favourite', 'cart']],
  ['SELFSTORE', {}, 'video', true, ['quickBuy']],
])('the icons of %s, case %#', (site, fields, type, quickBuySwitch, expected) => {
  const icons = barIcons({ ...goodsOn(site), ...fields }, type, quickBuySwitch)
  // The names come in the order in which barIcons lists its keys, so the expected lists must keep
  // it.
  expect(Object.entries(icons).filter(([, isShown]) => isShown).map(([name]) => name)).toEqual(expected)
})
