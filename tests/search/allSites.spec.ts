/*
 * Drives the search over all sites at once in a browser against the sandbox service, and compares
 * the cards drawn with what the sandbox's own product search returns for the same sites and
 * keyword. Each test writes the keyword into localStorage before the page loads, then upsets the
 * service through dropped, failing, delayed or held calls. Both sides of a comparison are sorted
 * by title, so it tells which goods are there, and how often, but not their order.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { searchPage } from '@/config/pages'
import { blockedWords } from '../../sandbox/world/facets'
import { expect, test } from '../brisoma'
import { go } from '../go'
import { setInFront } from '../interruptions'

test.use({ loggedIn: true })

const cards = (page: Page) => page.locator('.goods-item')
const titles = (page: Page) => cards(page).evaluateAll(all => all.map(card => card.getAttribute('aria-label')).sort())
/**
 * Joins the hits of each site and keeps duplicates, so a product drawn twice makes the comparison
 * fail just as a missing one does.
 */
const found = ({ world }: Service, keyword: string, ...sites: string[]) =>
  sites.flatMap(site => world.products.search({ site, keyword })).map(({ title }) => title).sort()

async function open(page: Page, searchValue: string) {
  // An init script runs at each load of the document, so the same keyword is also there after a
  // reload.
  await page.addInitScript(value => localStorage.setItem('search', JSON.stringify({ searchValue: value })), searchValue)
  await page.goto('/#/subPackages/search/goods_allSearchList/goods_allSearchList?gsChain=search_keyword')
}

/** Keeps the calls to a path waiting until the test lets them go. */
async function holdBack(page: Page, path: string) {
  // The Promise constructor runs its callback at once, so the real resolve has replaced this empty
  // function before it is returned.
  let release = () => {}
  const released = new Promise<void>(resolve => release = resolve)
  // Calls that come after the release find the promise already resolved and go straight on.
  await page.route(`**/${path}*`, route => released.then(() => route.continue()))
  return release
}

test('slow and failing sites keep nobody from the goods of the others, also after a look at another app', async ({ page, service }) => {
  // Shows beforehand that this site has nothing for the word, which is why it is missing from the
  // lists expected below.
  expect(found(service, '相机', 'PAYPAY')).toEqual([])
  service.faults.add({ path: 'grabData/getGoodsBySearch', drop: true })
  const release = await holdBack(page, '{yahoo/auctions/search,products/paypay/itemList}')
  // The wait starts together with the page, since a request sent before anyone listens would be
  // missed.
  await Promise.all([page.waitForRequest(/yahoo\/auctions\/search/), open(page, '相机')])
  await setInFront(page, false)
  await setInFront(page, true)
  // Two sites are still held back and the dropped call has failed, so the goods of one site must
  // already be drawn.
  await expect.poll(() => titles(page)).toEqual(found(service, '相机', 'mercari'))

  release()
  await expect(page.getByText('没有更多数据了')).toBeAttached()
  expect(await titles(page)).toEqual(found(service, '相机', 'mercari', 'YAHOO-AUCTIONS'))
  await expect(page.getByText('暂不可用')).toHaveText(/^\s*—— .*rakuma.* 暂不可用 ——\s*$/i)
})

test('further pages bring everything once, and a product leads back to the same place', async ({ page, service }) => {
  await open(page, '')
  await page.getByRole('tab', { name: '动漫周边' }).tap()
  // Scrolls to the last card again and again, as further pages move the end down, until the
  // closing line appears.
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    expect(await page.getByText('没有更多数据了').count()).toBe(1)
  }).toPass()
  expect(await titles(page)).toEqual(found(service, '', 'SURUGA', 'ANIMATE', 'MAGI'))

  await cards(page).nth(60).tap()
  await expect(page).toHaveURL(/subPackages\/pagesOther\/goods_details\/index.*gsChain=search_keyword/)
  await page.goBack()
  await expect(cards(page).nth(60)).toBeInViewport()
})

