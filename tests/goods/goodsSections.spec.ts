/*
 * Opens goods pages in a browser and checks how the seller card, description, messages and
 * recommendations answer taps. The tests pick an offer of one site from the service's world, go to
 * its address, and find the sections by class name or visible label. Those that judge reports call
 * the recorder after the page has opened and read it at the end. Others bend an answer, by a route
 * or a fault, which has to be in place before the request it concerns.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true, permissions: ['clipboard-read', 'clipboard-write'] })

/**
 * Swaps uni.report for a recorder inside the page, so earlier reports are not in the list. The
 * array lives in the page too: a full reload would lose it, while a change of the address's hash
 * keeps it. An event without a type is trimmed to its bare name.
 */
async function listen(page: Page) {
  await page.locator('.goods-description').waitFor()
  await page.evaluate(() => {
    const reports: string[] = []
    Object.assign(uni, { report: (event: string, { type = '' }) => reports.push(`${event} ${type}`.trim()), reports })
  })
  return () => page.evaluate(() => (uni as unknown as { reports: string[] }).reports)
}

test('a figure of the seller leads to his reviews, the store button once to his store', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  const reports = await listen(page)
  const card = page.locator('.seller-card')
  await card.getByText('进入店铺').tap()
  await expect(page).toHaveURL(/sellerInfo\/index\?id=./)
  await page.goBack()
  await card.getByText('差评').tap()
  await expect(page).toHaveURL(/evaluate\/index\?id=./)
  // Comparing the whole filtered list fixes order and number: the two taps give exactly three
  // reports, and a second report of the store button would fail.
  expect((await reports()).filter(report => report.includes('点击卖家')))
    .toEqual(['点击卖家卡片进入店铺按钮', '点击卖家信息', '点击卖家差评数'].map(tap => `goods RAKUMA_${tap}`))
})

test('the tab that is shown is the one that is copied', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  const description = page.locator('.goods-description')
  await description.getByText('卖家简介').tap()
  await description.getByText('复制卖家简介').tap()
  await expect(page.getByText('复制成功')).toBeVisible()
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  expect(copied.replace(/\s/g, '')).toBe((await description.locator('.goods-text').textContent())!.replace(/\s/g, ''))
})

test('a recommendation opens on the same site with what its card knew', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'RAKUTEN')))
  const reports = await listen(page)
  const card = page.locator('.related-card').first()
  const name = (await card.locator('.name').textContent())!.trim()
  // The handler never answers, so the detail request stays pending and the name found below can
  // only come from what the card handed over.
  await page.route('**/v2/products/detail?*', () => {})
  await card.locator('.picture').tap()
  await expect(page).toHaveURL(/siteValue=RAKUTEN.*gsChain=search_detail_recommend/)
  await expect(card).toBeHidden()
  await expect(page.getByText(name).filter({ visible: true })).toHaveCount(1)
  expect(await reports()).toEqual(expect.arrayContaining(['goods RAKUTEN_点击商品推荐内的推荐商品', 'product_detail_recommend_product_click']))
})

test('long messages are folded until they are asked for', async ({ page, service }) => {
  await page.route('**/v2/products/detail?*', async (route) => {
    const answer = await (await route.fetch()).json()
    answer.data.detail.comments = Array.from({ length: 12 }, (_, index) => ({ commentName: '花', commentText: `留言${index}`, commentTime: '2026-01-01' }))
    await route.fulfill({ json: answer })
  })
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  const messages = page.locator('.goods-messages')
  const height = async () => (await messages.boundingBox())!.height
  await expect(messages).toContainText('用户留言 (12)')
  const folded = await height()
  await messages.getByText('展开全部').tap()
  // Opening is measured against the folded height: from 400 pixels it must grow past 600, and
  // folding must bring back exactly 400.
  await expect.poll(height).toBeGreaterThan(folded * 1.5)
  await messages.getByText('收起全部').tap()
  await expect.poll(height).toBe(folded)
})

test('messages and recommendations of Mercari that don\'t come can be asked for again', async ({ page, service }) => {
  for (const path of [/CommentsV2/, /SimilarItemV2/])
    service.faults.add({ path, code: 500, times: 1 })
  await page.goto(goodsAddress(offerOf(service, 'mercari')))
  const again = page.getByRole('button', { name: '重新加载' })
  await page.locator('.goods-messages').scrollIntoViewIfNeeded()
  await again.first().tap()
  await expect(page.locator('.goods-messages')).toContainText(/用户留言 \([1-9]/)
  await page.locator('.goods-recommendations').scrollIntoViewIfNeeded()
  // Without first(), the locator must match a single button, so this also requires that the
  // messages' button has gone.
  await again.tap()
  await expect(page.locator('.related-card').first()).toBeVisible()
})
