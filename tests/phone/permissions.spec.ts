/*
 * Checks when the client asks for consent or for the user's place, and what it does after a
 * refusal. The native calls the phone has recorded show what happened and, where it matters, in
 * which order.
 */
import { arriveAt, expect, test } from './phone'

const settings = '/pages/users/app_update/app_update'

test.describe('an iPhone', () => {
  test.use({ system: 'iOS' })

  test('learns of the consent before anything is collected', async ({ phone }) => {
    const home = await arriveAt(phone, '/pages/index/index')
    const consent = home.getByRole('dialog', { name: '服务协议和隐私政策' })
    await expect(consent).toBeInViewport()
    // Looked at while the dialog still waits for its answer, so a consent reported too early is
    // caught.
    expect(phone.nativeCalls.join()).not.toContain('agreePrivacy')
    await consent.getByText('同意', { exact: true }).tap()
    await expect.poll(() => phone.nativeCalls).toContain('runtime.agreePrivacy()')
  })
})

test.describe('Android', () => {
  test.use({ loggedIn: true })

  test('says why while it asks for the place, exact or not', async ({ phone }) => {
    // The request is noted but never answered, so the explanation has to be shown while the
    // question is still open.
    phone.run('plus.android.requestPermissions = names => void (asked = names)')
    await phone.open('/pages/users/goods_details_store/index')
    await expect.poll(() => phone.nativeCalls.join()).toContain('用于显示门店的距离')
    // Asked for one alone, newer phones show nothing.
    expect([...phone.run<string[]>('asked')]).toEqual(['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'])
  })

  test('lets who keeps his place to himself choose an address on the map', async ({ phone }) => {
    // Every name asked for comes back as denied this time, with none granted and none denied for
    // good.
    phone.run('plus.android.requestPermissions = (names, done) => done({ granted: [], deniedPresent: names, deniedAlways: [] })')
    await phone.open('/pages/users/user_address/index')
    // Calls made while the page opened are cut off, so only what the tap brings about can satisfy
    // the check.
    const before = phone.nativeCalls.length
    await (await phone.view()).getByRole('button', { name: '在地图上选择' }).tap()
    await expect.poll(() => phone.nativeCalls.slice(before).join('\n')).toContain('childWebview')
  })

  test('asks for the consent anew when a user has taken it back', async ({ phone }) => {
    await phone.open(settings)
    const page = await arriveAt(phone, settings)
    await page.getByText('撤回同意隐私政策').tap()
    await page.getByRole('dialog').getByText('确认', { exact: true }).tap()
    await expect.poll(() => phone.nativeCalls).toContain('runtime.quit()')
    // This is not waited for: by the time the client quits, the consent must already have been
    // withdrawn.
    expect(phone.nativeCalls).toContain('runtime.disagreePrivacy()')
  })
})
