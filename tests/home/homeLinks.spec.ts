/*
 * Opens the home page through links with an action, an invitation, a product or an order in their
 * query, and checks where the client ends up and what it keeps in the browser's storage. The first
 * group runs once as a guest and once as a user, because the same link can lead to a sign-in
 * instead of its target. The order links bring their own login, so those tests compare storage,
 * uploads and console output with the tokens involved.
 */
import type { Page, Response } from '@playwright/test'
import { expect, test } from '../brisoma'

/**
 * The query belongs to the route behind the hash. Encoding keeps a value such as a product address
 * with its own ? and & in one piece.
 */
const follow = (page: Page, query: Record<string, string>) => page.goto(`/#/pages/index/index?${new URLSearchParams(query)}`)
const stored = (page: Page, key: string) => page.evaluate(key => localStorage.getItem(key), key)

for (const loggedIn of [false, true]) {
  test.describe(loggedIn ? 'a user' : 'a guest', () => {
    test.use({ loggedIn })

    test('opens the home page, and the service answers all that it asks, once', async ({ page }) => {
      const answers: Response[] = []
      // Listens before the page opens, so that the very first answers are counted too.
      page.on('response', answer => answer.url().includes('/api/front/') && answers.push(answer))
      await page.goto('/')
      await expect(page).toHaveTitle('Brisoma，日本好物轻松代购')
      await expect(page.locator('.bell')).toHaveText(loggedIn ? '3' : '')
      await page.waitForLoadState('networkidle')
      const told = await Promise.all(answers.map(async answer => `${(await answer.json()).code} ${answer.url()}`))
      // Leaves over what is wrong: answers whose code doesn't start with 200, and repeats. With
      // "200 a", "200 a", "500 b" the second and third remain, since the first place of "200 a"
      // lies before the second.
      expect(told.filter((answer, at) => !answer.startsWith('200') || told.indexOf(answer) < at)).toEqual([])
      expect(JSON.parse((await stored(page, 'Zorvik_vuex_setting'))!)).toMatchObject({ goodsInfoShippingTutorial: expect.stringContaining('.svg'), riskSwitch: true })
    })

    test('follows a link to the tickets', async ({ page }) => {
      await page.goto('/')
      await expect.poll(() => stored(page, 'Zorvik_vuex_setting')).toContain('"workOrderEnv":["chs"]')
      // From the open home page the link would change only the hash and start nothing anew. A
      // blank page in between makes it a real start, with the settings already stored.
      await page.goto('about:blank')
      await follow(page, { action: 'goWorkOrder' })
      await (loggedIn ? expect(page).toHaveURL(/service\/index/) : expect(page.getByText('登录以后可体验商城完整功能')).toBeVisible())
    })

    test('follows an invitation', async ({ page }) => {
      await follow(page, { action: 'invite', spread_spid: '100862' })
      await expect.poll(() => stored(page, 'spread')).toBe('100862')
      await (loggedIn ? expect(page).toHaveTitle(/日本好物/) : expect(page).toHaveURL(/newLogin/))
    })
  })
}

// The second site is one that the service doesn't know; its link opens the general page with
// mercari as the current site.
for (const [site, kind, current] of [['amazon', 'template', 'AMAZON'], ['nowhere', 'index', 'mercari']]) {
  test(`a link to a product of ${site} opens its page, also when the sites come late`, async ({ page, service }) => {
    // Matches the calls with "site" in their path in either case and delays them by five seconds,
    // so the link is followed before the sites are known.
    service.faults.add({ path: /site/i, delay: 5000 })
    // On a busy machine the sites are there before the last picture.
    await Promise.all([
      follow(page, { doAction: 'goGoodsDetails', site, id: 'https://shop.example/a?b=1&c=2', spread: '7' }),
      expect(page.getByText('请稍等')).toBeVisible(),
    ])
    await expect(page).toHaveURL(new RegExp(`goods_details/${kind}\\?id=`), { timeout: 15_000 })
    // What the page was told as it opened.
    await expect.poll(() => service.world.statistics.log.find(({ ty, d }) => ty === 'r' && String(d.p).endsWith(kind) && d.r)?.d.c, { timeout: 20_000 })
      .toBe(JSON.stringify({ id: 'https://shop.example/a?b=1&c=2', siteValue: current }))
    expect([await stored(page, 'SiteValue'), await stored(page, 'spread')]).toEqual([current, '7'])
  })
}

test('a link to an order logs its buyer in, in place of another user, and tells nobody a token', async ({ page, service }) => {
  const [buyer, other] = service.world.users.list
  // The order number is what the client must find out by itself; the rest becomes the query of the
  // link.
  const { orderNo, ...link } = buyer.outsideOrder!
  await page.addInitScript((entries) => {
    Object.entries(entries).forEach(([key, value]) => localStorage.setItem(key, value))
  }, { LOGIN_STATUS_TOKEN: other.token, UID: String(other.info.uid), USER_INFO: JSON.stringify(other.info), goodsSearchHistory: '["秘密"]' })
  const printed: string[] = []
  page.on('console', message => printed.push(message.text()))

  await follow(page, link)
  await expect(page).toHaveURL(new RegExp(`order_details/index\\?order_id=${orderNo}$`))
  // The buyer's token rightly stands under this key. It is taken out so that the search for
  // secrets covers all other entries.
  const { LOGIN_STATUS_TOKEN, ...rest } = await page.evaluate(() => ({ ...localStorage }))
  expect(LOGIN_STATUS_TOKEN).toBe(buyer.token)
  expect(JSON.parse(rest.USER_INFO).nickname).toBe('小岚')
  expect(rest.UID).toContain('100861')
  // The other user's searches must not pass to the buyer.
  expect(rest.goodsSearchHistory).toBeUndefined()

  const { uploads } = service.world.statistics
  // The uploads come late. Searching them before they mention the order page would prove nothing.
  await expect.poll(() => JSON.stringify(uploads), { timeout: 20_000 }).toContain('order_details')
  for (const secret of [link.qvnToken, buyer.token, other.token])
    expect(JSON.stringify([rest, uploads, printed])).not.toContain(secret)

  await page.goBack()
  await expect(page.getByText('请输入关键词')).toBeVisible()
  // Going back leads to the entry that the link made, which must have lost its token as well.
  expect(page.url()).not.toContain('qvnToken')
})

test('a link to an order that proves nothing logs nobody in', async ({ page, service }) => {
  const { externalProductId } = service.world.users.list[0].outsideOrder!
  // The refusal has to be in before storage is looked at, or the missing token would only mean
  // that the login was still under way.
  await Promise.all([page.waitForResponse(/AutoLogin/), follow(page, { externalProductId, qvnToken: 'guessed' })])
  await page.getByText('请输入关键词').tap()
  await expect(page).toHaveURL(/search\/index/)
  expect(await stored(page, 'LOGIN_STATUS_TOKEN')).toBeNull()
})
