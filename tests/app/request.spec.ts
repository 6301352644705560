/*
 * Makes calls through the running client's own `request` function and checks both what the service
 * answers and what the client does next. `call` takes the app instance from `#app`, so a page must
 * be loaded before it is used. It gives back data and error messages in one array, which lets a
 * test compare successes and failures alike. The later tests set faults in the service and then
 * follow the client to the login page, the choice of lines or the closed page.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import { expect, test } from '../brisoma'

interface Call { method?: 'get' | 'post', path: string, data?: object, options?: object, isForm?: boolean, times?: number }

/** Makes calls by the client's own means, as pages do, and tells what became of each. */
const call = (page: Page, { times = 1, ...asked }: Call) => page.evaluate(async ([times, { method = 'get', path, data, options = { noAuth: true }, isForm }]) => {
  const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
  const { request } = app.config.globalProperties
  // All calls start together, before one has been answered. `allSettled` keeps their order and
  // waits for the rest when one is refused, where `Promise.all` would end at the first error.
  const results = await Promise.allSettled(Array.from({ length: times }, () => request[method]<unknown>(path, data, options, isForm)))
  // An error is reduced to its message here, so a refused call reads as a plain string next to the
  // data of the others.
  return results.map(result => result.status === 'fulfilled' ? result.value.data : (result.reason as Error).message)
}, [times, asked] as const)

/**
 * Signature and body must agree on awkward content too: Chinese text, `&`, curly quotes and a
 * field that is undefined. The same data goes out with and without `isForm`.
 */
const account = { globalLoginTypeEnum: 'QUORVEL', account: '13800138000', password: 'brisoma2026', note: '中文 & “引号”', left: undefined }

test.beforeEach(async ({ page }) => {
  await page.goto('/')
  await page.locator('uni-page').waitFor()
})

test.use({ expectedErrors: /GET nowhere/ })

test('the service takes signed calls, each once, as they were signed and in time', async ({ page }) => {
  // The wait begins before the call, as a request that has already gone out would be missed.
  const sent = page.waitForRequest(/productList/)
  const search = { path: 'commonMallData/productList?page=1', data: { originSite: 'MAGI', keyword: '手办 & 50%', order: undefined } }
  expect(await call(page, search)).toEqual([expect.objectContaining({ total: expect.any(Number) })])
  expect(await call(page, { method: 'post', path: 'global/login', data: account })).toEqual([expect.objectContaining({ uid: 100861 })])
  expect(await call(page, { method: 'post', path: 'global/login', data: account, isForm: true })).toEqual([expect.objectContaining({ uid: 100861 })])

  // Sends the first search again just as it was, with its old signature. It was valid once, so the
  // refusal is for the repetition alone.
  const { message } = await (await page.request.fetch(await sent)).json()
  expect(message).toBe('重复的请求')

  expect(await call(page, { path: 'nowhere' })).toEqual([expect.stringContaining('没有这个接口')])

  // The body is changed after the client has signed it, so the signature belongs to the old
  // account number.
  await page.route(/global\/login/, (route, request) => route.continue({ postData: request.postData()!.replace('13800138000', '13700137000') }))
  expect(await call(page, { method: 'post', path: 'global/login', data: account })).toEqual(['签名错误'])

  // The client's clock now stands an hour back, and stays there. This has to come last, or the
  // calls above would be refused as expired too.
  await page.clock.setFixedTime(Date.now() - 3_600_000)
  expect(await call(page, search)).toEqual(['请求已过期'])
})

test.describe('as a user', () => {
  test.use({ loggedIn: true })

  test('a picture is sent signed, and can be had from then on', async ({ page }) => {
    const pixel = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/58BAAMCAf9LV7pUAAAAAElFTkSuQmCC'
    const sent = page.waitForRequest(/upload\/image/)
    const uploadOptions = { filePath: `data:image/png;base64,${pixel}`, name: 'file' }
    const [{ url }] = await call(page, { method: 'post', path: 'upload/image', options: { isUpload: true, uploadOptions } }) as { url: string }[]
    expect((await sent).headers()['x-signature']).toBeTruthy()
    // Compares the bytes, so a picture that was encoded anew on the way would fail.
    expect((await (await page.request.get(url)).body()).toString('base64')).toBe(pixel)
  })

  test('a login that the service ended leads to one prompt, and on to the login page', async ({ page, service }) => {
    // The empty `options` replace the default `noAuth: true`, so these calls depend on the login.
    expect(await call(page, { path: 'user', options: {} })).toEqual([expect.objectContaining({ uid: 100861 })])
    service.faults.add({ path: 'user', code: 410000, message: '请重新登录' })
    const answers = await call(page, { path: 'user', options: {}, times: 10 })
    expect(answers).toEqual(Array.from({ length: 10 }, () => '请重新登录'))
    // The text is no longer that of the fault, so this refusal has another origin: after the ten
    // answers the client counts as logged out.
    expect(await call(page, { path: 'user', options: {} })).toEqual(['未登录'])

    // The locator is strict: two prompts from the ten failures would match twice and fail here.
    await expect(page.getByText('登录以后可体验商城完整功能')).toBeVisible()
    await page.getByText('确定').tap()
    await expect(page).toHaveURL(/newLogin/)
    await expect(page.getByText('登录提示')).toBeHidden()
  })
})

test('after eleven failures in a minute another line is offered, though not to who is choosing one', async ({ page, service }) => {
  service.faults.add({ path: 'image/domain', drop: true })
  // Ten failures are still one too few. The set folds their equal messages into one, and the
  // single call further down is the eleventh.
  expect(new Set(await call(page, { path: 'image/domain', times: 10 }))).toEqual(new Set(['请求失败']))
  await expect(page.getByText('网络异常')).toBeHidden()
  await call(page, { path: 'image/domain' })
  await expect(page.getByText('网络异常')).toBeVisible()
  await page.getByText('去切换').tap()
  await expect(page).toHaveURL(/networkSetting/)
  await expect(page.getByText('网络异常')).toBeHidden()
  // Eleven more failures would be enough for the prompt elsewhere, but not on the page where the
  // line is chosen.
  await call(page, { path: 'image/domain', times: 11 })
  await expect(page.getByText('网络异常')).toBeHidden()
})

test('a service that is closed says so on a page of its own', async ({ page, service }) => {
  service.faults.add({ path: 'image/domain', code: 4001, message: '维护中' })
  await call(page, { path: 'image/domain', times: 3 })
  await expect(page).toHaveURL(/maintenance\/index$/)
})
