/*
 * Drives the cart by touch and compares what the screen shows with the lines and pre-orders in the
 * service's world. The lines that a test holds are live: reading `item.count` tells what has
 * reached the service, and setting a stock or price changes the world without telling the page.
 * What should be there from the start is therefore set before the page is opened, and what the
 * page has to discover afterwards. Faults and held requests supply slow, refused and lost answers,
 * and checkouts end in a pre-order that is looked up by the number in the address.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { goodsAddress } from '../goods'
import { stroke } from '../touch'
import { boxOf, button, callsOf, cartAddress, emptyCart, expectTotal, expectYen, rowOf, selectAll, swipe } from './cart'

test.use({ loggedIn: true })

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name })

/**
 * Waits for the payment methods as well as the address, so the checkout has been drawn before a
 * test goes on or back. The pre-order is looked up under the first user of the world.
 */
async function preOrderAt(page: Page, { world }: Service) {
  await expect(page).toHaveURL(/order_confirm/)
  await expect(page.getByRole('radiogroup', { name: '支付方式' })).toBeVisible()
  return world.preOrders.get(world.users.list[0], page.url().match(/preOrderNo=(\w+)/)![1])
}

async function filterBySite(page: Page, site: string) {
  // Searching by the collapsed state finds the button whatever its label says, which matters when
  // a site has been chosen before.
  await page.locator('.filters').getByRole('button', { expanded: false }).tap()
  await dialog(page, '站点').getByRole('button', { name: site }).tap()
}

test('goods are ticked, changed, deleted, filtered and checked out, at the totals of the service', async ({ page, service }) => {
  const { put, items } = emptyCart(service)
  // The line to be changed needs exactly one option and a second variant, since the variant is
  // later chosen by a single value.
  const [other, spare, item] = [put('SURUGA'), put('RAKUTEN'), put('RAKUTEN', ({ options, variants }) => options.length === 1 && variants.length > 1)]
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await expectTotal(page, item)

  await button(rowOf(page, item), '×1').tap()
  await button(page, '增加数量').tap()
  // The screen may be ahead of the service, so the count is polled instead of read once.
  await expect.poll(() => item.count).toBe(2)
  await expectTotal(page, item)

  const [value] = item.source.offer.variants[1].values
  await button(rowOf(page, item), /^规格/).tap()
  await button(dialog(page, '规格'), value).tap()
  await button(dialog(page, '规格'), '确定').tap()
  await expect(rowOf(page, item)).toContainText(value)
  // The count was 2 before; choosing another variant sets it back to 1.
  expect(item).toMatchObject({ sku: value, count: 1 })
  await expectTotal(page, item)

  await button(rowOf(page, item), '可选服务').tap()
  await button(page, '高级版').tap()
  // This first attempt is held up by the unanswered question about unpacking. The same button goes
  // through below, once that is answered.
  await button(page, /^500日元/).tap()
  await expect(page.getByText('请选择是否拆除包装')).toBeVisible()
  await page.getByRole('radio', { name: '不拆包装' }).tap()
  await button(page, /^备注/).tap()
  await page.getByLabel('请描述拍照要求').fill('背面')
  await button(dialog(page, '备注'), '确定').tap()
  await button(page, /^500日元/).tap()
  await expect(rowOf(page, item)).toContainText('高级版')
  expect(item.photo).toEqual({ photoSamplesServiceType: 1, isUnpack: false, mark: '背面' })
  await boxOf(page, spare).tap()
  await expectTotal(page, item, spare)

  await swipe(page, rowOf(page, spare))
  await button(page, '删除').tap()
  await expect(rowOf(page, spare)).toBeHidden()
  // The service lists the newest line first: `item` was put in last, `other` first.
  expect(items()).toEqual([item, other])
  await expectTotal(page, item)

  await filterBySite(page, '骏河屋')
  await expect(rowOf(page, item)).toBeHidden()
  await expect(page.getByText('骏河屋(1)')).toBeVisible()
  // A ticked line stays in the total while the filter hides it, and the checkout below still takes
  // it, and it alone.
  await expectTotal(page, item)

  await button(page, '立即下单').tap()
  const preOrder = await preOrderAt(page, service)
  expect(preOrder.lines).toEqual([item])
  expect(page.url()).toContain('orderCartType=1&gsChain=cart_base')
})

