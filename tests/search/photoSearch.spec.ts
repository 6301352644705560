/*
 * Follows a search by picture from the choice of a photo, or from a picture's address, to the
 * sorted results, and for a guest to the login. Order is judged from the prices read off the
 * cards. The second test changes the user's area both in the sandbox and in what the browser has
 * stored.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { button } from '../buying/steps'

test.use({ loggedIn: true })

const address = '/#/subPackages/pagesB/imageSearch'
const cards = (page: Page) => page.locator('.goods-item')
const pricesOn = async (page: Page) => (await cards(page).locator('.amount').allInnerTexts()).map(text => Number(text.replaceAll(',', '')))
/**
 * Asks for at least two prices, since an empty list would count as sorted; equal neighbours pass,
 * so 300, 300, 500 is rising.
 */
const isRising = (prices: number[]) => prices.length > 1 && prices.every((price, place) => place === 0 || price >= prices[place - 1])

test('a chosen photo is cropped and searched; each site keeps its own order', async ({ page }) => {
  await page.goto(`${address}?originSite=RAKUTEN`)
  await button(page, '选择图片').tap()
  // A screenshot of the page itself serves as the photo.
  const buffer = await page.screenshot()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('从相册选取').tap()
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer })
  await button(page, '确定').tap()
  await expect(cards(page).first()).toBeVisible()
  await expect(page.getByRole('tab', { selected: true })).toHaveText('乐天市场')

  await button(page, '价格').tap()
  await expect.poll(async () => isRising(await pricesOn(page))).toBe(true)
  await page.getByRole('tab', { name: 'Mercari' }).tap()
  // The price order chosen on the first site must not carry over to this one.
  await expect(button(page, '推荐')).toHaveAttribute('aria-pressed', 'true')
  await cards(page).first().tap()
  await expect(page).toHaveURL(/goods_details.*gsChain=search_image/)

  // Here the address differs just after the "#", which loads no new document; the reload makes the
  // client start from what it stored.
  await page.goto(`${address}?originSite=RAKUTEN`)
  await page.reload()
  await expect(button(page, '价格')).toHaveAttribute('aria-pressed', 'true')
})

test('other areas search by the picture of a product once, and sort on the phone', async ({ page, service }) => {
  // The sandbox and the stored copy must agree, so the script below turns CN after areaCode into
  // TW at each load.
  service.world.users.list[0].info.areaCode = 'TW'
  // The client begins with the user as it has kept him.
  await page.addInitScript(() => Object.entries(localStorage).forEach(([key, kept]) => localStorage.setItem(key, kept.replace(/(areaCode\W+)CN/, '$1TW'))))
  // Fails the first upload and no other: with the retry that makes two, and sorting by price must
  // not add a third.
  service.faults.add({ path: 'photoSearchList', code: 500, times: 1 })
  let uploads = 0
  page.on('request', request => request.url().includes('photoSearchList') && uploads++)

  await page.goto(`${address}?imgTempUrl=/pictures/banners/3.svg`)
  await button(page, '点击重试').tap()
  await expect(cards(page).first()).toBeVisible()
  await expect(page.getByText('公测中')).toBeVisible()
  await expect(cards(page).locator('.sold')).toHaveCount(0)
  await button(page, '价格').tap()
  await expect.poll(async () => isRising(await pricesOn(page))).toBe(true)
  expect(uploads).toBe(2)
})

test.describe('a guest', () => {
  test.use({ loggedIn: false })

  test('is led to the login, since only users may upload pictures', async ({ page }) => {
    await page.goto(`${address}?imgTempUrl=/pictures/banners/3.svg`)
    await button(page, '登录').tap()
    await expect(page).toHaveURL(/newLogin/)
  })
})
