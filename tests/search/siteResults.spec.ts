/*
 * Exercises the results of a single site: order, filters, paging, the way back from a product,
 * change of site, appeals and translation feedback. Expected titles are worked out from the
 * sandbox's offers with the same conditions as are tapped in the drawer, and compared in order.
 * Most tests store a search, open the results and then poll, as the list changes some time after a
 * tap. Where timing matters, a route or a fault holds an answer back until the test has made its
 * next move.
 */
import type { Locator, Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { Offer } from '../../sandbox/world/offer'
import type { BuiltInSite } from '@/domain/sites/site'
import { placeOf } from '../../sandbox/world/catalogue'
import { askedFor, colourOf } from '../../sandbox/world/facets'
import { isOfficial } from '../../sandbox/world/offer'
import { isSoldOut } from '../../sandbox/world/products'
import { expect, test } from '../brisoma'
import { setInFront } from '../interruptions'
import { movedSinceTap, noteTap, stroke } from '../touch'
import { button, cardsOf, drawer, openResults, prepareSearch, titles, titlesOn } from './results'

test.use({ loggedIn: true })

/**
 * Matches the start of the label, because the button also carries a count, as in "确定 (2)".
 */
const confirm = (panel: Locator) => panel.getByRole('button', { name: /^确定/ }).tap()
const offersOn = (service: Service, site: BuiltInSite) => service.world.products.search({ site })

async function changeSite(page: Page, name: string) {
  await button(page, '站点').tap()
  await drawer(page, '站点').getByText(name, { exact: true }).tap()
}

const chip = (text: string) => (panel: Locator) => panel.getByText(text, { exact: true }).tap()
const toggle = (name: string) => (panel: Locator) => panel.getByRole('switch', { name }).tap()

/**
 * One row for each site: the goods per page, a tap in the filter drawer, and the rule that the
 * remaining offers must meet. The rule may return anything: a missing release counts as no, and an
 * odd number gives 1 and counts as yes.
 */
const sites: [site: BuiltInSite, pageSize: number, choose: (panel: Locator) => Promise<void>, fits: (offer: Offer) => unknown][] = [
  ['mercari', 40, chip('煤炉shops'), ({ byShop }) => byShop],
  ['YAHOO-AUCTIONS', 50, chip('个人'), ({ byShop }) => !byShop],
  ['RAKUMA', 40, chip('接近未使用'), ({ grade }) => grade > 1],
  ['PAYPAY', 40, chip('无明显污损'), ({ grade }) => grade === 3],
  ['RAKUTEN', 40, toggle('只显示在售'), offer => !isSoldOut(offer)],
  ['SURUGA', 40, chip('预售'), ({ release }) => release],
  ['ANIMATE', 30, chip('预售商品'), ({ release }) => release],
  ['SELFSTORE', 40, chip('卖家优选'), offer => !isOfficial(offer)],
  ['ZOZOTOWN', 60, chip('女士'), ({ number }) => number % 2],
  ['BUNJANG', 20, toggle('是否包邮'), ({ number }) => number % 2],
  ['MAGI', 20, chip('二手商品'), ({ grade }) => grade > 1],
  ['AMAZON', 20, toggle('开启「只显示在售」'), offer => !isSoldOut(offer)],
]

for (const [site, pageSize, choose, fits] of sites) {
  test(`${site}: search, sort, filter, a second page, a product, and back to the same place`, async ({ page, service }) => {
    // Enough for several pages of what the keyword and the filters leave.
    const originals = offersOn(service, site)
    // Copies the originals, read before the loop, 24 times: five goods give 120 copies. The step
    // is even, so an odd number stays odd and the filters that go by it still fit.
    for (let round = 1; round <= 24; round++)
      service.world.products.offers.push(...originals.map(offer => ({ ...offer, id: `${offer.id}-${round}`, title: `${offer.title} 再入荷${round}`, number: offer.number + round * 120_000 })))
    // These two sites are tested without a lowest price, so their button must count one filter
    // instead of two.
    const hasPriceFilter = site !== 'ANIMATE' && site !== 'BUNJANG'
    // An auction is sorted by the price in its auction data, other goods by their plain price.
    const bid = ({ auction, price }: Offer) => auction?.price ?? price
    const expected = titles(offersOn(service, site)
      .filter(offer => offer.title.includes('再入荷') && fits(offer) && (!hasPriceFilter || askedFor(offer) >= 1000))
      .sort((one, other) => bid(one) - bid(other)))

    await openResults(page, site, { searchValue: '再入荷' })
    await button(page, '价格').tap()
    await button(page, '筛选').tap()
    if (hasPriceFilter)
      await drawer(page).getByLabel('自定最低价').fill('1000')
    await choose(drawer(page))
    await expect(button(page, `确定 (${hasPriceFilter ? 2 : 1})`)).toBeVisible()
    await confirm(drawer(page))
    // An exact match of the first page: a wrong order, a missing offer or one too many on the page
    // would all fail.
    await expect.poll(() => titlesOn(page)).toEqual(expected.slice(0, pageSize))

    await cardsOf(page).last().scrollIntoViewIfNeeded()
    await expect.poll(() => titlesOn(page)).toEqual(expected.slice(0, 2 * pageSize))

    // Counting starts at zero, so this is the first card of the second page, such as the 41st
    // where a page holds 40. Coming back to it requires both pages to be kept.
    const card = cardsOf(page).nth(pageSize)
    // One scroll may not be enough while the list is still settling, so it is repeated until nine
    // tenths of the card can be seen.
    await expect(async () => {
      await card.evaluate(card => card.scrollIntoView({ block: 'center' }))
      await expect(card).toBeInViewport({ ratio: 0.9, timeout: 1000 })
    }).toPass()
    // Notes the card's place right before the tap; after the way back it may differ by less than
    // 2.
    await noteTap(card)
    await card.locator('.name').tap()
    await expect(page).toHaveURL(/goods_details/)
    // The address changes first, so the product's page itself is awaited before going back.
    await expect(page.locator('uni-page[data-page*="goods_details"]')).toBeVisible()
    await page.goBack()
    await expect.poll(() => movedSinceTap(card)).toBeLessThan(2)
    await expect(card).toHaveAccessibleName(expected[pageSize])
  })
}

test('a list that still moved when a product opened keeps its place', async ({ page }) => {
  await openResults(page, 'mercari')
  const card = cardsOf(page).nth(20)
  await expect(cardsOf(page)).toHaveCount(40)
  await card.evaluate((card) => {
    // Each message scrolls the list and posts the next one, so it keeps moving between "end" and
    // "center" without a pause. It stops by itself once the card has left the document.
    const { port1, port2 } = new MessageChannel()
    let turn = 0
    port1.onmessage = () => {
      card.scrollIntoView({ block: turn++ % 2 ? 'center' : 'end' })
      if (card.isConnected)
        port2.postMessage('')
    }
    port2.postMessage('')
  })
  // An ordinary tap waits for its target to hold still, which this card doesn't do, so the click
  // event is sent directly.
  await card.locator('.name').dispatchEvent('click')
  await expect(page.locator('uni-page[data-page*="goods_details"]')).toBeVisible()
  await page.goBack()
  await expect(card).toBeInViewport()
})

test('categories, brands and colours are picked, reviewed and taken out again', async ({ page, service }) => {
  const offers = offersOn(service, 'mercari')
  const [offer] = offers
  const { departmentName: [, department], shelf: { name: [, shelf] } } = placeOf(offer.kind)
  await openResults(page, 'mercari')
  await button(page, '筛选').tap()

  await button(drawer(page), '品类').tap()
  // Looks at the selection while it is still empty, to see its own message, before anything is
  // picked.
  await button(drawer(page, '品类'), '已选').tap()
  await expect(page.getByText('暂无已选项')).toBeVisible()
  await button(drawer(page, '品类'), department).tap()
  await button(drawer(page, department), shelf).tap()
  await button(drawer(page, department), '返回').tap()
  await button(drawer(page, '品类'), '已选').tap()
  // Taken out and put back there, it still knows its parent.
  await button(drawer(page, '品类'), shelf).tap()
  await expect(page.getByText('已选0个品类')).toBeVisible()
  await button(drawer(page, '品类'), shelf).tap()
  await button(drawer(page, '品类'), '完成').tap()
  await confirm(drawer(page, '品类'))
  await expect(drawer(page).getByText(`${department}-${shelf}`)).toBeVisible()

  // Fails the brand data once, so the reload button shown in its place succeeds.
  service.faults.add({ path: 'products/mercari/baseInfo', code: 500, message: '品牌暂不可用', times: 1 })
  await button(drawer(page), '品牌').tap()
  const brands = drawer(page, '品牌')
  await button(brands, '重新加载').tap()
  // The heading has the form of one character and a count, such as "H (12)", and tells which
  // letter the list stands at.
  const letter = brands.getByText(/^. \(\d+\)$/)
  await expect(letter).toContainText('H')
  await button(brands, '点击继续浏览').tap()
  await expect(letter).toContainText('K')
  // Measures the buttons of A and N in the index, so the finger starts in the middle of A and
  // travels the distance between the two. With A at 100 and N at 412 that is a stroke of 312
  // downwards.
  const [from, to] = await Promise.all(['A', 'N'].map(async name => (await button(brands, name).boundingBox())!))
  await stroke(page, { x: from.x + from.width / 2, y: from.y + from.height / 2 }, 0, to.y - from.y)
  await expect(letter).toContainText('N')
  // This stroke runs over the list and not the index: pulling it down by 300 brings back the
  // letter before.
  await stroke(page, { x: 200, y: 250 }, 0, 300)
  await expect(letter).toContainText('M')
  await brands.getByLabel('请输入关键词搜索').fill(offer.brand)
  await brands.getByLabel('请输入关键词搜索').press('Enter')
  // The index of letters goes away while the brands are narrowed by a word.
  await expect(button(brands, '#')).toBeHidden()
  await brands.getByText(offer.brand, { exact: true }).tap()
  await confirm(brands)

  await button(drawer(page), '颜色').tap()
  await button(drawer(page, '颜色'), colourOf(offer).name).tap()
  await confirm(drawer(page, '颜色'))
  await confirm(drawer(page))
  // Kind and brand narrow the offers here, and the colour comes on top in the check below.
  const alike = offers.filter(({ kind, brand }) => kind === offer.kind && brand === offer.brand)
  await expect.poll(() => titlesOn(page)).toEqual(titles(alike.filter(other => colourOf(other) === colourOf(offer))))

  // The colours were kept.
  service.faults.add({ path: 'products/mercari/baseInfo', drop: true })
  // The data call now fails altogether, so the colours can be listed just from what was loaded
  // earlier.
  await button(page, '筛选').tap()
  await button(drawer(page), '颜色').tap()
  // Choosing all and then none leaves no colour, so the filter on colour falls away.
  await button(drawer(page, '颜色'), '全部').tap()
  await button(drawer(page, '颜色'), '取消全选').tap()
  await confirm(drawer(page, '颜色'))
  // The last of the remaining choices is the brand; with it gone the results go by category alone.
  await drawer(page).getByRole('button', { name: '删除', exact: true }).last().tap()
  await confirm(drawer(page))
  await expect.poll(() => titlesOn(page)).toEqual(titles(offers.filter(({ kind }) => kind === offer.kind)))
})

test('a shop is searched for; only confirming a sound price range changes the results', async ({ page, service }) => {
  const offers = offersOn(service, 'SURUGA')
  const { seller } = offers[0]
  await openResults(page, 'SURUGA')
  await button(page, '筛选').tap()
  await button(drawer(page), '店铺').tap()
  await drawer(page, '店铺').getByLabel('请输入店铺名称').fill(seller.name)
  await drawer(page, '店铺').getByLabel('请输入店铺名称').press('Enter')
  await expect(drawer(page, '店铺').getByRole('radio')).toHaveCount(1)
  await button(drawer(page, '店铺'), seller.name).tap()
  await confirm(drawer(page, '店铺'))
  await confirm(drawer(page))
  // Sellers are compared as objects, which works because the offers of one shop share the same
  // one.
  const count = offers.filter(offer => offer.seller === seller).length
  await expect(cardsOf(page)).toHaveCount(count)

  await button(page, '筛选').tap()
  // The reset and the prices are a draft until they are confirmed. 5000 to 300 is refused, and
  // after going back the shop must still be chosen and the number of results unchanged.
  await button(drawer(page), '重置').tap()
  await drawer(page).getByLabel('自定最低价').fill('5000')
  await drawer(page).getByLabel('自定最高价').fill('300')
  await drawer(page).getByLabel('自定最高价').blur()
  await confirm(drawer(page))
  await expect(page.getByText('最低价不能大于最高价')).toBeVisible()
  await button(drawer(page), '返回').tap()
  await button(page, '筛选').tap()
  await expect(drawer(page).getByText(seller.name)).toBeVisible()
  await expect(cardsOf(page)).toHaveCount(count)
})

test('each site keeps its own choices, "on sale" goes along, and a late answer never shows', async ({ page, service }) => {
  const onSale = (site: BuiltInSite) => offersOn(service, site).filter(offer => !isSoldOut(offer))
  await openResults(page, 'mercari', { goodsListLayout: 'quad' })
  await button(page, '筛选').tap()
  await toggle('只显示在售')(drawer(page))
  await chip('煤炉shops')(drawer(page))
  await confirm(drawer(page))

  let answer = () => {}
  const held = new Promise<void>(resolve => answer = resolve)
  // Holds the answers of the site that is about to be left, then hands them on to whatever other
  // handler there is.
  await page.route('**/products/suruga/search*', route => held.then(() => route.fallback()))
  await changeSite(page, '骏河屋')
  await expect(button(page, '双列')).toBeVisible()
  await changeSite(page, 'DIzivavAdiru Fleamarket')
  await expect(cardsOf(page)).toHaveCount(40)
  // Waits for the held answer to arrive in full before reading the titles; read sooner, they would
  // prove nothing about a late answer.
  const late = page.waitForResponse('**/products/suruga/search*')
  answer()
  await (await late).finished()
  await expect(button(page, '四列')).toBeVisible()
  expect(await titlesOn(page)).toEqual(titles(onSale('PAYPAY')).slice(0, 40))

  await changeSite(page, '煤炉mercari')
  // Back at the first site both choices apply: goods on sale, carried along everywhere, and its
  // own choice of shops.
  const ofShops = onSale('mercari').filter(({ byShop }) => byShop)
  await expect.poll(() => titlesOn(page)).toEqual(titles(ofShops))
  await button(page, '四列').tap()
  await page.getByRole('menuitemradio', { name: '瀑布流' }).tap()
  await expect(page.locator('.goods-item.waterfall')).toHaveCount(ofShops.length)
})

// The same question is asked about both words; the first then leads to a search at the site, the
// second, with a detail answer of code 200, to a product.
for (const [word, asked] of [['camera35', /suruga\/search/], ['ZHO123456', /v2\/products\/detail.*originSite=SURUGA/]] as const) {
  test(`who chooses a site for "${word}", and looks at another app meanwhile, is led on at that site`, async ({ page, service }) => {
    if (word === 'ZHO123456')
      service.faults.add({ path: 'products/suruga/detail', code: 200 })
    let answer = () => {}
    const held = new Promise<void>(resolve => answer = resolve)
    await page.route('**/products/suruga/detail*', route => held.then(() => route.fallback()))
    await openResults(page, 'mercari', { searchValue: word })
    await Promise.all([page.waitForRequest(/suruga\/detail/), changeSite(page, '骏河屋')])
    // Registered while the question is still held, so the request that follows the answer can't
    // slip by.
    const next = page.waitForRequest(asked)
    await setInFront(page, false)
    await setInFront(page, true)
    answer()
    await next
  })
}

test('a search is reported once, and the tools lead up and to the cart', async ({ page }) => {
  await openResults(page, 'mercari')
  await expect(cardsOf(page)).toHaveCount(40)
  // Both taps come before the recorder below is installed, so what they report is not collected.
  await button(page, '价格').tap()
  await button(page, '价格').tap()
  await expect(cardsOf(page)).toHaveCount(40)
  // Replaces uni.report with a function that collects result views in the newest order. The handle
  // refers to the live array in the page, so views added after this call are seen when it is read
  // at the end.
  const views = await page.evaluateHandle(() => {
    const views: unknown[] = []
    Object.assign(uni, { report: (event: string, params: Record<string, string>) => event === 'search_result_view' && params.排序方式 === '最新' && views.push(params) })
    return views
  })
  await button(page, '最新').tap()
  // The new order's first page takes the list back to its top when it comes.
  await expect(async () => {
    await cardsOf(page).last().scrollIntoViewIfNeeded()
    // The first 40 and the rest, 48 in all. If the new order resets the list in between, the whole
    // block starts over.
    await expect(cardsOf(page)).toHaveCount(48, { timeout: 2000 })
    await button(page, '回到顶部').tap({ timeout: 3000 })
  }).toPass()
  await expect(cardsOf(page).first()).toBeInViewport()
  await expect(button(page, '回到顶部')).toBeHidden()
  // An array must match in length too, so a second report of the same search would fail.
  expect(await views.jsonValue()).toMatchObject([{ 当前搜索的站点: '煤炉', 筛选条件: '{}', 列表排版方式: '双列' }])
  await button(page, '购物车').tap()
  await expect(page).toHaveURL(/secondaryCart/)
})

test('on Animate a lost connection is a failure, and only a refusal is "nothing found"', async ({ page, service }) => {
  // A dropped call gets no answer and must offer a reload; the code 500 below is an answer, and
  // ends as an empty list.
  service.faults.add({ path: 'animate/searchItems', drop: true })
  await openResults(page, 'ANIMATE')
  await expect(button(page, '重新加载')).toBeVisible()
  service.faults.clear()
  service.faults.add({ path: 'animate/searchItems', code: 500 })
  await button(page, '重新加载').tap()
  await expect(page.getByText('暂无数据')).toBeVisible()
})

test('a blocked word can be appealed against, and so can the end of searching that it leads to', async ({ page, service }) => {
  await openResults(page, 'mercari', { searchValue: '枪支模型' })
  await button(page, '申请解除限制').tap()
  const sheet = drawer(page, '申请解除限制')
  await button(sheet, '提交').tap()
  await expect(page.getByText('请填写当前搜索词或者反馈意见')).toBeVisible()
  await sheet.getByLabel('备注').fill('是玩具')
  // The three characters typed above, out of 100 allowed.
  await expect(sheet.getByText('3/100')).toBeVisible()
  const appeal = page.waitForRequest('**/appeal/userKeywordAppeal')
  await button(sheet, '提交').tap()
  expect((await appeal).postDataJSON()).toEqual({ keyword: '枪支模型', appealReason: '是玩具' })
  await expect(sheet).toBeHidden()

  // Each change of order searches for the blocked word again. Waiting for the button first makes
  // sure that the previous search has been answered, so that all four count before the appeal
  // against the end of searching is offered.
  for (const order of ['人气', '最新', '价格', '推荐']) {
    await expect(button(page, '申请解除限制')).toBeVisible()
    await button(page, order).tap()
  }
  await button(page, '提交申诉').tap()
  await page.getByLabel('请输入申述内容').fill('误操作')
  await expect(page.getByText('3/100')).toBeVisible()
  // Fails one appeal, after which the sheet closes all the same.
  service.faults.add({ path: 'appeal/userSearchAppeal', code: 500, times: 1 })
  await button(page, '提交申述').tap()
  await expect(page.getByLabel('请输入申述内容')).toBeHidden()
  // What was written outlasts the failure, and another search.
  await button(page, '人气').tap()
  await button(page, '提交申诉').tap()
  // Nothing is typed this time: the text kept from the failed attempt has to be sent.
  const second = page.waitForRequest('**/appeal/userSearchAppeal')
  await button(page, '提交申述').tap()
  expect((await second).postDataJSON()).toEqual({ appealReason: '误操作' })
})

test('the translation of the keyword is told, and takes feedback', async ({ page }) => {
  await openResults(page, 'mercari', { searchValue: '手办' })
  // The camera comes with the settings, and takes the switch's place.
  await expect(button(page, '拍照识图')).toBeVisible()
  await page.getByRole('switch', { name: '自动翻译' }).tap()
  await expect(page.getByText('【手办】已翻译成【フィギュア】')).toBeVisible()
  await button(page, '点击反馈').tap()
  const feedback = page.waitForRequest('**/report/translate/feedback')
  await button(page, '确认').tap()
  // The feedback carries both the word as typed and its translation, as told in the line above the
  // results.
  expect((await feedback).postDataJSON()).toEqual({ originStr: '手办', transStr: 'フィギュア' })
  await expect(page.getByText('反馈提交成功')).toBeVisible()
})

test('the second address leads to the results, and those to the results of all sites', async ({ page }) => {
  await prepareSearch(page, 'mercari', { searchValue: '手办' })
  // The stored search names one site, but ALL in the address wins and leads on to the list of all
  // sites, with gsChain passed along.
  await page.goto('/#/subPackages/search/result/index?siteValue=ALL&gsChain=home_site')
  await expect(page).toHaveURL(/goods_allSearchList\?gsChain=home_site/)
})