test('quick taps with slow, refused and lost answers leave screen and service agreeing', async ({ page, service }) => {
  const item = emptyCart(service).put('RAKUTEN')
  // The first calculation of the total fails, so the right total can appear only if the page asks
  // again.
  await page.route(/calCartDetail/, route => route.abort(), { times: 1 })
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await expectTotal(page, item)
  await button(page, '×1').tap()
  const shown = page.getByLabel('数量', { exact: true })

  async function agreeOn(count: number) {
    await expect.poll(() => item.count).toBe(count)
    await expectTotal(page, item)
    await expect(shown).toHaveValue(String(count))
  }

  // The delay keeps the first change under way while the other taps follow. From 1, three up and
  // one down must end at 3.
  service.faults.add({ path: 'cart/num', delay: 1000, times: 1 })
  for (const step of ['增加数量', '增加数量', '增加数量', '减少数量'])
    await button(page, step).tap()
  await agreeOn(3)

  // The refused step would have made 4; both sides have to come back to 3.
  service.faults.add({ path: 'cart/num', code: 500, times: 1 })
  await button(page, '增加数量').tap()
  await expect(page.getByText('没有更多了哦')).toBeVisible()
  await agreeOn(3)

  // Here the service does carry out the change and just the answer is lost. The page must settle
  // on 2 without reporting a failure, so it can't simply take back the step.
  service.faults.add({ path: 'cart/num', loseAnswer: true })
  await button(page, '减少数量').tap()
  await agreeOn(2)
  await expect(page.getByText('请求失败')).toBeHidden()
})

test('a quantity on its way reaches the total, also when the list shows another site by then', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [item, other] = [put('RAKUTEN'), put('SURUGA')]
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  service.faults.add({ path: 'cart/num', delay: 1500, times: 1 })
  await button(rowOf(page, item), '×1').tap()
  await button(page, '增加数量').tap()
  await filterBySite(page, '骏河屋')
  await expect(rowOf(page, other)).toBeVisible()
  // Proves that the change is still on its way when the other list is already shown; without this
  // the test could pass without meeting the case.
  expect(item.count).toBe(1)
  await expect.poll(() => item.count).toBe(2)
  await expectTotal(page, item)
})

test('of what there are only two left, two can be ordered', async ({ page, service }) => {
  const item = emptyCart(service).put('RAKUTEN')
  // The line begins above its stock, 4 against 2, before the page loads. The last check shows that
  // the service has the lowered count too, not just the screen.
  item.count = 4
  item.source.variant.stock = 2
  await page.goto(cartAddress)
  await expect(rowOf(page, item)).toContainText('该商品库存不足')
  await button(page, '×4').tap()
  await expect(page.getByText('该商品当前最大可购买数量为2')).toBeVisible()
  await boxOf(page, item).tap()
  await expectTotal(page, item)
  expect(item.count).toBe(2)
})

test('what has changed is shown before the checkout, and what is sold out stays behind', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [sold, dearer] = [put('RAKUTEN'), put('RAKUTEN')]
  await page.goto(cartAddress)
  await selectAll(page).tap()
  // Both changes come after the list was loaded and ticked, so the page learns of them at the
  // checkout.
  sold.source.variant.stock = 0
  dearer.source.offer.price += 200
  await button(page, '立即下单').tap()
  const notice = dialog(page, '以下商品信息发生变更')
  await expect(notice).toContainText('其中1件商品因状态变更已自动移出本次结算')
  await expect(rowOf(notice, sold)).toContainText('已售罄')
  await expect(rowOf(notice, dearer)).toContainText('涨价200日元')
  await button(notice, '我已确认，继续下单').tap()
  // The line was put in at 1,000 yen and its offer rose by 200. The sold-out line is missing from
  // the pre-order though it was ticked.
  expect((await preOrderAt(page, service)).lines).toMatchObject([{ cartId: dearer.cartId, price: 1200 }])
  await expect.poll(() => service.world.consents.map(({ sceneCode }) => sceneCode)).toContain('CART_CHANGE_CONFIRM')
})

