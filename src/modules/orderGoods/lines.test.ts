/*
 * Checks the text that serviceRow shows for a line's photo service and whether the row can be
 * clicked, across sites, kinds of purchase and users.
 */
import type { Purchase } from './lines'
import { expect, it } from 'vitest'
import { serviceRow } from './lines'

const warning = '未选拍照服务，可能存在风险，请留意'
const later = '拍照服务可在成交后补买'

// Only an absent service type brings the warning in a cart purchase: 0 is a choice and shows its
// own name. While a deal is open, mainland users read that the service can be added later, others
// get the warning, and neither can click.
it.each<[Parameters<typeof serviceRow>[0], Partial<Purchase>, string, boolean]>([
  [{ originSite: 'SURUGA' }, { orderCartType: 1 }, warning, true],
  [{ originSite: 'SURUGA' }, {}, '无', true],
  [{ originSite: 'SURUGA', photoSamplesServiceType: 0 }, { orderCartType: 1 }, '基础版-拍照1张', true],
  [{ originSite: 'SURUGA', photoSamplesServiceType: 3 }, { isMainlandUser: false }, '标准版-拍照3张', false],
  [{ originSite: 'BUNJANG', photoSamplesServiceType: 3 }, {}, '标准版  拍照2-3张', true],
  [{ originSite: 'YAHOO-AUCTIONS', photoSamplesServiceType: -1 }, { isAuctionFixedPrice: true }, '不需要服务', true],
  [{ originSite: 'YAHOO-AUCTIONS' }, { isAuctionFixedPrice: false }, later, false],
  [{ originSite: 'YAHOO-AUCTIONS' }, { isAuctionFixedPrice: false, isMainlandUser: false }, warning, false],
  [{ originSite: 'MERCARI' }, { isFromMessage: true }, later, false],
  [{ originSite: 'mercari', originSiteType: 'MERCARI-AUCTIONS' }, { orderCartType: 1 }, later, false],
])('the photo service of %o in %o', (line, purchase, text, isClickable) => {
  // The row is spread last, so it can override the mainland default.
  expect(serviceRow(line, { isMainlandUser: true, ...purchase })).toMatchObject({ text, isClickable })
})
