import type { Locator, Page } from '@playwright/test'
import { expect } from '@playwright/test'

export const button = (place: Page | Locator, name: string | RegExp) => place.getByRole('button', { name, exact: true })
export const tab = (page: Page, name: string) => page.getByRole('tab', { name })

/** Pages and layers below stay in the document, so the last match is the one in front. */
export const frontButton = (page: Page, name: string) => button(page, name).last()
export const press = (page: Page, name: string) => frontButton(page, name).click()
export const sees = (page: Page, text: string) => expect(page.getByText(text).last()).toBeVisible()

/** In a browser, an action sheet stands in for a provider's app and for the fingerprint sensor. */
export const chooseAction = (page: Page, choice: string) => page.locator('uni-actionsheet').getByText(choice, { exact: true }).click()
