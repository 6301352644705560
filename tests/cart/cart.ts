/*
 * Gives the cart tests a cart with known contents and the means to find, swipe and check its
 * lines. emptyCart clears the demo user's cart in the sandbox's world and returns put, which adds
 * one line at a time; the CartItem that put returns then leads rowOf and boxOf to its row, and
 * expectTotal to its price.
 */
import type { Locator, Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { CartItem } from '../../sandbox/world/buying/carts'
import type { Offer } from '../../sandbox/world/offer'
import type { BuiltInSite } from '@/domain/sites/site'
import { lineOf } from '../../sandbox/world/buying/lines'
import { priceOf } from '../../sandbox/world/buying/prices'
import { expect } from '../brisoma'
import { stroke } from '../touch'

export { button } from '../controls'

export const cartAddress = '/#/pages/order_addcart/index'

/** The demo user with an empty cart, and a way to put in goods of 1,000 yen, five in stock of each variant. */
export function emptyCart({ world }: Service) {
  const [user] = world.users.list
  world.carts.remove(user, world.carts.of(user).map(({ cartId }) => cartId))
  // Titles are remembered because rowOf finds a row by its exact title: two lines with one name
  // would both match.
  const taken = new Set<string>()

  function put(site: BuiltInSite, wish: (offer: Offer) => unknown = () => true): CartItem {
    // The ! relies on an offer being left. Each call uses one up, so a wish that no remaining
    // offer meets fails at the next line.
    const offer = world.products.search({ site }).find(offer =>
      !taken.has(offer.title) && !offer.refused && !offer.purchase && !offer.auction && !offer.cut && !offer.ownCallOnly && wish(offer))!
    taken.add(offer.title)
    offer.price = 1000
    offer.variants.forEach(variant => Object.assign(variant, { stock: 5, extra: 0 }))
    return world.carts.add(user, lineOf(offer))
  }

  return { user, put, items: () => world.carts.of(user) }
}

export const rowOf = (within: Page | Locator, { title }: { title: string }) => within.getByRole('group', { name: title, exact: true })
export const boxOf = (within: Page | Locator, item: { title: string }) => rowOf(within, item).getByRole('checkbox')
export const selectAll = (page: Page) => page.getByRole('checkbox', { name: '全选' })

/**
 * 1000 is looked for as "：1,000日元". The colon in front keeps 11,000 from passing for it.
 */
export const expectYen = (page: Page, yen: number) => expect(page.getByRole('status').filter({ hasText: '合计' })).toContainText(`：${yen.toLocaleString('en')}日元`)

/** The bar says what the service would charge for these lines. */
export const expectTotal = (page: Page, ...lines: CartItem[]) => expectYen(page, priceOf({ site: lines[0].source.offer.site, lines }).payFee)

export async function swipe(page: Page, row: Locator) {
  await row.scrollIntoViewIfNeeded()
  // Measured after the scroll, since the box is relative to the viewport and the stroke needs a
  // point in sight.
  const { x, y, width } = (await row.boundingBox())!
  await stroke(page, { x: x + width - 30, y: y + 20 }, -220)
}

/** The paths that the page calls from now on. */
export function callsOf(page: Page): string[] {
  // Returned while still empty; the listener goes on filling this same array.
  const calls: string[] = []
  page.on('request', request => calls.push(new URL(request.url()).pathname))
  return calls
}
