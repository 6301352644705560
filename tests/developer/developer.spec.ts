/*
 * Exercises the developer's pages: changing the service's host, replacing the login token,
 * simulating a bad network and editing the storage. What a page claims to have done is checked
 * against the browser's storage, the requests sent or the list of calls. Two accounts of the
 * service's world supply the tokens, the first being the one logged in.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { go } from '../go'

// A browser asks before it calls another origin, which the stand-in service isn't made for.
test.use({ loggedIn: true, expectedErrors: /lacks OPTIONS/ })

/**
 * The function runs inside the browser and can't see variables of the test, so the key is handed
 * over as an argument. A missing entry gives null.
 */
const stored = (page: Page, key: string) => page.evaluate(key => localStorage.getItem(key), key)
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })

test('another host is checked, ends the login and takes the calls after the restart', async ({ page, service }) => {
  // Both names lead to the same machine, so the same service answers, yet to the browser they are
  // different origins. Whichever name isn't in use is taken.
  const otherHost = service.address.includes('localhost') ? service.address.replace('localhost', '127.0.0.1') : service.address.replace('127.0.0.1', 'localhost')
  await page.goto('/#/public/debug')
  await page.getByText('自定义', { exact: true }).click()
  const field = page.getByRole('textbox').first()
  // The slash at the end must be refused before the same host without it is accepted.
  await field.fill(`${otherHost}/`)
  await page.getByRole('button', { name: '保存更改并重启APP' }).click()
  await expect(page.getByText('api地址后面无需带“/”')).toBeVisible()

  await field.fill(otherHost)
  await page.getByRole('switch', { name: '灰度开关' }).click()
  await page.getByRole('button', { name: '保存更改并重启APP' }).click()
  // Both waits begin before the tap, as the restart could otherwise be over before anyone listens.
  // The call must go to the new host and carry the header of the switch; Playwright gives header
  // names in lower case.
  const restarted = page.waitForEvent('load')
  const call = page.waitForRequest(request => request.url().startsWith(otherHost) && 'x-gray' in request.headers())
  await page.getByRole('dialog').getByRole('button').last().click()
  await restarted
  // A header that is missing counts the same as an empty one: either way the login has ended.
  expect((await call).headers()['authori-zation'] ?? '').toBe('')
  await expect(page).not.toHaveURL(/debug/)
})

test('a dead token changes nothing, and a good one brings its whole account', async ({ page, service }) => {
  const [own, other] = service.world.users.list
  // Gives the second account a known token of 32 characters. The one typed first has the same
  // length but belongs to neither account, so it must leave the stored login as it was.
  other.token = 'a1'.repeat(16)
  await page.goto('/#/devTools/page/setToken')
  await page.getByRole('textbox').fill('b2'.repeat(16))
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('Token无效，登录状态未改变')).toBeVisible()
  expect(await stored(page, 'LOGIN_STATUS_TOKEN')).toBe(own.token)

  await page.getByRole('textbox').fill(other.token)
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('Token修改已生效')).toBeVisible()
  expect(await stored(page, 'LOGIN_STATUS_TOKEN')).toBe(other.token)
  // Token, temporary login and user data have to change together, or the client would mix two
  // accounts.
  expect(await stored(page, 'temp_login_token')).toContain(other.token)
  expect(JSON.parse((await stored(page, 'USER_INFO'))!).uid).toBe(other.info.uid)
})

test('a weak network and failures can be simulated, and show among the calls', async ({ page }) => {
  await page.goto('/#/devTools/page/index')
  await page.getByText('4G', { exact: true }).click()
  await page.getByText('100%').click()
  // Moves within the running client, so that going back leads to the tools again, where the failed
  // call can be searched by the order's name.
  await go(page, '/subPackages/pages/paymentResult/index?order_id=spoiled')
  await page.getByRole('button', { name: '返回首页' }).waitFor()
  await go(page, 'back')
  await tab(page, '网络').click()
  await page.getByRole('textbox').fill('order/detail/spoiled')
  await page.getByRole('button', { name: '详情' }).first().click()
  await expect(page.getByText(/模拟弱网延迟.*随机超时报错/)).toBeVisible()
})

test('storage shows no secret, and editing one member keeps the masked ones', async ({ page, service }) => {
  await page.goto('/#/devTools/page/index')
  // One member is secret and one is not, so the same entry shows the masking and can still be
  // edited.
  await page.evaluate(() => localStorage.setItem('sample', '{"password":"hunter2","count":1}'))
  await tab(page, '缓存').click()
  await page.getByRole('button', { name: 'sample' }).click()
  await expect(page.getByText('LOGIN_STATUS_TOKEN')).toBeVisible()
  // The name of the token's entry was awaited first, so finding nothing here can't be due to a
  // list not yet drawn.
  await expect(page.getByText(new RegExp(`hunter2|${service.world.users.list[0].token}`))).toHaveCount(0)

  // The finger is put down and not lifted, which opens the dialog for this member. The event has
  // to bubble to reach listeners on enclosing elements.
  await page.getByText('count: 1').evaluate((leaf) => {
    leaf.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: [new Touch({ identifier: 1, target: leaf })] }))
  })
  await page.getByRole('dialog').getByRole('textbox').fill('2')
  await page.getByRole('button', { name: '提交' }).click()
  // The password must be kept as stored, not as its mask, and the count must stay a number rather
  // than become the text that was typed.
  await expect.poll(() => stored(page, 'sample')).toBe('{"password":"hunter2","count":2}')
})