test('the way back from the checkout asks nothing, unless an order was created', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [item, other] = [put('SURUGA'), put('RAKUTEN')]
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '立即下单').tap()
  await preOrderAt(page, service)
  // Calls are collected from here on, so the loading of the first visit doesn't count.
  const calls = callsOf(page)
  await page.goBack()
  await expectTotal(page, item)
  expect(calls.join()).not.toContain('cart/list')
  await filterBySite(page, '乐天市场')
  await button(page, '立即下单').tap()
  // The order is placed directly in the world, past the page, which therefore hasn't noticed
  // anything.
  service.world.orders.place(await preOrderAt(page, service))

  // Raises the counter in the app's Pinia state by hand, reached through the property that Vue
  // leaves on its root element. It tells the cart that its lines have changed, so that going back
  // loads them again and drops the ticks.
  await page.evaluate(() => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    client.config.globalProperties.$pinia.state.value.cartSelection.changes++
  })
  await page.goBack()
  await expect(rowOf(page, other)).toBeVisible()
  await expectYen(page, 0)
})

test('what a second cart changes is in the first one too, also on the way back from the checkout', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [item, unwanted] = [put('SURUGA'), put('RAKUTEN')]
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '立即下单').tap()
  await preOrderAt(page, service)
  await page.goto(goodsAddress(item.source.offer))
  await page.locator('.action-bar').getByText('购物车', { exact: true }).tap()
  await swipe(page, rowOf(page, unwanted))
  await button(page, '删除').tap()
  await expect(rowOf(page, unwanted)).toHaveCount(0)
  // Going back passes the goods page and the checkout before the first cart. Waiting for each
  // address keeps one step from overtaking another.
  for (const address of [/goods_details/, /order_confirm/, /order_addcart/]) {
    await page.goBack()
    await expect(page).toHaveURL(address)
  }
  await expect(rowOf(page, item)).toBeVisible()
  await expect(rowOf(page, unwanted)).toHaveCount(0)
})

test('a quantity can be typed while the keyboard moves the list, and is taken when a finger does', async ({ page, service }) => {
  const { put } = emptyCart(service)
  // Ten lines make the list long enough to move. The one put in first stands at its end, as the
  // newest come first.
  const [item] = Array.from({ length: 10 }, () => put('RAKUTEN'))
  await page.goto(cartAddress)
  await button(rowOf(page, item), '×1').tap()
  const field = rowOf(page, item).getByRole('spinbutton')
  await field.fill('3')
  // The observer is set up before the scrolling, or the change it waits for could be missed. Its
  // promise holds the test until the page has reacted to the movement.
  await field.evaluate(field => new Promise((done) => {
    // The buttons over the list step aside once it has moved; at its end that takes up to 40 pixels.
    new MutationObserver(done).observe(document.querySelector('.floating')!, { attributes: true })
    field.closest('.uni-scroll-view')!.scrollBy(0, -60)
  }))
  await expect(field).toBeFocused()
  // Unlike the scrolling by script above, this is a finger on the list: it ends the typing and
  // hands the 3 to the service.
  await stroke(page, { x: 200, y: 400 }, 0, 60)
  await expect(button(rowOf(page, item), '×3')).toBeVisible()
  await expect.poll(() => item.count).toBe(3)
})

test('who comes anew finds the list that was asked for, with what has been put in meanwhile', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const item = put('SURUGA')
  const list = (name: string) => page.getByRole('tab', { name, exact: true })
  const goHome = async () => {
    await button(page, '更多').tap()
    await page.locator('.more-menu').getByText('首页').tap()
  }
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '立即下单').tap()
  await preOrderAt(page, service)
  await page.goto(goodsAddress(item.source.offer))
  // Put in after the cart was first loaded, so a list that was merely kept would lack it.
  const added = put('RAKUTEN')
  await goHome()
  await page.locator('.tabbar:visible').getByText('购物车').tap()
  await expect(rowOf(page, added)).toBeVisible()
  await expectTotal(page, item)

  await rowOf(page, item).getByText(item.title).tap()
  await goHome()
  await expect(page.locator('.tabbar:visible')).toBeVisible()
  await page.goto('/#/subPackages/pages/purchasingAgent/index')
  await button(page, '购物车').tap()
  await expect(list('帮你买')).toHaveAttribute('aria-selected', 'true')
  await list('自己淘').tap()
  await rowOf(page, item).getByText(item.title).tap()
  await expect(page).toHaveURL(/goods_details/)
  await page.goBack()
  // The cart was opened on the other list, but coming back must keep the one chosen since, not the
  // one first asked for.
  await expect(list('自己淘')).toHaveAttribute('aria-selected', 'true')
})

