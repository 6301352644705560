/*
 * Covers the reading pages: articles, agreements, brand search, the landing page and the
 * application for a review reward. Most tests break something on purpose, by a fault in the
 * service or an aborted request, and check that the page offers a second try or keeps what it had.
 * Guests come first; the group at the end logs in, because likes and handed-in screenshots belong
 * to a user.
 */
import { Buffer } from 'node:buffer'
import { expect, test } from '../brisoma'
import { button } from '../signIn'

const article = '/#/subPackages/pagesOther/news_details/index'
const agreement = '/#/subPackages/pagesB/agreement/index'

test('a guest reads an article with its product, looks at that, and is asked to log in for a like', async ({ page }) => {
  await page.goto(`${article}?id=3001`)
  await expect(page.getByText('新手第一次买胶片...')).toBeVisible()
  const product = page.locator('.product')
  await expect(product).toContainText(/[\d,]+日元/)
  // Read before the tap, since the article is left by it; the goods page must then show the same
  // product.
  const name = (await product.locator('.ellipsis').textContent())!
  await button(page, '查看商品').tap()
  await expect(page.locator('.summary .title')).toContainText(name)
  await page.goBack()
  await button(page, '点赞').tap()
  await expect(page.getByText('登录提示')).toBeVisible()
})

test('an agreement is found by its key, also at the second try', async ({ page, service }) => {
  // Has no limit on its number of uses, so the agreement keeps failing until the faults are
  // cleared, however often the page asks by itself.
  service.faults.add({ path: 'agreement/info', code: 500 })
  await page.goto(`${agreement}?key=privacyPolicy`)
  await expect(page.getByText('获取协议信息失败')).toBeVisible()
  service.faults.clear()
  await page.getByRole('button', { name: /重新/ }).tap()
  await expect(page.getByText('仔细阅读《隐私政策》')).toBeVisible()
  await expect(button(page, '规则说明')).toBeHidden()
})

test('a long picture that failed loads by a tap, and its printed links lead on', async ({ page }) => {
  // Only the second picture of the guide fails. The block is lifted before the tap, so the same
  // request can succeed.
  await page.route('**/guides/2.svg', route => route.abort())
  await page.goto(`${article}?id=107`)
  await expect(page.getByRole('link')).toHaveCount(1)
  const retry = page.getByRole('button', { name: /重/ })
  await expect(retry).toBeVisible()
  await page.unrouteAll()
  await retry.tap()
  await page.getByRole('link', { name: '增值服务详情,点击查看' }).tap()
  await expect(page.frameLocator('#webviewId').getByText('/chs/value-added-services.html')).toBeVisible()
})

test('a brand is searched for, and stands in the history when the libraries can no longer be had', async ({ page, service }) => {
  const { brand } = service.world.products.offers.find(({ brand }) => brand)!
  await page.goto('/#/subPackages/pagesOther/fastSearch/assistant')
  await page.getByRole('tab', { name: '数码' }).tap()
  await expect(page.getByText('黑胶唱片')).toBeVisible()
  await page.getByRole('tab', { name: '品牌库' }).tap()
  // Searches with a blank in front and without the first letter: for a brand Nikon, the input is "
  // ikon". The brand is found only if the blank is ignored and the middle of a name matches.
  await page.getByLabel('请输入品牌名称进行搜索').fill(` ${brand.slice(1)}`)
  await page.getByText(brand, { exact: true }).tap()
  await expect(page).toHaveURL(/goodsList/)
  expect(await page.evaluate(() => localStorage.getItem('search'))).toContain(brand)

  // Together with the reload this takes the brand libraries away, both from the network and from
  // the page's memory. What the history shows then has to come from what was stored.
  await page.route('**/searchKeywords/*', route => route.abort())
  await page.goBack()
  await page.reload()
  await page.getByRole('tab', { name: '品牌库' }).tap()
  await expect(page.locator('.history')).toContainText(brand)
})

test('the landing page folds long reviews, and counts a download under the current configuration', async ({ page }) => {
  await page.goto('/#/subPackages/pagesB/landingPage/index')
  await expect(page.getByText('爱淘中****')).toBeVisible()
  // Narrows the match to buttons that carry aria-expanded themselves, so that ordinary buttons
  // can't be taken for a folded review.
  await page.getByRole('button', { expanded: false }).and(page.locator('[aria-expanded]')).tap()
  await expect(page.getByRole('button', { expanded: true })).toContainText('以后还会回购')
  // Waiting starts before the tap, or a request sent immediately would be missed.
  const counted = page.waitForRequest(/eventRecord.*landPageId=1/)
  await button(page, '立即下载').first().tap()
  await counted
})

test.describe('logged in', () => {
  test.use({ loggedIn: true })

  test('a like is kept, though the answer got lost', async ({ page, service }) => {
    // The one answer to the like gets lost, and the button must show it as given all the same. The
    // reload then asks whether it was really kept.
    service.faults.add({ path: /like\/addOrRemove/, loseAnswer: true, times: 1 })
    await page.goto(`${article}?id=3002`)
    await button(page, '点赞').tap()
    await expect(button(page, '已点赞')).toBeVisible()
    await page.reload()
    await expect(button(page, '已点赞')).toBeVisible()
  })

  test('screenshots of a review are handed in and wait in the record; one that is too large is refused', async ({ page, service }) => {
    // Hands over one file per size in bytes, all with the same name. The chooser is awaited from
    // before the tap that opens it.
    async function choose(...sizes: number[]) {
      await button(page, '上传照片').tap()
      const chooser = page.waitForEvent('filechooser')
      await page.getByText('从相册选取').tap()
      await (await chooser).setFiles(sizes.map(size => ({ name: 'review.png', mimeType: 'image/png', buffer: Buffer.alloc(size) })))
    }

    await page.goto('/#/subPackages/pagesB/favorableComment/index')
    await button(page, '提交好评申请').tap()
    const sheet = page.getByRole('dialog')
    await expect(sheet.getByText('已获得100积分')).toBeVisible()
    await sheet.getByText('小米应用商店').tap()
    // 10 * 1024 ** 2 + 1 is 10,485,761 bytes, one more than the 10 MB allowed. It is the second
    // file, hence 文件 2 in the message, and the small first one isn't uploaded either.
    await choose(10, 10 * 1024 ** 2 + 1)
    await expect(page.getByText('文件 2 大小超过限制 10MB')).toBeVisible()
    expect(service.world.files.size).toBe(0)
    await choose(10, 20)
    // Exactly two of ten: the refused choice before has left nothing in the form.
    await expect(page.getByText('上传图片（2/10）')).toBeVisible()
    await button(page, '提交审核').tap()
    await expect(sheet).toBeHidden()

    await button(page, '提交好评申请').tap()
    await expect(sheet.getByText('待审核')).toBeVisible()
    // While one application waits, a second store is refused as well; the waiting one still opens
    // and shows its two pictures.
    await sheet.getByText('华为应用市场').tap()
    await expect(page.getByText('平台完成审核后，可再次提交')).toBeVisible()
    await sheet.getByText('待审核').tap()
    await expect(page.getByText('好评照片')).toBeVisible()
    await expect(page.locator('.uploader-tile')).toHaveCount(2)
  })
})
