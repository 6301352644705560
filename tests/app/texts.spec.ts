/*
 * Gives the service a corrected list of texts and reads them back through the client's `$t`, and
 * once more where a page draws one as HTML. The lists are set before the page loads, because the
 * client fetches them at its start.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { TextKey } from '@/locale'
import { expect, test } from '../brisoma'

/** Texts as a screen looks them up. */
const texts = (page: Page, ...keys: string[]) => page.evaluate((keys) => {
  const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__?: App }
  // Before the client is mounted this gives undefined for each key, so a poll goes on instead of
  // failing.
  return keys.map(key => client?.config.globalProperties.$t(key as TextKey))
}, keys)

/**
 * Both lists that are accepted contain this entry. The one without it is refused, although its
 * version is higher.
 */
const city = { user_address: { city: '市' } }

test('the service corrects texts and adds some, which a restart keeps', async ({ page, service }) => {
  const seen = () => texts(page, 'common.tips', 'common.confirm', 'harvest.title')
  // The list changes the first text, leaves the second as built in, and adds the third under a new
  // namespace.
  const corrected = ['注意', '确认', '秋日祭']
  service.world.settings.language = { version: 2, list: { ...city, common: { tips: '注意' }, harvest: { title: '秋日祭' } } }
  await page.goto('/')
  await expect.poll(seen).toEqual(corrected)

  service.world.settings.language = { version: 3, list: { common: { tips: '坏' } } }
  const refused = page.waitForResponse(/translate\/list/)
  await page.reload()
  // Without waiting for the whole answer, the next check could pass merely because the bad list
  // hadn't come yet.
  await (await refused).finished()
  expect(await seen()).toEqual(corrected)

  service.faults.add({ drop: true })
  await page.reload()
  await expect.poll(seen).toEqual(corrected)
})

test('a script in a corrected text does not run where the text is drawn as HTML', async ({ page, service }) => {
  // Each piece of script would set a global `ran`: by a tap, a failed picture, its own tag or a
  // link. The bold word and the link text should remain.
  const text = '请<b style="color:red" onclick="ran = 1">仔细</b><img src="/none" onerror="ran = 1"><script>ran = 1</script>阅读 <a href="javascript:ran = 1">规则</a>'
  service.world.settings.language = { version: 2, list: { ...city, common: { tips: text } } }
  await page.goto('/#/subPackages/pagesOther/news_details/post')
  await expect.poll(() => texts(page, 'common.tips')).toEqual([text])
  const article = page.locator('uni-rich-text')
  // The texts can be there before the page is, and it hears only what is posted after that.
  await expect(async () => {
    await page.evaluate(content => window.postMessage(JSON.stringify({ content }), '*'), text)
    await expect(article).toHaveText('请仔细阅读 规则', { timeout: 500 })
  }).toPass()
  // The taps give the handler and the link their chance to run before `ran` is looked for.
  await article.getByText('仔细').tap()
  await article.getByText('规则').tap()
  expect(await page.evaluate(() => 'ran' in window)).toBe(false)
})
