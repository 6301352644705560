/*
 * Covers the settings pages: switches and service lines that survive a reload, cutting out an
 * avatar, uploading the log, and withdrawing a consent. Each result is looked up where it ends, be
 * it the browser's storage, the pixels of the stored picture or the log that the sandbox service
 * received. The log test depends on its order, since it first produces the requests and tokens
 * that the uploaded text is searched for.
 */
import type { Page } from '@playwright/test'
import { Buffer } from 'node:buffer'
import { demoAccount } from '../../sandbox/world/users'
import { fill, openAbove, storedToken, told } from '../account/steps'
import { expect, test } from '../brisoma'
import { button } from '../signIn'

const setting = (name: string) => `/pages/users/app_update/${name}`
/**
 * A label is matched from its start only, because the row goes on with its present value. It
 * enters the pattern unescaped, so it must hold no special characters.
 */
const row = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label}`) })

test.use({ loggedIn: true })

test('each setting outlives a restart', async ({ page, context }) => {
  await context.grantPermissions(['notifications'])
  for (const name of ['noticeSetting', 'clipBoardSetting', 'individuation']) {
    await page.goto(`/#${setting(name)}`)
    // The addresses differ only behind the hash, so goto alone would keep the running app. The
    // reload makes it start from what is stored.
    await page.reload()
    await expect(page.getByRole('switch')).toBeChecked()
    await page.getByRole('switch').tap()
    await expect(page.getByRole('switch')).not.toBeChecked()
    await page.reload()
    await expect(page.getByRole('switch')).not.toBeChecked()
  }
  const kept = await page.evaluate(() => localStorage.getItem('Zorvik_vuex_setting') ?? '')
  // The two flags have opposite senses: a switch that is off is stored as true for the clipboard
  // and as false for individuation.
  expect(JSON.parse(kept)).toMatchObject({ disClipBoardRead: true, individuationStatus: false })

  await page.goto(`/#${setting('networkSetting')}`)
  for (const [service, line] of [['商城服务', '线路2'], ['转运服务', '线路B']]) {
    await row(page, service).tap()
    await page.locator('.uni-actionsheet').getByText(line).tap()
    await page.reload()
    await expect(row(page, service)).toContainText(line)
  }
})

test('the new avatar is the square that the user has cut out', async ({ page, service }) => {
  await page.goto(`/#${setting('app_update')}`)
  // Draws a picture of 900 by 300 in three squares of red, green and blue, so that a colour tells
  // which part was kept. The part of the data address behind the comma is the base64 content.
  const wide = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 900, height: 300 })
    const pen = canvas.getContext('2d')!
    for (const [place, colour] of ['#f00', '#0f0', '#00f'].entries()) {
      pen.fillStyle = colour
      pen.fillRect(place * 300, 0, 300, 300)
    }
    return canvas.toDataURL().split(',')[1]
  })
  await row(page, '头像').tap()
  // The chooser opens during the next tap, so it has to be awaited from before.
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('从相册选择').tap()
  await (await chooser).setFiles({ name: 'wide.png', mimeType: 'image/png', buffer: Buffer.from(wide, 'base64') })
  await button(page, '确定').tap()
  await told(page, '修改成功')

  const uploaded = await page.evaluate(async (address) => {
    const picture = await createImageBitmap(await (await fetch(address)).blob())
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
    pen.drawImage(picture, 0, 0)
    return [picture.width, picture.height, ...[5, 395].map(at => pen.getImageData(at, at, 1, 1).data.join())]
  }, service.world.users.list[0].info.avatar)
  // The middle square of 300 pixels is enlarged to 400. The points 5 and 395 lie near opposite
  // corners and come from about 4 and 296 within that square, so both must be opaque green; a cut
  // that is shifted sideways would bring in red or blue.
  expect(uploaded).toEqual([400, 400, '0,255,0,255', '0,255,0,255'])
})

test('the uploaded log tells what the user did, and holds no token or password', async ({ page, service }) => {
  const [user] = service.world.users.list
  // The list grows as the user's token may change on the way, and each one read from the world is
  // added before the log is searched.
  const secrets = [demoAccount.token, demoAccount.password, 'secret1']
  // The token stands in the address twice, once under a name that gives no hint, so hiding values
  // by the name token would not be enough.
  await page.goto(`/#${setting('app_update')}?token=${demoAccount.token}&stray=${demoAccount.token}`)
  await row(page, '微信绑定').tap()
  await expect(row(page, '微信绑定')).toContainText('已绑定')
  await row(page, '微信绑定').tap()
  await button(page, '解除').tap()
  await expect(row(page, '微信绑定')).toContainText('未绑定')
  expect(await storedToken(page)).toBe(user.token)
  secrets.push(user.token)

  await row(page, '密码').tap()
  await fill(page, { 旧密码: demoAccount.password, 新密码: 'secret1', 确认密码: 'secret1' })
  await button(page, '确认修改').tap()
  await expect(page).toHaveURL(/app_update\/app_update/)
  secrets.push(user.token)
  // The request has to be in the stored record before the log is uploaded, or the upload might
  // miss it.
  await page.waitForFunction(() => localStorage.getItem('devTools_cache_request')?.includes('oldPasswordUpdate'))

  await openAbove(page, setting('privacySetting'))
  await row(page, '日志上传').tap()
  await button(page, '确认').tap()
  await told(page, '请勾选确认后提交')
  await page.getByRole('checkbox').tap()
  await button(page, '确认').tap()
  await button(page, '我知道了').tap()
  await row(page, '日志上传').tap()
  await told(page, '短时间内不可重复提交')

  const [log] = service.world.logs
  // The newest request comes first, so the change of password stands before the unbinding that
  // preceded it.
  expect(log).toMatch(/oldPasswordUpdate.*unbindWeChatV2/)
  // Filtering for the secrets found, instead of asking yes or no, makes a failure name the one
  // that got through.
  expect(secrets.filter(secret => log.includes(secret))).toEqual([])
  expect(Object.keys(JSON.parse(log).storage).filter(key => /^(?:devTools_|global_stat_collect_data|LOGIN_STATUS)/.test(key))).toEqual([])
})

test('the authorisation for data to cross the border is taken back and given again', async ({ page }) => {
  await page.goto(`/#${setting('crossNoticeAgreement')}`)
  // The second round starts from the state that the first one leaves behind, so the order of the
  // two entries matters. Going back each time shows whether the row has followed the change.
  for (const [before, action, done] of [['已授权', '取消授权', '已取消授权'], ['去授权', '确认授权', '授权成功']]) {
    await expect(row(page, '跨境个人信息授权书')).toContainText(before)
    await row(page, '跨境个人信息授权书').tap()
    await button(page, action).tap()
    await told(page, done)
    await page.goBack()
  }
  await expect(row(page, '跨境个人信息授权书')).toContainText('已授权')
})
