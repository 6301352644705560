/*
 * Opens the explanations a product page offers for fees, auction rules and freight, each time by
 * tapping the matching text or label and reading the sheet or popup that appears. Sites are chosen
 * by the rules they bring, such as the Korean warehouse for BUNJANG.
 */
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

test('the price note tells the fees of the warehouse in Korea, and leads to the calculator', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'BUNJANG')))
  await page.getByText('商品价不含').tap()
  const sheet = page.locator('.info-sheet')
  await expect(sheet).toContainText('新纸箱费用：公测期间免费')
  await expect(sheet).toContainText('韩国仓库')
  await sheet.getByText('运费计算器').tap()
  await expect(page).toHaveURL(/calculator\.html/)
})

test('the rules of an auction are explained from the strip and from the sheet', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'YAHOO-AUCTIONS')))
  const [block, sheet] = [page.locator('.product-info'), page.locator('.info-sheet')]
  await block.getByLabel('提前终止').tap()
  await expect(page.getByText('提前终止是日拍卖家特有的权利')).toBeVisible()
  await page.getByText('我知道了').tap()
  await expect(page.getByText('我知道了')).toBeHidden()
  // The label lies within the strip, and a tap on it must not be counted as one on the strip too.
  expect(JSON.stringify(service.world.statistics)).not.toContain('更多属性')

  await block.getByText('品类').tap()
  await expect(sheet).toContainText(/结束时间.*（日本时间）/)
  await sheet.getByLabel('自动延长').tap()
  await expect(page.getByText('结束时间将延长5分钟')).toBeVisible()
  await expect(sheet).toBeHidden()
})

test('the freight line explains insurance and free shipping', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'mercari')))
  await page.locator('.product-info').getByText('保障物流').tap()
  await expect(page.getByText('在日本国内物流运输过程中若出现遗失或损坏')).toBeVisible()

  // Without the empty page, a change after the # alone would not load the document anew.
  await page.goto('about:blank')
  await page.goto(goodsAddress(offerOf(service, 'ANIMATE')))
  await page.locator('.product-info .logistics .tag').last().tap()
  // The list demands exactly three passages in this order. The s flag lets the last pattern run
  // across line breaks.
  await expect(page.locator('.passage')).toHaveText([/书籍类.*漫画/, /CD类/, /角色周边.*特殊运费商品/s])
})
