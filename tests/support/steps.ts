/*
 * Holds the steps that the ticket tests share: finding rows and cards, looking up the demo user's
 * tickets and orders in the service, and filling in, uploading and submitting a form. The helpers
 * that act wait for the page to settle, except `chooseFile`, which `upload` completes.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { OrderState } from '../../sandbox/world/buying/orderStates'
import { Buffer } from 'node:buffer'
import { expect } from '../brisoma'
import { button } from '../signIn'

export const support = '/#/subPackages/service'

export const row = (page: Page, label: string) => page.getByRole('button', { name: label })
export const cards = (page: Page) => page.getByRole('article')

const demoUser = ({ world }: Service) => world.users.list[0]
export const ticketsIn = (service: Service) => service.world.tickets.of(demoUser(service))
/**
 * The world must hold an order in the given state; otherwise this yields undefined despite the
 * `!`.
 */
export const orderIn = (service: Service, state: OrderState) => service.world.orders.of(demoUser(service)).find(order => order.state === state)!
export const memberLine = (service: Service) => `会员ID:${demoUser(service).info.userCode}`

export async function choose(page: Page, label: string, option: string) {
  await row(page, label).tap()
  await page.getByRole('radio', { name: option }).tap()
  // The window with the options must be gone, or it could catch the next tap.
  await expect(page.locator('.app-layer [role=radio]')).toHaveCount(0)
}

const pixel = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==', 'base64')

export async function chooseFile(page: Page, label: string, name = 'a.png', mimeType = 'image/png') {
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('group', { name: label, exact: true }).getByRole('button', { name: /^上传/ }).tap()
  // Pictures and videos first pass a choice of source; other types open the file chooser at once.
  if (/^(?:image|video)/.test(mimeType))
    await page.getByText('从相册选取').tap()
  await (await chooser).setFiles({ name, mimeType, buffer: pixel })
}

/**
 * An omitted `mimeType` is passed on as undefined, which lets the default of `chooseFile` apply.
 */
export async function upload(page: Page, label: string, name = 'a.png', mimeType?: string) {
  await chooseFile(page, label, name, mimeType)
  await expect(page.getByRole('group', { name: label, exact: true }).getByLabel(`删除${name}`)).toBeVisible()
}

export async function submit(page: Page) {
  await button(page, '提交').tap()
  await expect(button(page, '咨询其他问题')).toBeVisible()
}
