/*
 * Follows offers of other shops from their list into the cart, comparing the buttons on screen
 * with the cart the service holds. Stock, cart and user are set in the service's world before the
 * page opens, since the page works from them.
 */
import { expect, test } from '../brisoma'
import { button } from '../checkout/steps'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

test('another shop’s offer on Suruga-ya goes into the cart once, with its photo service, and out again', async ({ page, service }) => {
  const { carts, products, users: { list: [user] } } = service.world
  const offer = offerOf(service, 'SURUGA', ({ number, refused, price }) => number % 4 === 2 && !refused && price > 0)
  // Five of every variant are in stock, so the refusal of a second piece below cannot come from a
  // lack of goods.
  products.search({ site: 'SURUGA' }).forEach(({ variants }) => variants.forEach(variant => variant.stock = 5))
  // An empty cart to begin with lets the checks compare the whole cart, not just one entry.
  carts.remove(user, carts.of(user).map(({ cartId }) => cartId))
  await page.goto(goodsAddress(offer))
  await page.getByText('其他店铺在售').tap()
  await expect(page.getByText('预计发货时间', { exact: true })).toHaveCount(2)
  await button(page, '立即加购').tap()
  await page.getByRole('dialog').getByRole('radio', { name: '不拆包装' }).tap()
  await button(page, /确认选择/).tap()
  await expect(button(page, '购物车')).toContainText('1')
  expect(carts.of(user)).toMatchObject([{ count: 1, photo: { photoSamplesServiceType: 3, isUnpack: false } }])

  await button(page, '增加').tap()
  await expect(page.getByText('当前只能加购一件')).toBeVisible()
  await button(page, '减少').tap()
  await expect(page.getByRole('button', { name: '立即加购' })).toHaveCount(2)
  expect(carts.of(user)).toEqual([])
})

test('outside the mainland an offer is added at once, and no more than there is', async ({ page, service }) => {
  const { carts, products, users: { list: [user] } } = service.world
  user.info.areaCode = 'HK'
  const offer = offerOf(service, 'AMAZON', ({ number }) => number % 4 === 1)
  products.search({ site: 'AMAZON' }).forEach(({ variants }) => variants.forEach(variant => variant.stock = 2))
  // Runs before the page's own scripts, so they find the user with the changed area at their
  // start.
  await page.addInitScript((info) => {
    localStorage.setItem('USER_INFO', info)
    localStorage.setItem('SiteValue', 'AMAZON')
  }, JSON.stringify(user.info))
  await page.goto(`/#/subPackages/pages/amazonJP/saleAtOtherStore?productId=${offer.code}`)
  await button(page, '立即加购').tap()
  await button(page, '增加').tap()
  await expect(page.getByRole('status', { name: '数量' })).toHaveText('2')
  // One tap added the first piece and the next the second; this third one meets the stock of 2 and
  // leaves the count.
  await button(page, '增加').tap()
  await expect(page.getByText('加购数量已达到库存量')).toBeVisible()
  expect(carts.of(user)[0]).toMatchObject({ count: 2, photo: { photoSamplesServiceType: undefined } })
})
