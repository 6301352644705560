/*
 * Exercises the collection of goods and sellers: deleting singly and in bulk, switching sites, and
 * subscribing to news of a price or a seller. The tests put known offers into the first user's
 * collection, work the rows by sliding or in the managing mode, and then compare the page with
 * what the sandbox world holds. Much rests on places and ids being predictable, so the collection
 * is filled before the page is opened.
 */
import type { Page } from '@playwright/test'
import { told } from '../account/steps'
import { expect, test } from '../brisoma'
import { button } from '../signIn'
import { stroke } from '../touch'

const collections = '/#/pages/users/user_goods_collection/index'
const rows = (page: Page) => page.getByRole('group')

/**
 * The hover brings the row into view, and the box is measured only after that, since scrolling
 * moves it. The stroke starts at x 320 to leave room for 200 pixels to the left, and the button is
 * sought inside the same row.
 */
async function slide(page: Page, place: number, action: string) {
  const row = rows(page).nth(place)
  await row.hover()
  const { y, height } = (await row.boundingBox())!
  await stroke(page, { x: 320, y: y + height / 2 }, -200)
  await row.getByRole('button', { name: action }).tap()
}

test.use({ loggedIn: true })

test('deleting across the end of a page misses none of the others', async ({ page, service }) => {
  const [user] = service.world.users.list
  // Twenty-seven offers get the ids 1 to 27, which spreads them over three pages of 12, 12 and 3.
  const offers = service.world.products.offers.filter(({ site }) => site === 'mercari').slice(0, 27)
  user.collected = offers.map((offer, place) => ({ id: place + 1, offer, price: offer.price }))
  await page.goto(collections)
  await expect(rows(page)).toHaveCount(12)

  await slide(page, 0, '取消收藏')
  await expect(page.getByRole('tab', { name: '商品 (26)' })).toBeVisible()
  await button(page, '管理').tap()
  await button(page, '取消收藏').tap()
  await told(page, '请选择商品')
  // With id 1 gone the rows begin with 2, 3 and 4, so places 0 and 2 stand for ids 2 and 4. What
  // is left then begins with 3 and 5, and 24 remain.
  for (const place of [0, 2])
    await rows(page).nth(place).tap()
  await button(page, '取消收藏').tap()
  await expect(page.getByRole('tab', { name: '商品 (24)' })).toBeVisible()

  // Scrolling to the last row may load a further page, so scroll and count are repeated together
  // until all 24 are there.
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded()
    expect(await rows(page).count()).toBe(24)
  }).toPass()
  const names = await rows(page).evaluateAll(all => all.map(row => row.getAttribute('aria-label')))
  expect(user.collected.map(({ id }) => id).slice(0, 2)).toEqual([3, 5])
  // Same titles in the same order: a row skipped or loaded twice when the pages shifted after the
  // deletions would show here.
  expect(names).toEqual(user.collected.map(({ offer }) => offer.title))
})

test('a site that has been emptied gives way to the first one', async ({ page }) => {
  await page.goto(collections)
  await page.getByRole('button', { name: /^站点/ }).tap()
  await page.getByRole('radio', { name: '骏河屋' }).tap()
  await expect(rows(page)).toHaveCount(2)
  await button(page, '管理').tap()
  await page.getByText('全选').tap()
  await button(page, '取消收藏').tap()
  await expect(page.getByRole('tab', { name: '商品 (15)' })).toBeVisible()
  await expect(page.getByRole('button', { name: /^站点/ })).toContainText('mercari')
})

test('a price and a seller are subscribed to, and a subscription is ended by the id that it got', async ({ page, service }) => {
  const { users, products, subscriptions } = service.world
  const [user] = users.list
  const offer = products.offers.find(({ site, auction, byShop, variants }) => site === 'mercari' && !auction && !byShop && variants[0].stock)!
  user.collected = [{ id: 1, offer, price: offer.price }]
  // Earlier subscriptions are ended first, so that the lists compared below hold nothing but the
  // new one.
  subscriptions.cancel(user, subscriptions.of(user).map(({ id }) => id))
  await page.goto(collections)
  await slide(page, 0, '订阅通知')
  // A price equal to the present one is already refused.
  await page.getByLabel('请填写预期价格').fill(String(offer.price))
  await button(page, '确定').tap()
  await told(page, '预期价格不能大于当前价格')
  // The leading zero is dropped in the field itself, and the service receives the text 100.
  await page.getByLabel('请填写预期价格').fill('0100')
  await expect(page.getByLabel('请填写预期价格')).toHaveValue('100')
  await button(page, '确定').tap()
  await told(page, '订阅成功')
  expect(subscriptions.of(user)).toMatchObject([{ product: { mid: offer.code, subscribePrice: '100' } }])
  // There is no reload between subscribing and ending it, so the row has to work with the id from
  // the answer it got.
  await slide(page, 0, '取消订阅')
  await button(page, '确定').tap()
  await expect.poll(() => subscriptions.of(user)).toEqual([])

  user.info.email = 'false'
  await page.getByRole('tab', { name: /^卖家/ }).tap()
  await button(page, '订阅通知').first().tap()
  await button(page, '确定').tap()
  // Declining what this dialog offers leaves the subscription in place.
  await page.getByRole('dialog', { name: '订阅成功' }).getByRole('button', { name: '取消' }).tap()
  await expect(rows(page).first()).toContainText('取消订阅')
})
