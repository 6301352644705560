/*
 * Checks that the site of a shared product follows from its id or address before the name that the
 * sharer told.
 */
import { expect, it } from 'vitest'
import { siteOfShared } from './marketLink'

// 32 characters alone don't make a Rakuma id: the row with letters beyond f keeps "mercari".
it.each([
  ['m123', 'mercari', 'mercari'],
  ['0123456789abcdef0123456789abcdef', 'mercari', 'RAKUMA'],
  ['abcdefghijklmnopqrstuvwxyzabcdef', 'mercari', 'mercari'],
  ['https://rakuma.example/shop/1', 'mercari', 'RAKUMA'],
  ['https://zozotown.example/shop/a/goods/1/', 'PAYPAY', 'ZOZOTOWN'],
  ['/goods/1/?did=12', 'PAYPAY', 'ZOZOTOWN'],
  ['1', 'rakuma', 'RAKUMA'],
])('%s, told to be of %s, is of %s', (product, told, site) => expect(siteOfShared(product, told)).toBe(site))
