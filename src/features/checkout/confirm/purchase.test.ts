/*
 * Checks the order of the ways to pay, whether points may be used, and the answers offered when
 * goods run short. The tables go through the real helpers of the order and payment domains, so
 * they hold the joint result and not just what `purchase.ts` adds.
 */
import { expect, it } from 'vitest'
import { pointsUse } from '@/domain/orders/checkout'
import { getPartialSplitSiteConfig } from '@/domain/orders/partialSplit'
import { $t } from '@/locale'
import { confirmPayList, orderKindOf } from './purchase'

/**
 * The heaviest comes first: yue 30, alipay 20, weixin 10. The way used last is moved ahead of
 * them, but paypal is switched off, so having used it changes nothing.
 */
const weighted = { payWeixinOpen: '1', weixinPaySort: 10, yuePayStatus: 1, yuePaySort: 30, aliPayStatus: 1, aliPaySort: 20, paypalPayStatus: 0 }
/**
 * Without weights the leading ways decide, weixin before unionpay. For a message jkopay is hidden
 * even if it was used last.
 */
const equal = { payWeixinOpen: 1, yuePayStatus: 1, unionPayStatus: 1, jkoPayStatus: 1 }

it.each([
  [weighted, false, 'weixin', 'weixin yue alipay'],
  [weighted, false, 'paypal', 'yue alipay weixin'],
  [equal, false, null, 'weixin unionpay yue jkopay'],
  [equal, true, 'jkopay', 'weixin unionpay yue'],
])('the pay list of %o (message: %s) after a payment by %s', (config, isMessage, last, shown) => {
  expect(confirmPayList(config, { isMessage }, last).map(({ value }) => value).join(' ')).toBe(shown)
})

it.each([
  ['SURUGA', {}, {}, 'open'],
  ['SURUGA', {}, { isCouponBound: true }, 'none'],
  ['YAHOO-AUCTIONS', { isAuctionFixedPrice: true }, {}, 'none'],
  ['purchaseAgent', {}, {}, 'none'],
  ['mercari', { mercariAuction: true }, {}, 'none'],
  ['mercari', { mercariAuction: true }, { allowsAuctionPoints: true }, 'open'],
  ['SELFSTORE', { isActive: true }, {}, 'restricted'],
  ['SELFSTORE', { isActive: true, photoSampleServiceTotalPrice: 200 }, {}, 'open'],
])('points on %s for %o with %o are %s', (site, facts, more, use) => {
  const info = { originSite: site, ...facts }
  // `more` is spread last, so a row can add to the facts that the kind supplies.
  expect(pointsUse(info, { ...orderKindOf({ site, query: {}, info }), ...more })).toBe(use)
})

it.each([
  ['mercari', '同店铺商品缺货处理方式', '部分商品缺货时，若没有增加运费'],
  ['yuyu-tei', '商品缺货处理方式', '1、若购买时部分商品缺货，剩余商品照常购买'],
])('the first answer to a shortage on %s buys the rest', (site, title, first) => {
  expect(getPartialSplitSiteConfig(site, $t)).toEqual({ title, options: [expect.stringContaining(first), expect.stringContaining('取消')] })
})
