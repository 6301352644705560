/*
 * Pins down which site a shared product is credited to and how a Mercari id is read from copied
 * text.
 */
import { expect, it } from 'vitest'
import { getMercariMid, siteOfShared } from './marketLink'

// The id or address outweighs the told site; only when neither gives a sign does the told name
// come back as it was.
it.each([
  ['m123', 'mercari', 'mercari'],
  ['0123456789abcdef0123456789abcdef', 'mercari', 'RAKUMA'],
  ['abcdefghijklmnopqrstuvwxyzabcdef', 'mercari', 'mercari'],
  ['https://rakuma.example/shop/1', 'mercari', 'RAKUMA'],
  ['https://zozotown.example/shop/a/goods/1/', 'PAYPAY', 'ZOZOTOWN'],
  ['/goods/1/?did=12', 'PAYPAY', 'ZOZOTOWN'],
  ['1', 'rakuma', 'RAKUMA'],
])('%s, told to be of %s, is of %s', (product, told, site) => expect(siteOfShared(product, told)).toBe(site))

// Text that is only an id must match whole, so twelve digits fail; inside an address the first
// eleven digits are taken.
it.each([
  [' m12345678901\n', 'm12345678901'],
  ['手办 https://mercari.example/item/m12345678901?a=1 快来看', 'm12345678901'],
  ['https://mercari.example/item/m123456789012', 'm12345678901'],
  ['https://mercari.example/item/m1234567890', undefined],
  ['m123456789012', undefined],
  ['看看 m12345678901', undefined],
])('%j names the Mercari product %s', (text, id) => expect(getMercariMid(text)).toBe(id))
