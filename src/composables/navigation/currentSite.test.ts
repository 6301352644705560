/*
 * Checks which targets change the current site: the name may stand in the address or in `data`,
 * and unknown or missing names leave 'mercari'.
 */
import type { Target } from './uigo'
import { expect, it } from 'vitest'
import { useApp } from '@/store/app'
import { restart } from '../../../tests/stores'
import { syncSiteValueFromUrl } from './currentSite'

// 'paypay' ends as 'PAYPAY' because the found record's own value is set.
it.each<[Target, string]>([
  ['/a/b?id=1&siteValue=paypay', 'PAYPAY'],
  [{ path: '/a/b', data: { siteValue: 'PAYPAY' } }, 'PAYPAY'],
  [{ path: '/a/b?siteValue=PAYPAY' }, 'PAYPAY'],
  ['/a/b?siteValue=gone', 'mercari'],
  ['back', 'mercari'],
  [-1, 'mercari'],
])('after %j the current site is %s', (target, site) => {
  restart()
  useApp().setRawSiteData([{ value: 'mercari' }, { value: 'PAYPAY' }])
  syncSiteValueFromUrl(target)
  expect(useApp().currentSiteValue).toBe(site)
})