test('a site that is chosen while the list of another is under way gets its own', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [first, second] = [put('RAKUTEN'), put('SURUGA')]
  await page.goto(cartAddress)
  await expect(rowOf(page, first)).toBeVisible()
  let release = () => {}
  await page.route(/cart\/list.*RAKUTEN/, async (route) => {
    // `release` does nothing until the request arrives and then becomes the resolver of this
    // promise. Calling it after the second choice makes the answer for the first site the late
    // one, which must not replace the newer list.
    await new Promise<void>(done => release = done)
    await route.continue()
  })
  await filterBySite(page, '乐天市场')
  await filterBySite(page, '骏河屋')
  release()
  await expect(rowOf(page, second)).toBeVisible()
  await expect(rowOf(page, first)).toBeHidden()
})

test('a coupon within reach is offered with the goods that would reach it', async ({ page, service }) => {
  const { put } = emptyCart(service)
  const [helper, item] = [put('RAKUTEN'), put('RAKUTEN'), put('SURUGA')]
  // Line and offer get the same price, so the checkout sees no change to warn of. With the other
  // line at 1,000 yen, 2,000 are missing to 3,000; adding this one makes 3,500.
  helper.price = helper.source.offer.price = 2500
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await expect(page.getByRole('note')).toContainText('再买2,000日元，可享满3,000减500')
  // The helper is now hidden in the list behind, yet the dialog must still offer it.
  await filterBySite(page, '骏河屋')
  await button(page, '凑单').tap()
  const offer = dialog(page, '购物车凑单')
  await expect(offer).toContainText('差2,000日元')
  await boxOf(offer, helper).tap()
  await expect(offer).toContainText('已达成')

  await button(page, '明细').tap()
  await expect(dialog(page, '金额明细')).toContainText(/商品总价\s*3,500日元\s*日本国内运费\s*550日元/)
  await button(page, '立即下单').tap()
  await expect(page).toHaveURL(/gsChain=cart_add_more$/)
})

test('invalid lines are cleared, others deleted in manage mode, and a failed load can be tried again', async ({ page, service }) => {
  const { put, items } = emptyCart(service)
  const [gone, unwanted, kept] = [put('RAKUTEN'), put('SURUGA'), put('mercari')]
  gone.source.offer.refused = 'gone'
  service.faults.add({ path: 'cart/list/v2', code: 500, times: 1 })
  await page.goto(cartAddress)
  await button(page, '重新加载').tap()
  await button(page, '失效').tap()
  await expect(rowOf(page, gone)).toContainText('已下架')
  await button(page, '一键删除').tap()
  await button(page, '确认').tap()
  await button(page, '取消筛选').tap()

  await boxOf(page, kept).tap()
  await button(page, '管理').tap()
  // Manage mode has ticks of its own. The one set before is put aside, and counts again in the
  // total after leaving the mode.
  await expect(boxOf(page, kept)).not.toBeChecked()
  await boxOf(page, unwanted).tap()
  // The line is deleted although the answer gets lost, and the page has to report success all the
  // same.
  service.faults.add({ path: 'cart/delete', loseAnswer: true, times: 1 })
  await button(page, '删除').tap()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(rowOf(page, unwanted)).toBeHidden()
  await button(page, '取消').tap()
  expect(items()).toEqual([kept])
  await expectTotal(page, kept)
})