test('an answer for the tab that was left never shows, and the order is kept for the next visit', async ({ page, service }) => {
  const release = await holdBack(page, 'products/mercari')
  await open(page, '手办')
  await page.getByRole('tab', { name: '官方严选' }).tap()
  await expect(page.getByRole('button', { name: '推荐' })).toBeHidden()
  await expect(cards(page).first()).toBeVisible()
  // Listening starts before the release, and the test goes on once the late answer has come, so
  // that the answer has had its chance to replace the list.
  const late = page.waitForResponse(/products\/mercari/)
  release()
  await late

  await page.getByRole('button', { name: '价格' }).tap()
  await expect.poll(() => titles(page)).toEqual(found(service, '手办', 'SELFSTORE'))
  // Strips all but digits, so "1,200" becomes 1200.
  const prices = (await cards(page).locator('.amount').allTextContents()).map(text => Number(text.replace(/\D/g, '')))
  // Sorts a copy, because sort works in place and the prices would otherwise be compared with
  // themselves.
  expect(prices).toEqual([...prices].sort((one, other) => one - other))
  await page.reload()
  await expect(page.getByRole('button', { name: '价格' })).toHaveAttribute('aria-pressed', 'true')
})

test('each kind of failure has its way on', async ({ page, service }) => {
  service.faults.add({ path: 'search/returnAllSiteConfig', drop: true })
  await open(page, '手办')
  await expect(page.getByText('网络异常，请检查网络后重试')).toBeVisible()
  service.faults.clear()
  service.faults.add({ path: /products|Search|search$/, code: 500 })
  await page.getByRole('button', { name: '重新搜索' }).tap()
  await expect(page.getByRole('button', { name: '联系客服' })).toBeVisible()

  await page.getByRole('tab', { name: '煤炉mercari' }).tap()
  await expect(page.getByRole('button', { name: '重新搜索' })).toBeVisible()
  service.faults.clear()
  await page.getByRole('button', { name: '重新搜索' }).tap()
  await expect.poll(() => titles(page)).toEqual(found(service, '手办', 'mercari'))
})

test('a blocked word offers its appeal, and touches no other list', async ({ page, service }) => {
  async function search(keyword: string) {
    await page.locator('.search-box input').fill(keyword)
    await page.keyboard.press('Enter')
  }
  await open(page, '手办')
  await expect(cards(page).first()).toBeVisible()
  await go(page, `${searchPage}?isAllSearch=true`)
  await search(blockedWords[0])
  await expect(page.getByRole('button', { name: '申请解除限制' })).toBeVisible()

  // The first list must still show its goods after the blocked word was searched for elsewhere.
  await go(page, -2)
  await expect(cards(page).first()).toBeVisible()
  await page.getByRole('searchbox').tap()
  await search('相机')
  await expect.poll(() => titles(page)).toEqual(found(service, '相机', 'mercari', 'YAHOO-AUCTIONS', 'RAKUMA'))
})

test('who waits at the end gets the next page, however slow one site is', async ({ page, service }) => {
  // Adds up to nine copies a round, at most 216 in all, with the round in their ids, so that the
  // word fills more than one page.
  for (let round = 1; round <= 24; round++)
    service.world.products.offers.push(...service.world.products.search({ site: 'mercari', keyword: '手办' }).slice(0, 9).map(offer => ({ ...offer, id: `${offer.id}-${round}`, number: offer.number + round * 120_000 })))
  service.faults.add({ path: 'yahoo/auctions/search', delay: 60_000 })
  await open(page, '手办')
  await expect(cards(page).first()).toBeVisible()
  // Must be awaited from before the scroll that causes it; the delayed site has a minute to
  // answer, so the next page can't have waited for it.
  const next = page.waitForRequest(/products\/mercari.*page=1/)
  await cards(page).last().scrollIntoViewIfNeeded()
  await next
})
