/*
 * Checks the two older result lists, index and template, by choosing filters in their drawers and
 * comparing the titles drawn, in order, with the sandbox's own offers. The sandbox is first filled
 * with copies so that a filtered search still spans several pages. Each test stores its search
 * before the page loads, and the expected titles come from the same offers through predicates that
 * mirror the chosen filter.
 */
import type { Locator, Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { SiteKey } from '../../sandbox/world/markets'
import type { Offer } from '../../sandbox/world/offer'
import { placeOf } from '../../sandbox/world/catalogue'
import { askedFor, brandOf } from '../../sandbox/world/facets'
import { isSoldOut } from '../../sandbox/world/products'
import { expect, test } from '../brisoma'
import { offerOf } from '../goods'
import { button, cardsOf, drawer, prepareSearch, titles, titlesOn } from './results'

test.use({ loggedIn: true })

type List = 'index' | 'template'

async function openList(page: Page, list: List, site: SiteKey, search: Record<string, unknown>, query = '') {
  await prepareSearch(page, site, search)
  await page.goto(`/#/subPackages/pagesOther/goods_list/${list}${query}`)
}

/** Enough goods for several pages of what a keyword and filters leave. */
function restock({ world: { products } }: Service, site: SiteKey): Offer[] {
  // Taken once before the loop, so each round copies the originals and not earlier copies: ten
  // goods become 600 copies, not a number that doubles with each round.
  const originals = products.search({ site })
  // The step of 120,000 is even, so a copy keeps the parity of its original's number, on which
  // some of the filters below depend.
  for (let round = 1; round <= 60; round++) {
    products.offers.push(...originals.map(offer => ({
      ...offer,
      id: `${offer.id}-${round}`,
      number: offer.number + round * 120_000,
      title: `${offer.title} 再入荷${round}`,
    })))
  }
  // The added word stands in the titles of the copies, so searching for it leaves the originals
  // out.
  return products.search({ site, keyword: '再入荷' })
}

const finish = (page: Page) => drawer(page).getByRole('button', { name: /^完成/ }).tap()
const chip = (text: string) => (panel: Locator) => panel.getByText(text, { exact: true }).tap()
const toggle = (panel: Locator) => panel.getByRole('switch').tap()

/**
 * Each case pairs a tap in the drawer with the rule its results must obey. The rule's result is
 * read as true or false, so number % 2 keeps offers with an odd number, and () => true expects the
 * switch to take nothing away.
 */
const cases: [List, SiteKey, pageSize: number, choose: (panel: Locator) => Promise<void>, fits: (offer: Offer) => unknown][] = [
  ['index', 'mercari', 40, chip('shops'), ({ byShop }) => byShop],
  ['index', 'YAHOO-AUCTIONS', 40, chip('个人'), ({ byShop }) => !byShop],
  ['index', 'ZOZOTOWN', 60, chip('女士'), ({ number }) => number % 2],
  ['index', 'SURUGA', 40, toggle, () => true],
  ['index', 'BUNJANG', 40, chip('包邮'), ({ number }) => number % 2],
  ['template', 'AMAZON', 40, toggle, () => true],
  ['template', 'HARDOFF', 40, chip('A'), offer => offer.grade === 3 && !isSoldOut(offer)],
  ['template', 'lashinbang', 40, chip('A级'), ({ grade }) => grade === 2 || grade === 3],
]

for (const [list, site, pageSize, choose, fits] of cases) {
  test(`${list}, ${site}: search, sort, filter and a second page`, async ({ page, service }) => {
    // These two sites get no lowest price, so their button counts one filter where the others
    // count two.
    const hasPriceFilter = site !== 'BUNJANG' && site !== 'lashinbang'
    // Sorting goes by the auction's price where there is one, while the lowest price is measured
    // by askedFor, so the two may differ for the same offer.
    const bid = ({ auction, price }: Offer) => auction?.price ?? price
    const expected = titles(restock(service, site)
      .filter(offer => fits(offer) && (!hasPriceFilter || askedFor(offer) >= 1000))
      .sort((one, other) => bid(one) - bid(other)))
    // With fewer goods than this the second page would add nothing, and the last check would
    // merely repeat the one before.
    expect(expected.length).toBeGreaterThan(pageSize)

    await openList(page, list, site, { searchValue: '再入荷' })
    await button(page, '价格').tap()
    await button(page, '筛选').tap()
    if (hasPriceFilter)
      await drawer(page).getByLabel('自定最低价').fill('1000')
    await choose(drawer(page))
    await expect(button(page, `完成 (${hasPriceFilter ? 2 : 1})`)).toBeVisible()
    await finish(page)
    await expect.poll(() => titlesOn(page)).toEqual(expected.slice(0, pageSize))

    await cardsOf(page).last().scrollIntoViewIfNeeded()
    // The list grows: with a page size of 40, the first 80 titles must stand there in order.
    await expect.poll(() => titlesOn(page)).toEqual(expected.slice(0, 2 * pageSize))
  })
}

for (const site of ['RAKUMA', 'ZOZOTOWN'] as const) {
  test(`${site}: a brand is found in the index, counts only once finished, and outlives a restart`, async ({ page, service }) => {
    const offers = restock(service, site)
    const brand = brandOf(offers[0])
    const expected = titles(offers.filter(offer => offer.brand === offers[0].brand)).slice(0, 40)
    const firstTitles = async () => (await titlesOn(page)).slice(0, 40)
    // So many others stand before it that it isn't drawn at first.
    const others = Array.from({ length: 300 }, (_, place) => `Aaa${place}`)
    // Puts 300 invented brands into the real answer. For RAKUMA they replace the group under A;
    // for the other site they go to the front of its flat list, in the shape each one uses.
    await page.route(/grabData\/(?:brandData|getBrandData)/, async (route) => {
      const answer = await (await route.fetch()).json()
      if (site === 'RAKUMA')
        answer.data.A = others.map(name => ({ href: name, brandAlphabetName: name, brandKatakanaName: name }))
      else
        answer.data.brandList.unshift(...others.map(name => ({ brandId: name, brandName: name, alphabet: '#' })))
      await route.fulfill({ json: answer })
    })

    async function pickBrand() {
      await button(page, '筛选').tap()
      await button(drawer(page), '品牌').tap()
      const brands = drawer(page, '品牌')
      // A word without a match comes first, to show the empty state before the real brand is
      // looked up.
      await brands.getByLabel('请输入关键词').fill('没有这个')
      await expect(brands.getByText('无相关数据')).toBeVisible()
      await brands.getByLabel('请输入关键词').fill(brand.subname)
      await brands.getByText(brand.subname, { exact: true }).tap()
      // No more than 21 rows may be in the document, although the list was given 300 extra brands.
      expect(await brands.locator('.index-row').count()).toBeLessThanOrEqual(21)
      await button(brands, '确定').tap()
      await expect(brands).toBeHidden()
    }

    await openList(page, 'index', site, { searchValue: '再入荷' })
    await pickBrand()
    // Leaves the drawer without finishing. Opened again and finished with no new pick, it must
    // still send the brand chosen before.
    await button(drawer(page), '返回').tap()
    await button(page, '筛选').tap()
    const sent = page.waitForRequest(/getGoodsBySearch|getSearchGoodsJsoupV2/)
    await finish(page)
    // One site is sent the brand's path; for the other the value must not begin with a digit, so a
    // bare numeric id would fail.
    expect((await sent).postDataJSON()).toMatchObject(site === 'RAKUMA' ? { bid: `/brand/${brand.id}` } : { brand: expect.stringMatching(/^\D/) })
    await expect.poll(firstTitles).toEqual(expected)
    // The stored search is left alone by the init script on this second load, so the brand has to
    // come from what the client kept.
    await page.reload()
    await expect.poll(firstTitles).toEqual(expected)
  })
}

test('a link opens the shops of a category, and a whole department can be chosen in its place', async ({ page, service }) => {
  const offers = restock(service, 'mercari')
  const { kind } = offers.find(({ byShop }) => byShop)!
  const { category, department, departmentName: [, departmentName], shelf: { name: [, shelf] } } = placeOf(kind)
  const shops = offers.filter(({ byShop }) => byShop)

  await openList(page, 'index', 'mercari', { searchValue: '再入荷' }, `?isMercariShops=1&cid=${category}`)
  // The category in the address narrows the shops to one kind; the titles are not sorted, so the
  // service's own order must survive.
  await expect.poll(() => titlesOn(page)).toEqual(titles(shops.filter(offer => offer.kind === kind)).slice(0, 40))
  await button(page, '筛选').tap()
  await drawer(page).getByText(`${departmentName}-${shelf}`).tap()
  await button(page, `查看${departmentName}全部`).tap()
  await button(drawer(page, departmentName), '确定').tap()
  // 900 as the lowest and 800 as the highest price contradict each other, so finishing brings a
  // message and leaves the drawer open for correction.
  await drawer(page).getByLabel('自定最低价').fill('900')
  await drawer(page).getByLabel('自定最高价').fill('800')
  await drawer(page).getByLabel('自定最高价').blur()
  await finish(page)
  await expect(page.getByText('起始值不能超过最大值')).toBeVisible()
  await drawer(page).getByLabel('自定最高价').fill('')
  await drawer(page).getByLabel('自定最低价').fill('')
  // Emptied prices no longer count: the two that remain are the shops and the department.
  await expect(button(page, '完成 (2)')).toBeVisible()
  await finish(page)
  await expect.poll(() => titlesOn(page)).toEqual(titles(shops.filter(offer => placeOf(offer.kind).department === department)).slice(0, 40))
})

test('the translation switch works beside kept filters, and a new start of searching forgets those but not the order', async ({ page, service }) => {
  const keyword = placeOf(offerOf(service, 'HARDOFF').kind).shelf.name[1]
  await openList(page, 'template', 'HARDOFF', { searchValue: keyword })
  await button(page, '最新').tap()
  await button(page, '筛选').tap()
  await toggle(drawer(page))
  await finish(page)
  await page.getByRole('switch', { name: '自动翻译' }).tap()
  await expect(page.getByText(`【${keyword}】已翻译成`)).toBeVisible()
  await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'true')

  // Overwrites the stored search at the next load. The script from prepareSearch gives way to a
  // search that exists, so it doesn't matter which of the two runs first.
  await page.addInitScript(searchValue => localStorage.setItem('search', JSON.stringify({ searchValue, backSearchTrigger: true })), keyword)
  await page.reload()
  await expect(button(page, '最新')).toHaveAttribute('aria-pressed', 'true')
  await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'false')
})

test('an id opens its product in place of a search', async ({ page, service }) => {
  const offer = offerOf(service, 'PAYPAY')
  // Collects the addresses of list calls from before the page opens; the array is checked after
  // the product's address is reached, and must still be empty.
  const searches: string[] = []
  page.on('request', request => request.url().includes('paypay/itemList') && searches.push(request.url()))
  await openList(page, 'index', 'PAYPAY', { searchValue: offer.id })
  await expect(page).toHaveURL(new RegExp(`goods_details/index\\?id=${offer.id}`))
  expect(searches).toEqual([])
})

test('a coupon code is redeemed in place of a search', async ({ page }) => {
  await openList(page, 'index', 'RAKUMA', { searchValue: 'code-全站满减' })
  await expect(page.getByRole('dialog').getByText('全站满减券')).toBeVisible()
})
