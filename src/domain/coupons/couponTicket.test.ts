/*
 * Checks how ticketOf turns a coupon's record into a value, a unit and a site, and which offer
 * newcomerOffer finds for the present moment. The tables compare only the fields they name, so a
 * ticket may hold more. The offers are judged with the clock frozen, which keeps their date ranges
 * from ageing.
 */
import type { CouponRecord } from './coupon'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { newcomerOffer, ticketOf } from './couponTicket'

/**
 * The default type makes a row with money alone an amount in yen; fields come last, so a row can
 * turn it into a percentage.
 */
const coupon = (fields: Partial<CouponRecord>): CouponRecord => ({ id: 1, name: '', deductionType: 2, ...fields })
const mercari = { value: 'mercari', headImage: 'logo' }

// A discount of 15 leaves 85 percent to pay, told as 8.5 tenths. 0, 100 and text that is no number
// tell nothing. 9999 is the first amount with the short currency name.
describe('the ticket of a coupon', () => {
  it.each([
    [{ deductionType: 1, discount: 15 }, '8.5', 'tenths'],
    [{ deductionType: 1, discount: 12.345 }, '8.76', 'tenths'],
    [{ deductionType: 1, discount: 0 }, '', 'tenths'],
    [{ deductionType: 1, discount: 100 }, '', 'tenths'],
    [{ deductionType: 1, discount: 'soon' as never }, '', 'tenths'],
    [{ money: 9999 }, '9,999', 'JPY'],
    [{ money: 9998 }, '9,998', 'yen'],
    [{ money: 0 }, '', 'yen'],
  ])('%o takes off "%s" %s', (fields, value, unit) => expect(ticketOf(coupon(fields), [])).toMatchObject({ value, unit }))

  // Two keys or an unknown one give no site, yet only a coupon without keys is for all sites.
  it.each([
    [{ originSiteValue: 'MERCARI' }, mercari, false],
    [{ originSite: 'MERCARI' }, mercari, false],
    [{ originSiteValue: 'MERCARI,RAKUTEN' }, undefined, false],
    [{ originSiteValue: 'elsewhere' }, undefined, false],
    [{ originSiteValue: '' }, undefined, true],
    [{}, undefined, true],
  ])('%o is for the right sites', (fields, site, isForAllSites) =>
    expect(ticketOf(coupon(fields), [mercari])).toMatchObject({ site, isForAllSites }))
})

describe('the offer to newcomers', () => {
  beforeEach(() => {
    // One row's range starts at exactly this second and another's ends one second before it, which
    // pins both edges.
    vi.useFakeTimers({ now: chinaTime('2026-03-10 12:00:00') })
  })
  afterEach(() => {
    vi.useRealTimers()
  })

  it.each([
    ['today', ['2026-03-10 00:00:00', '2026-03-10 23:59:59'], true],
    ['from this second', ['2026-03-10 12:00:00', '2026-04-01 00:00:00'], true],
    ['over', ['2026-03-01 00:00:00', '2026-03-10 11:59:59'], false],
    ['unreadable', ['soon', 'later'], false],
    ['missing', undefined as never, false],
  ])('with a time that is %s', (_, dateRange, isShown) => {
    const offer = newcomerOffer([{ dateRange, amount: '12000', unit: '日元', subTitle: '' }])
    expect(offer?.value).toBe(isShown ? '12,000' : undefined)
  })
})
