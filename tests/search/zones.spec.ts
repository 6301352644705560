/*
 * Walks a logged-in browser through the shopping zones for discounts, Suruga-ya, Colleize and the
 * Mercari shops. What a tap does is judged in two ways: by the query of the request it sends,
 * which askedBy catches, or by what the page then shows. Several tests take their expected values
 * from the sandbox's world, and one changes an offer there before searching for it.
 */
import type { Page } from '@playwright/test'
import { blockedWords } from '../../sandbox/world/facets'
import { expect, test } from '../brisoma'
import { button, demoUser } from '../buying/steps'
import { drawer, titles, titlesOn } from './results'

test.use({ loggedIn: true })

const cards = (page: Page) => page.locator('.goods-item:visible')

/** The query of the call that an action causes. */
async function askedBy(page: Page, path: RegExp, action: () => Promise<unknown>) {
  // The wait starts before the action, because array elements are evaluated in order. Were the
  // action awaited first, a quick request could be gone before anyone listened.
  const [request] = await Promise.all([page.waitForRequest(path), action()])
  return Object.fromEntries(new URL(request.url()).searchParams)
}

test('the discount zone is narrowed by one choice at a time; its search stays in the history and in the funnel', async ({ page, service }) => {
  await page.goto('/#/subPackages/pagesOther/discountZone/list?gsChain=home_mercari&sourcePage=金刚区')
  await expect(cards(page).first()).toBeVisible()
  expect(await askedBy(page, /ShopsDiscount/, () => button(page, '20%OFF').tap())).toMatchObject({ dualpriceDiscountPercentageMin: '20' })
  const byCategory = await askedBy(page, /ShopsDiscount/, () => page.getByRole('tab', { name: '数码家电' }).tap())
  // Choosing a category has to drop the 20% chosen before. The fallback lets an absent parameter
  // and an empty one both count as no discount.
  expect([byCategory.cid, byCategory.dualpriceDiscountPercentageMin || '']).toEqual(['100', ''])

  const offer = service.world.products.search({ site: 'mercari' }).find(({ auction, refused }) => !auction && !refused)!
  // A cut of 25 leaves 75% of the price, which the card states in tenths as 7.5折. It is set before
  // the search, so that the answer carries it.
  offer.cut = 25
  await page.getByRole('searchbox').tap()
  await page.locator('input').fill('a')
  await page.keyboard.press('Enter')
  // One letter is below the minimum of 2 that the message names. The input stays open, and the
  // next fill replaces the letter.
  await expect(page.getByText('我的底线是2')).toBeVisible()
  await page.locator('input').fill(offer.brand)
  await page.keyboard.press('Enter')
  await expect(page.getByRole('searchbox').filter({ hasText: offer.brand })).toBeVisible()
  await expect(page.getByRole('link', { name: offer.title }).first()).toContainText('7.5折')

  await page.getByRole('searchbox').tap()
  // The earlier keyword comes back as a button. The pattern is tied to the start alone, so further
  // text may follow the brand.
  await button(page, new RegExp(`^${offer.brand}`)).tap()
  await page.getByRole('link', { name: offer.title }).first().tap()
  await expect(page).toHaveURL(/goods_details.*gsChain=home_mercari_search/)
})

test('a blocked word in the discount zone offers the appeal', async ({ page }) => {
  await page.goto(`/#/subPackages/pagesOther/discountZone/searchResult?searchValue=${blockedWords[0]}`)
  await expect(button(page, '申请解除限制')).toBeVisible()
})

for (const zone of ['shopsSuruga', 'siteColleize']) {
  test(`a blocked word in the zone ${zone} offers the appeal, and takes nobody from its goods`, async ({ page }) => {
    await page.goto(`/#/subPackages/search/${zone}/index`)
    await expect(cards(page).first()).toBeVisible()
    await page.getByRole('searchbox').tap()
    await page.locator('input').fill(blockedWords[0])
    await page.keyboard.press('Enter')
    await expect(button(page, '申请解除限制')).toBeVisible()
    // Clearing has to bring the zone's own goods back, so a refused word is no dead end.
    await button(page, '清空').tap()
    await expect(cards(page).first()).toBeVisible()
  })
}

test('the Suruga-ya zone gives all its coupons at once, and asks only for shops', async ({ page, service }) => {
  const held = demoUser(service).coupons.length
  await page.goto('/#/subPackages/search/shopsSuruga/index')
  await button(page, '查看全部').tap()
  await expect(button(page, '收起')).toBeVisible()
  await button(page, '一键领取').tap()
  // This wait has to precede the count below, which reads the user's coupons a single time without
  // retrying.
  await expect(button(page, '已领完')).toBeVisible()
  expect(demoUser(service).coupons).toHaveLength(held + 2)

  // The same button is tapped twice, first giving asc, then desc. Asking for page=0 in the pattern
  // shows that a new order starts from the first page, and keeps a request for a later page from
  // being taken for it.
  for (const order of ['asc', 'desc'])
    expect(await askedBy(page, /shop\/search\/list.*page=0/, () => button(page, '价格').tap())).toMatchObject({ sort: 'price', order, marketplace: '2' })
  await cards(page).first().tap()
  await expect(page).toHaveURL(/goods_details.*gsChain=search_seller/)
})

test('the Colleize zone takes a keyword from the search within a shop, and clears it', async ({ page }) => {
  await page.goto('/#/subPackages/search/siteColleize/index')
  await expect(cards(page).first()).toBeVisible()
  await page.getByRole('searchbox').tap()
  await page.locator('input').fill('没有这种商品')
  await page.keyboard.press('Enter')
  await expect(page.getByText('暂无数据')).toBeVisible()
  await button(page, '清空').tap()
  await expect(cards(page).first()).toBeVisible()
})

test('the campaign of the shops on Mercari gives its coupon once, and opens a series of theirs alone', async ({ page, service }) => {
  const offers = service.world.products.search({ site: 'mercari' })
  const [{ brand }] = offers.filter(({ kind, byShop }) => kind === 'figure' && byShop)
  await page.goto('/#/subPackages/pagesB/mercariShops/index')
  await button(page, '领取').tap()
  await expect(page.getByText('领取成功')).toBeVisible()
  // The second tap is answered with a refusal, since the user already holds the coupon.
  await button(page, '领取').tap()
  await expect(page.getByText('优惠券已被领完')).toBeVisible()
  await page.getByRole('link', { name: '手办' }).tap()
  await expect(page).toHaveURL(/goodsList\/index\?cid=200&isMercariShops=true/)
  await expect(page.getByRole('searchbox')).toHaveText(brand)
  // The expected titles need both the brand and a shop as seller, so a private seller's figure of
  // the same brand would make the comparison fail.
  const ofShops = titles(offers.filter(offer => offer.brand === brand && offer.byShop))
  await expect.poll(() => titlesOn(page)).toEqual(ofShops)

  await button(page, '筛选').tap()
  await expect(drawer(page).getByText('动漫游戏')).toBeVisible()
  // Resetting also lifts the restriction the link came with, so the list must stop matching the
  // shops' titles.
  await button(drawer(page), '重置').tap()
  await button(drawer(page), '确定').tap()
  await expect.poll(() => titlesOn(page)).not.toEqual(ofShops)
})
