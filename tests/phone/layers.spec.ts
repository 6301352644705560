/*
 * Presses the back key while something lies over a page, and checks that only the uppermost layer
 * goes. The first test has two dialogs waiting on the home page, and the loop opens a sheet or a
 * question by a tap before it goes back twice.
 */
import { homePage } from '@/config/pages'
import { chinaTime, day } from '../../sandbox/world/time'
import { arriveAt, expect, test } from './phone'

test.use({ loggedIn: true })

test.describe('with a notice of the staff', () => {
  // Before the phone starts.
  test.beforeEach(({ service: { world, address } }) => {
    // The notice runs from a day ago to a day ahead, so it is current whenever the test runs.
    const showTime: [string, string] = [chinaTime(Date.now() - day), chinaTime(Date.now() + day)]
    const setUp = { loginStatus: 0, popUpNumber: { type: 0 } }
    world.settings.index.popUpsConfig = [{ id: 5, name: '夏日祭', checked: true, tokenStr: 'summer', src: `${address}/pictures/blocks/2.svg`, showTime, setUp }]
    world.greetings.guides.add('index')
  })

  test('the back key closes the home page\'s pop-up, and the next has its turn', async ({ phone }) => {
    const home = await arriveAt(phone, homePage)
    await expect(home.getByRole('dialog', { name: '夏日祭' })).toBeInViewport()
    phone.pressBack()
    // A list of one text demands exactly one dialog, so the notice must be gone and the greeting
    // alone be there.
    await expect(home.getByRole('dialog')).toHaveText([/欢迎新人/])
    expect(phone.toasts).toEqual([])
  })
})

for (const { layer, address, opener, shows } of [
  { layer: 'sheet', address: '/subPackages/service/sales-page', opener: '请选择', shows: '物流商丢件' },
  { layer: 'question', address: '/pages/users/order_list/index?status=0', opener: '取消订单', shows: '确定取消该订单' },
]) {
  test(`the back key closes a ${layer} first, and then its page`, async ({ phone }) => {
    await phone.open(address)
    const view = await arriveAt(phone, address)
    await view.getByText(opener).first().tap()
    await expect(view.getByRole('dialog').getByText(shows)).toBeInViewport()

    phone.pressBack()
    await expect(view.getByRole('dialog')).toBeHidden()
    // The whole address has to match: the first press may close the layer but not leave the page.
    expect(phone.address()).toBe(address)
    phone.pressBack()
    await arriveAt(phone, homePage)
  })
}
