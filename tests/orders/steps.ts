/*
 * Gathers the locators, addresses and actions that the order tests share. The locators go by role
 * and accessible name, so a change to those names in the app breaks the tests.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { OrderState } from '../../sandbox/world/buying/orderStates'
import { Buffer } from 'node:buffer'
import { button } from '../controls'

export { button, tab } from '../controls'

/**
 * Dialogs can lie on top of each other; the last one in the document is taken.
 */
export const answer = (page: Page, name = '确定') => button(page.getByRole('dialog').last(), name).tap()
/**
 * Exact, because a name otherwise also matches as part of a longer heading.
 */
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
export const counter = (page: Page, name: string) => button(page.getByRole('group', { name: '订单中心' }), name)
export const rowOf = (page: Page, { orderNo }: { orderNo: string }) => page.getByRole('group', { name: orderNo })

export const listAddress = (status: number) => `/#/pages/users/order_list/index?status=${status}`
export const detailsAddress = ({ orderNo }: { orderNo: string }) => `/#/subPackages/pagesOther/order_details/index?order_id=${orderNo}`

/** A new order of the demo user, which stands first on its tab. */
export const makeOrder = ({ world }: Service, state: OrderState, wish?: Parameters<Service['world']['orders']['make']>[2]) =>
  world.orders.make(world.users.list[0], state, wish)

export async function uploadPicture(page: Page, asksForSource = false) {
  // The wait must begin before the tap, or the file chooser could open unnoticed. It is awaited
  // later, after the source was chosen.
  const chooser = page.waitForEvent('filechooser')
  await button(page, '上传图片').tap()
  if (asksForSource)
    await page.getByText('从相册选取').tap()
  const buffer = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64')
  await (await chooser).setFiles({ name: 'goods.png', mimeType: 'image/png', buffer })
  // Returns once the picture is on screen, so callers don't send a form while it is still missing.
  await page.getByRole('img', { name: /1/ }).last().waitFor()
}
