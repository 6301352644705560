import type { Page } from '@playwright/test'

/** Takes the phone's network away, or gives it back. */
export const setNetwork = (page: Page, isThere: boolean) => page.evaluate((isThere) => {
  if (!isThere)
    return void Object.defineProperty(navigator, 'connection', { value: { type: 'none' }, configurable: true })
  Reflect.deleteProperty(navigator, 'connection');
  (navigator as unknown as { connection: EventTarget }).connection.dispatchEvent(new Event('change'))
}, isThere)

/** Sends the client to the background, as a glance at a message does, or fetches it back. */
export const setInFront = (page: Page, isInFront: boolean) => page.evaluate((isInFront) => {
  Object.defineProperty(document, 'visibilityState', { value: isInFront ? 'visible' : 'hidden', configurable: true })
  document.dispatchEvent(new Event('visibilitychange'))
}, isInFront)
