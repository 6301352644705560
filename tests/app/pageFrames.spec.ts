import type { Page } from '@playwright/test'
import type { App } from 'vue'
import { loginPage, searchPage, siteResultsPage } from '@/config/pages'
import { buildPayResultUrl } from '@/domain/payment/resultAddress'
import { expect, test } from '../brisoma'
import { preOrderOn } from '../checkout/steps'
import { goodsAddress, offerOf } from '../goods'
import { expectBelow, median, slowDown } from '../measure'
import { makeOrder } from '../orders/steps'

test.use({ loggedIn: true })

const rounds = 3

/** The client has no empty page, so this one's code is replaced: it then opens by the same way and over the same page as the others. */
const emptyPage = '/pages/common/pc-sso'
const emptyCode = { contentType: 'text/javascript', body: 'export default { render: () => "空" }' }

/** Opens a page from the home page and returns; gives the milliseconds until its first frame was drawn. */
async function timeOpening(page: Page, address: string) {
  const time = await page.evaluate(async (address) => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    const body = () => document.querySelector(`uni-page[data-page="${address.slice(1).split('?')[0]}"] uni-page-body`)
    // A tap is a task of its own. From within a frame's own callback the page would come into that very frame, and the next one would be timed too.
    await new Promise(requestAnimationFrame)
    await new Promise(done => setTimeout(done))
    const start = performance.now()
    app.config.globalProperties.uigo(address)
    do await new Promise(requestAnimationFrame)
    while (!body()?.querySelector('uni-view') && !body()?.textContent)
    // The next task begins when that frame has been laid out and painted.
    await new Promise(done => setTimeout(done))
    return performance.now() - start
  }, address)
  await page.waitForTimeout(500)
  await page.goBack()
  await expect(page.locator('.home-banner')).toBeVisible()
  await page.waitForTimeout(500)
  return Math.round(time)
}

test('the pages of the main road show their frame almost as soon as an empty page', { tag: '@measure' }, async ({ page, service }) => {
  test.slow()
  const { orderNo } = makeOrder(service, 'shipped')
  const addresses = {
    empty: emptyPage,
    login: loginPage,
    search: searchPage,
    results: siteResultsPage,
    product: goodsAddress(offerOf(service, 'mercari')).replace('/#', ''),
    cart: '/subPackages/order_addcart/secondaryCart/index',
    checkout: `/pages/users/order_confirm/index?preOrderNo=${preOrderOn(service, 'mercari').preOrderNo}&orderCartType=1`,
    payResult: buildPayResultUrl({ orderNo }),
    order: `/subPackages/pagesOther/order_details/index?order_id=${orderNo}`,
  }
  await page.route('**/pages-common-pc-sso*.js', route => route.fulfill(emptyCode))
  await page.goto('/', { waitUntil: 'networkidle' })
  // Phones have the code of all pages from the start.
  for (const address of Object.values(addresses))
    await timeOpening(page, address)

  // A frame doesn't wait for the service, and what that answers isn't to be timed with it.
  service.faults.add({ delay: 400 })
  await slowDown(page)
  const openings = Object.entries(addresses).map(([name, address]) => ({ name, address, times: [] as number[] }))
  for (let round = 0; round < rounds; round++) {
    for (const { address, times } of openings)
      times.push(await timeOpening(page, address))
  }
  const [empty, ...pages] = openings
  for (const { name, times } of pages)
    expectBelow(median(times) / median(empty.times), 1.5, `${name}: ${times} ms, empty: ${empty.times} ms`)
})
