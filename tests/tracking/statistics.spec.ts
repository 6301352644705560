/*
 * Follows the client's records from the page through the browser's storage to the service's log.
 * The clock is under the tests' control, so an upload that is due after some seconds is brought on
 * by `fastForward`. One test loses an answer and closes the page to see that the log is still
 * complete, one searches storage, uploads and console for secrets, and one measures the time a
 * report takes.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { expectBelow } from '../measure'

const home = '/pages/index/index'
const agreement = '/subPackages/pagesB/agreement/index'
const category = '/subPackages/pagesOther/goods_cate/goods_cate'

async function start(page: Page) {
  // Installed before the first navigation, since timers that the client had set on the real clock
  // would be out of reach of `fastForward`.
  await page.clock.install()
  await page.goto('/')
  await page.locator('uni-page').waitFor()
}

async function open(page: Page, url: string) {
  await page.evaluate((url) => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    client.config.globalProperties.uigo(url)
  }, url)
  // The query is cut off because its `?` would act as an operator in the pattern.
  await expect(page).toHaveURL(new RegExp(url.split('?')[0]))
}

/** Which pages opened and came to the front, in the order in which the service was told. */
const steps = ({ world }: Service) => world.statistics.log
  .filter(({ ty }) => ty === 'lf')
  .map(({ d: { t, p } }) => `${t} ${p}`)
  .filter(step => /^pageOn(?:Load|Show)/.test(step))

test('a journey is told in order, nothing lost and nothing twice, though the client was killed on its way', async ({ page, context, service }) => {
  await start(page)
  await open(page, `${agreement}?id=757`)
  // The service takes this upload, but nobody hears of it.
  const lost = page.waitForEvent('requestfailed', request => request.url().endsWith('/stat/report'))
  // `fetch` lets the service receive the upload, and `abort` then makes it look failed to the
  // client. The records may be sent again, yet the log at the end must hold them once.
  await page.route('**/stat/report', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await page.clock.fastForward(3000)
  await lost
  await open(page, category)
  // The address changes before the page is there, and its records are kept a moment later.
  const kept = () => page.evaluate(() => Object.keys(localStorage).filter(key => key.startsWith('global_stat_collect_data')).map(key => localStorage[key]).join())
  // `[^{}]*` allows no brace in between, so both the step and the address must stand in the same
  // record. Closing the page before it is stored would lose it.
  await expect.poll(kept).toMatch(new RegExp(`pageOnShow[^{}]*${category}`))
  await page.close()

  // A page of the same context shares the storage of the closed one. The route above belonged to
  // the first page only, so uploads get through here.
  const second = await context.newPage()
  await start(second)
  await second.clock.fastForward(3000)
  await expect.poll(() => steps(service)).toEqual([
    `pageOnLoad ${home}`,
    `pageOnShow ${home}`,
    `pageOnLoad ${agreement}`,
    `pageOnShow ${agreement}`,
    `pageOnLoad ${category}`,
    `pageOnShow ${category}`,
    `pageOnLoad ${home}`,
    `pageOnShow ${home}`,
  ])
})

test('no password, code or token is kept, printed or uploaded', async ({ page, service }) => {
  const secrets = ['brisoma2026', '493817', 'kR7-geheim']
  const [password, captcha, token] = secrets
  const printed: string[] = []
  page.on('console', message => printed.push(message.text()))

  await start(page)
  // The token is hidden twice: as a parameter of its own, and encoded inside another one under a
  // name in different case.
  await open(page, `${agreement}?id=757&setToken=${token}&url=${encodeURIComponent(`/a?myTOKEN=${token}`)}`)
  await page.evaluate(async (account) => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    const { request } = client.config.globalProperties
    const answer = await request.post('global/login', account, { noAuth: true })
    // A refusal is caught and printed, so it does not end the test and its text is searched along
    // with the rest.
    await request.get('checkCodeSMS', { phone: account.account, code: account.captcha }, { noAuth: true }).catch(console.error)
    console.log('登录', account, answer, location.href)
  }, { globalLoginTypeEnum: 'QUORVEL', account: '13800138000', password, captcha })
  await page.clock.fastForward(5000)
  // Proves that the records have arrived; without this, finding no secret in the uploads would
  // mean nothing. The check for `global/login` does the same for the storage.
  await expect.poll(() => JSON.stringify(service.world.statistics.log)).toContain('checkCodeSMS')

  const stored = await page.evaluate(() => JSON.stringify(localStorage))
  expect(stored).toContain('global/login')
  for (const text of [stored, JSON.stringify(service.world.statistics.uploads), printed.join('\n')]) {
    for (const secret of [...secrets, 'demo-token'])
      expect(text).not.toContain(secret)
  }
})

test('reporting costs next to nothing, also while its host is silent', { tag: '@measure' }, async ({ page }) => {
  const silence = page.waitForRequest('**/stat/report')
  // A handler that does nothing leaves the request pending, which is how a silent host looks to
  // the client.
  await page.route('**/stat/report', () => {})
  await page.goto('/')
  await silence
  const fastest = await page.evaluate(() => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    const { $pointReport } = client.config.globalProperties
    // The smallest of ten rounds is the one least disturbed by other work. A round makes five
    // reports and five log lines, and its time is divided by five.
    return Math.min(...Array.from({ length: 10 }, () => {
      const begun = performance.now()
      for (let tap = 0; tap < 5; tap++) {
        $pointReport.event('product_detail_page_view', { 商品ID: tap, 商品品类: '手办'.repeat(100) })
        console.log('点击', { tap, text: '手办'.repeat(100) })
      }
      return (performance.now() - begun) / 5
    }))
  })
  expectBelow(fastest, 1, 'milliseconds for a report and a line of the log')
})
