/*
 * Checks which seller id a merchant report carries on each kind of site, and that it has no
 * product fields.
 */
import { expect, it } from 'vitest'
import { reportOf } from './report'

const goods = { externalProductId: '', externalProductUrl: '', originSite: '', storeName: '', image: '', content: '', sellerAvatar: '' }

// In the second row id is absent, so shopId steps in; the third has both, and id wins.
it.each([
  ['RAKUMA', 'a', { id: 'id', sellerId: 'own' }, 'own'],
  ['mercari', '2AbCdEfGhIjKlMnOpQrStU', { shopId: 'shop' }, 'shop'],
  ['mercari', 'm1', { id: 'id', shopId: 'shop' }, 'id'],
  ['PAYPAY', 'z1', { id: 'id', sellerId: 'own' }, 'id'],
])('on %s the seller of %s, %j, is reported as "%s"', (site, onlyid, sellerOBJ, sellerId) => {
  const report = reportOf({ reportTarget: 1, reportType: 4, reportDescription: '假货' }, { ...goods, onlyid, sellerOBJ }, site)
  expect(report).toMatchObject({ sellerId, originSite: site.toUpperCase() })
  expect(report).not.toHaveProperty('externalProductId')
})
