/*
 * Tests the page of a seller across the sites: its goods, reviews, following, translation and
 * subscription to new goods. Most tests first call sellerWith, which hands the goods of a site out
 * anew in the sandbox's world, and then open the page under the id it returns. Failures are
 * arranged as faults of the service, usually for one call, so that the next try succeeds. Results
 * are checked on the page and, where something is stored, in the world as well.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { BuiltInSite } from '@/domain/sites/site'
import { translate } from '../../sandbox/world/translation'
import { expect, test } from '../brisoma'
import { frontButton } from '../controls'
import { offerOf } from '../goods'

test.use({ loggedIn: true })

const cards = (page: Page) => page.locator('.shop-goods')
/**
 * The id has to be encoded, since for RAKUMA it is itself an address with a colon and slashes.
 */
const address = (id: string, site: string) => `/pages/users/sellerInfo/index?id=${encodeURIComponent(id)}&originSite=${site}`

/** A seller with exactly so many goods. */
function sellerWith(service: Service, site: BuiltInSite, count: number) {
  const { seller } = offerOf(service, site)
  const offers = service.world.products.search({ site })
  // Somebody else on the same site must exist to take over the remaining goods; without a second
  // seller this line throws.
  const other = offers.find(offer => offer.seller.id !== seller.id)!.seller
  // The offers are changed in place, so the service answers with the new owners. With a count of
  // 4, places 0 to 3 go to the seller and everything from place 4 on to the other one.
  offers.forEach((offer, place) => Object.assign(offer, { seller: place < count ? seller : other }))
  // A site with fewer offers than asked for yields a shorter slice, which is why tests compare
  // with goods.length instead of the count.
  return { seller, goods: offers.slice(0, count), id: site === 'RAKUMA' ? `https://rakuma.example/shop/${seller.id}` : seller.id }
}

// The const assertion keeps the site names as literals; as plain strings they would not fit the
// type that sellerWith takes.
for (const [site, count] of [['mercari', 14], ['RAKUMA', 14], ['PAYPAY', 14], ['YAHOO-AUCTIONS', 14], ['BUNJANG', 14], ['MAGI', 14], ['AMAZON', 14], ['RAKUTEN', 47]] as const) {
  test(`a seller of ${site} shows all goods and reviews, is followed and remembered`, async ({ page, service }) => {
    const { seller, goods, id } = sellerWith(service, site, count)
    const [user] = service.world.users.list
    // Starting from an empty list lets the check after following demand exactly this one seller.
    user.followed = []
    await page.goto(`/#${address(id, site)}`)
    await expect(page.getByRole('heading', { name: seller.name })).toBeVisible()
    // More goods load as the end comes into sight, so scrolling and counting are repeated together
    // until the number is reached.
    await expect(async () => {
      await cards(page).last().scrollIntoViewIfNeeded()
      expect(await cards(page).count()).toBe(goods.length)
    }).toPass()
    await expect(cards(page).last()).toContainText(goods.at(-1)!.title)
    // The visit has to be the newest footprint, at place 0, and to keep the id in the form the
    // page was opened with, for RAKUMA the whole address.
    expect(service.world.footprints.of(user)[0]).toMatchObject({ type: '1', footprintId: id, originSite: site, name: seller.name })

    await frontButton(page, '收藏卖家').click()
    await expect(frontButton(page, '取消收藏卖家')).toBeVisible()
    expect(user.followed).toEqual([seller])

    // The button to the reviews bears one of two names, depending on the site.
    await page.getByRole('button', { name: /^(好评|评价)$/ }).click()
    await expect(page.locator('.review').first()).toBeVisible()
    // The seller is unfollowed from the reviews, and the page underneath must know of it after
    // going back, without a reload.
    await frontButton(page, '取消收藏卖家').click()
    await expect.poll(() => user.followed).toEqual([])
    await page.goBack()
    await expect(frontButton(page, '收藏卖家')).toBeVisible()
  })
}

test('reviews go on behind a page of mere ratings, and who could not be looked up can\'t be followed', async ({ page, service }) => {
  const { id } = sellerWith(service, 'AMAZON', 4)
  // The first answer keeps its number of reviews but loses their texts. With nothing to show from
  // it, the page has to ask for the next one by itself. The reviews are copied, so the world keeps
  // its texts.
  service.faults.add({ path: /getSellerComment/, change: reviews => reviews.map((review: object) => ({ ...review, message: '' })), times: 1 })
  service.faults.add({ path: /sellerUserInfo/, code: 500 })
  await page.goto(`/#/pages/users/evaluate/index?id=${id}&originSite=AMAZON`)
  await expect(page.locator('.review').first()).toBeVisible()
  await expect(frontButton(page, '开启翻译')).toBeVisible()
  // A missing button also counts as hidden, so this comes last, once the reviews and the
  // translation button prove that the page is built.
  await expect(frontButton(page, '收藏卖家')).toBeHidden()
})

