/*
 * Checks the pages that stand beside the client as plain HTML: the error page of a web view, the
 * feedback form and the survey. Each is opened by its own address, and what it needs from outside
 * is imitated, the phone's `plus` object by a script and the other hosts by routes. The checks
 * then look at what the page shows and at what it sends out.
 */
import { expect, test } from '../brisoma'

const hint = '页面加载错误，请前往设置页切换转运线路再进行尝试'

// The first address holds a tag that must appear as text, not as markup. The second contains
// "transit" in mixed case, for which the hint replaces both title and message.
for (const [language, url, title, message, back, home] of [
  ['chs', 'https://a.example/<b>', '出错了', 'https://a.example/<b>', '返回', '回到首页'],
  ['cht', 'https://a.example/TransiT', hint, hint, 'Back', 'Back Home'],
]) {
  test(`the error page of a web view in "${language}" tells of ${url} and leads away`, async ({ page }) => {
    await page.goto('/hybrid/html/webviewError.html')
    await expect(page.getByRole('button')).toHaveCount(0)
    // The error comes first and `plusready` last, when `plus` is complete. `posted` and
    // `pressBack` are assigned without a declaration, which makes them globals that later calls
    // can read.
    await page.evaluate(`
      document.dispatchEvent(Object.assign(new Event('error'), { url: '${url}' }))
      posted = []
      plus = {
        key: { addEventListener: (_, listener) => pressBack = listener },
        storage: { getItem: key => key === 'plusWebviewLang' && '${language}' },
        webview: { currentWebview: () => ({ id: '7' }), postMessageToUniNView: ({ args }) => posted.push([args.data.name, args.data.arg]) },
      }
      document.dispatchEvent(new Event('plusready'))
    `)
    await expect(page).toHaveTitle(title)
    await expect(page.locator('#message')).toHaveText(message)
    // Without `exact`, "Back" would also match "Back Home".
    await page.getByText(back, { exact: true }).tap()
    await page.getByText(home).tap()
    await page.evaluate('pressBack()')
    const goneBack = ['navigateBack', { delta: 1 }]
    // Both the tap on the button and the phone's back key lead back, so that message stands before
    // and after the one for the home page.
    expect(await page.evaluate('posted')).toEqual([goneBack, ['switchTab', { url: '/pages/index/index' }], goneBack])
  })
}

// The query is decoded once, which makes `100%25` into `100%`. The avatar is decoded again, from
// `a%3Fb` to `a?b`; doing that to the nickname would fail, since a lone `%` is malformed.
for (const [query, path, fields] of [
  ['nickname=100%25&avatar=a%253Fb&submit=1', '/product/brisoma', { nickname: '100%', avatar: 'a?b', submit: '1' }],
  ['jumpType=goUpdateLogs', '/product/brisoma/change-log', { jumpType: 'goUpdateLogs' }],
] as const) {
  test(`the feedback page posts ${query}`, async ({ page }) => {
    await page.route('https://feedback.example/**', route => route.fulfill({ body: 'posted' }))
    const posted = page.waitForRequest(`https://feedback.example${path}`)
    // The page posts its form and so leaves by itself; waiting for it to finish loading could be
    // cut short by that.
    await page.goto(`/static/html/feedback.html?${query}`, { waitUntil: 'commit' })
    expect((await posted).postDataJSON()).toEqual(fields)
  })
}

test('the survey fills the page below its title', async ({ page }) => {
  await page.route('https://survey.example/embed.js?activity=brisoma&width=750&source=iframe', route =>
    route.fulfill({ contentType: 'text/javascript', body: 'document.write(\'<iframe width="750" height="100"></iframe>\')' }))
  await page.goto('/static/html/survey.html')
  await expect(page.locator('#tip')).toBeHidden()
  // The frame written by the script asks for 750 by 100, but must get the full width of 390 and
  // the 844 - 48 = 796 that the title leaves.
  expect(await page.locator('iframe').boundingBox()).toEqual({ x: 0, y: 48, width: 390, height: 844 - 48 })
})

test('the survey\'s tip goes even when its script never comes', async ({ page }) => {
  // The handler neither answers nor aborts, so the script stays pending. For the same reason
  // `goto` waits only for `commit`, as the load may never end.
  await page.route('https://survey.example/**', () => {})
  await page.goto('/static/html/survey.html', { waitUntil: 'commit' })
  await expect(page.getByRole('heading')).toHaveText('用户调研问卷')
  await expect(page.locator('#tip')).toBeHidden()
})