test('outside the mainland a photo service stays with its line through reloads, in a second cart and in the notice of changes', async ({ page, service }) => {
  const { user, put } = emptyCart(service)
  user.info.areaCode = 'HK'
  const item = put('RAKUTEN')
  // An init script runs before the page's own scripts at every load, so the stored user agrees
  // with the service after reloads too.
  await page.addInitScript(info => localStorage.setItem('USER_INFO', info), JSON.stringify(user.info))
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '可选服务').tap()
  await page.getByRole('radio', { name: /豪华版/ }).tap()
  await button(page, '确定').tap()
  await expectYen(page, 2550)

  await rowOf(page, item).getByText(item.title).tap()
  await expect(page).toHaveURL(/goods_details.*gsChain=cart_detail/)
  await page.locator('.action-bar').getByText('购物车', { exact: true }).tap()
  await expect(rowOf(page, item)).toContainText('豪华版')
  await button(page, '×1').tap()
  await button(page, '增加数量').tap()
  // One more piece adds its 1,000 yen and nothing else: the remaining 1,550 of the total stay as
  // they were.
  await expectYen(page, 3550)
  await page.goBack()
  await expect(page).toHaveURL(/goods_details/)
  await page.goBack()

  await expect(button(page, '×2')).toBeVisible()
  // The higher price is there to bring up the notice, whose copy of the line must keep the photo
  // service when unticked and ticked again.
  item.source.offer.price += 200
  await button(page, '立即下单').tap()
  const box = boxOf(dialog(page, '以下商品信息发生变更'), item)
  await box.tap()
  await expect(box).not.toBeChecked()
  // The box takes a double tap for one.
  await expect(async () => {
    await box.tap()
    await expect(box).toBeChecked({ timeout: 100 })
  }).toPass()
  await button(page, '我已确认，继续下单').tap()
  expect((await preOrderAt(page, service)).lines[0].photo).toMatchObject({ photoSamplesServiceType: 4, isUnpack: false })
})

test('the help-buy list orders lines of one site', async ({ page, service }) => {
  const entries = service.world.users.list[0].agentList!
  // The second entry is skipped; the third is from another site than the first, which is why
  // ticking both is refused.
  const [first, , foreign] = entries.map(({ productName }) => ({ title: productName }))
  await page.goto(cartAddress)
  await page.getByRole('tab', { name: '帮你买' }).tap()
  await boxOf(page, first).tap()
  await boxOf(page, foreign).tap()
  await expect(page.getByText('不同站点不能合并下单')).toBeVisible()
  await button(rowOf(page, first), '增加数量').tap()
  await expectYen(page, entries[0].price * 2 + 700)

  await swipe(page, rowOf(page, foreign))
  await button(page, '删除').tap()
  await expect(page.getByText('购物数量(2)')).toBeVisible()
  // The third piece is still on its way when the order is submitted. The fee must nevertheless be
  // for three, plus the same 700 as with two.
  service.faults.add({ path: 'purchase/agent/list/addAndSubtract', delay: 1000, times: 1 })
  await button(rowOf(page, first), '增加数量').tap()
  await button(page, '立即提交').tap()
  expect(service.world.preOrders.price(await preOrderAt(page, service)).payFee).toBe(entries[0].price * 3 + 700)
  expect(page.url()).toContain('orderCartType=2')
})

test('the web page loads web addresses only', async ({ page, service }) => {
  const open = async (address: string) => {
    // Addresses that differ only after the `#` don't load the document anew, so a blank page in
    // between gives a fresh start.
    await page.goto('about:blank')
    await page.goto(`/#/pages/users/web_page/index?title=客服&scene=${encodeURIComponent('a&b')}&webUel=${encodeURIComponent(address)}`)
    await expect(page.locator('uni-page-head')).toContainText('客服')
  }
  await open(`${service.address}/pictures/people/1.svg?chat=1`)
  // The `&` within the scene must stay encoded, or it would split into a second parameter. As the
  // address already has a query, the scene is joined with `&`.
  await expect(page.locator('iframe')).toHaveAttribute('src', /chat=1&scene=a%26b$/)
  await open('javascript:alert(1)')
  await expect(page.locator('iframe')).toHaveCount(0)
})