test('searches, sorts and filters within a seller of Mercari', async ({ page, service }) => {
  const { goods, id } = sellerWith(service, 'mercari', 9)
  // Three fixed-price goods cost 900, 500 and 700, and the next line leaves the third without
  // stock in any variant.
  goods.slice(0, 3).forEach((offer, place) => Object.assign(offer, { title: `zebra ${place}`, price: [900, 500, 700][place], auction: undefined }))
  goods.slice(0, 3).forEach((offer, place) => offer.variants.forEach(variant => variant.stock = place === 2 ? 0 : 1))
  await page.goto(`/#${address(id, 'mercari')}`)
  await frontButton(page, '搜索').click()
  await page.getByLabel('请输入关键词').fill('zebra')
  await frontButton(page, '搜索').click()
  await expect(cards(page)).toHaveText([/zebra 0/, /zebra 1/, /zebra 2/])
  await page.getByText('价格', { exact: true }).click()
  // The first tap sorts upwards: 500, 700, 900, hence 1, 2, 0.
  await expect(cards(page)).toHaveText([/zebra 1/, /zebra 2/, /zebra 0/])
  await page.getByText('仅看在售').click()
  // The second tap turns the order round. With the sold-out zebra 2 filtered away, 900 and 500
  // remain, hence 0, 1.
  await page.getByText('价格', { exact: true }).click()
  await expect(cards(page)).toHaveText([/zebra 0/, /zebra 1/])
  await cards(page).first().click()
  await expect(page).toHaveURL(new RegExp(`goods_details/index\\?siteValue=mercari&id=${goods[0].id}&gsChain=search_seller`))
})

test('a next page or a search that fails leaves the seller in sight, and can be tried again', async ({ page, service }) => {
  const { seller, goods, id } = sellerWith(service, 'mercari', 14)
  await page.goto(`/#${address(id, 'mercari')}`)
  await expect(cards(page).first()).toBeVisible()
  // The two ways to fail have their own retry buttons: one within the list for a next page, one
  // for a search begun anew by sorting. The first needs more goods than the first page holds. The
  // steps are functions, so that they run after their fault is in place.
  for (const [begin, retry] of [
    [() => cards(page).last().scrollIntoViewIfNeeded(), page.locator('.retry')],
    [() => page.getByText('价格', { exact: true }).click(), frontButton(page, '重新加载')],
  ] as const) {
    service.faults.add({ path: /mercari\/userInfo/, code: 500, times: 1 })
    await begin()
    await expect(retry).toBeVisible()
    // The list also goes on by itself once something else has come through, and the button is gone then.
    await retry.click({ timeout: 5000 }).catch(() => {})
    await expect(page.getByRole('heading', { name: seller.name })).toBeVisible()
    await expect(async () => {
      await cards(page).last().scrollIntoViewIfNeeded()
      expect(await cards(page).count()).toBe(goods.length)
    }).toPass()
  }
})

test('the collections follow, and an unfollow that fails is taken back', async ({ page, service }) => {
  const { seller, id } = sellerWith(service, 'mercari', 4)
  service.world.users.list[0].followed = [seller]
  await page.goto('/#/pages/users/user_goods_collection/index')
  await page.getByRole('tab', { name: '卖家' }).click()
  await page.getByText(seller.name).click()
  await expect(page).toHaveURL(new RegExp(`sellerInfo/index\\?id=${id}`))

  service.faults.add({ path: 'collect/cancelSeller', code: 500, message: '请稍后再试', times: 1 })
  await frontButton(page, '取消收藏卖家').click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  // The button can be found under this name again only because the failed attempt was undone on
  // the page.
  await frontButton(page, '取消收藏卖家').click()
  await expect.poll(() => service.world.users.list[0].followed).toEqual([])
  await page.goBack()
  await expect(page.getByText(seller.name)).toHaveCount(0)
})

test('translates once, and switches back after a failure', async ({ page, service }) => {
  const { seller, id } = sellerWith(service, 'mercari', 4)
  let calls = 0
  // Failed requests count too. The first click makes one call that fails, the second one that
  // succeeds, and the last click reuses that translation, which gives 2.
  page.on('request', request => calls += Number(request.url().includes('mercari/translate')))
  service.faults.add({ path: /mercari\/translate/, code: 500, times: 1 })
  await page.goto(`/#${address(id, 'mercari')}`)
  await frontButton(page, '开启翻译').click()
  await expect(page.getByText('网络异常，请检查网络后重试')).toBeVisible()
  for (const [name, text] of [['开启翻译', translate(seller.about)], ['取消翻译', seller.about], ['开启翻译', translate(seller.about)]]) {
    await frontButton(page, name).click()
    await expect(page.getByText(text)).toBeVisible()
  }
  expect(calls).toBe(2)
})

test('subscribes to new goods, and cancels that', async ({ page, service }) => {
  const { id } = sellerWith(service, 'mercari', 4)
  const { subscriptions, users: { list: [user] } } = service.world
  await page.goto(`/#${address(id, 'mercari')}`)
  await frontButton(page, '上新订阅').click()
  await frontButton(page, '确定').click()
  await expect(frontButton(page, '已订阅')).toBeAttached()
  expect(subscriptions.find(user, id)).toBeDefined()

  // After reloading, the subscribed state can no longer come from the page's memory of the click.
  await page.reload()
  await frontButton(page, '已订阅').click()
  await page.getByText('取消上新订阅').click()
  await frontButton(page, '确定').click()
  await expect(frontButton(page, '上新订阅')).toBeVisible()
  expect(subscriptions.find(user, id)).toBeUndefined()
})

test('a shop that fails to load says so, and loads at another try', async ({ page, service }) => {
  service.faults.add({ path: /merchant\/info/, code: 500, message: '商户维护中', times: 1 })
  await page.goto(`/#${address('12', 'SELFSTORE')}`)
  await expect(page.getByText('商户维护中')).toBeVisible()
  await frontButton(page, '重新加载').click()
  await expect(page.getByRole('heading', { name: '京都和物屋' })).toBeVisible()
  await expect(cards(page).first()).toBeVisible()
})
