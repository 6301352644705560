import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { PreOrder } from '../../sandbox/world/buying/preOrders'
import type { SiteKey } from '../../sandbox/world/markets'
import { lineOf } from '../../sandbox/world/buying/lines'
import { expect } from '../brisoma'
import { offerOf } from '../goods'
import { typePayPassword } from '../payPassword'

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last()
export const payButton = (page: Page) => button(page, '立即结算')
export const total = (page: Page) => page.getByRole('status', { name: '合计' })
export const payType = (page: Page, name: string) => page.getByRole('radio', { name })
export const points = (page: Page) => page.getByRole('checkbox', { name: '积分抵扣' })
export const noticeBox = (page: Page) => page.getByRole('checkbox', { name: '下单须知' })
export const expectSuccess = (page: Page) => expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()

/** One product of 10,000 yen, for the demo user. */
export function preOrderOn(service: Service, site: SiteKey, more: Partial<PreOrder> = {}): PreOrder {
  const { preOrders, users } = service.world
  const lines = [{ ...lineOf(offerOf(service, site)), price: 10_000 }]
  const { type, kind } = more
  return preOrders.create(users.list[0], { site, lines, ...more }, { type, kind, prefix: kind === 'yahoo_auctions' ? 'auction' : 'pre' })
}

/** As its openers do: with the pre-order's site as the current one. */
export async function openConfirmation(page: Page, { preOrderNo, site }: PreOrder, query = '') {
  await page.addInitScript(site => window === top && location.host && localStorage.setItem('SiteValue', site), site)
  await page.goto(`/#/pages/users/order_confirm/index?preOrderNo=${preOrderNo}&orderCartType=1${query}`)
  await expect(page.getByRole('radiogroup', { name: '支付方式' })).toBeVisible()
}

export async function payFromBalance(page: Page) {
  // The invitation to pay by face would come over the result a second later, and on a busy machine before the next tap.
  await page.evaluate(() => localStorage.setItem(`bioGuideShown:${JSON.parse(localStorage.USER_INFO).uid}`, 'true'))
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await typePayPassword(page)
  await expectSuccess(page)
}

export async function chooseCoupon(page: Page, name: string) {
  await button(page, /最高可抵扣/).click()
  await page.getByRole('radio', { name }).click()
  await button(page, '确定').click()
}

/** What was taken for the order that the pre-order became, each time. */
export const charges = ({ world }: Service, { orderNo = '' }: PreOrder) => world.ledger.paymentsFor(orderNo).map(({ amount }) => -amount)

/** The parameters of each report of that name that has reached the statistics. */
export const reportsOf = ({ world }: Service, name: string | RegExp) => world.statistics.log
  .map(({ d }) => d as { e?: string, ex?: { k: string, v: string }[] })
  .filter(({ e = '' }) => typeof name === 'string' ? e === name : name.test(e))
  .map(({ e = '', ex = [] }): Record<string, string> => ({ name: e, ...Object.fromEntries(ex.map(({ k, v }) => [k, v])) }))
