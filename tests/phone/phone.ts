import type { Page } from '@playwright/test'
import type { Phone } from './device'
import type { System } from './device/model'
import process from 'node:process'
import { test as base, expect } from '../brisoma'
import { storedLogin } from '../login'
import { bootPhone, browserArgs } from './device'
import { modelOf } from './device/model'

export const phonePackage = () => process.env.BRISOMA_PHONE_CLIENT!

/** `phone` is the phone package, started and showing its home page. Any exception in it fails the test. */
export const test = base.extend<{ phone: Phone, system: System, drawn: boolean, isSideways: boolean }>({
  launchOptions: async ({ launchOptions }, use) => use({ ...launchOptions, args: browserArgs }),
  system: ['Android', { option: true }],
  /** `test.use({ drawn: false })` runs the logic alone. */
  drawn: [true, { option: true }],
  /** The user holds the phone sideways when he opens the client. */
  isSideways: [false, { option: true }],
  phone: async ({ browser, service, system, drawn, isSideways, loggedIn }, use) => {
    const phone = await bootPhone({
      folder: phonePackage(),
      host: service.address,
      model: modelOf(system),
      isSideways,
      browser: drawn ? browser : undefined,
      stored: loggedIn ? storedLogin(service) : {},
    })
    await use(phone)
    await phone.close()
    expect(phone.exceptions).toEqual([])
  },
})

/** Waits until the page in front has such an address, and gives its view. */
export async function arriveAt(phone: Phone, address: string): Promise<Page> {
  await expect.poll(phone.address).toContain(address)
  return phone.view()
}

/** On phones the hint lies beside the real input, which has no name. */
export const fieldOf = (view: Page, hint: string) => view.locator('uni-input', { hasText: hint }).locator('input')

export { expect }
