import { describe, expect, it, vi } from 'vitest'
import { addQuery } from '@/utils/address'
import { tradeDialogButtons } from './dialogs'
import { sendMissingPagesHome } from './missingPages'
import { decodedQueries } from './pageQueries'

describe('the buttons of a dialog on Android', () => {
  it.each([
    [['取消', '付款'], ['付款', '取消'], 0, 1],
    [['取消', '付款'], ['付款', '取消'], 1, 0],
    [['取消', '付款'], ['付款', '取消'], -1, -1],
    [['知道了'], ['知道了'], 0, 0],
  ])('%j show as %j, and press %d tells of %d', (asked, shown, pressed, told) => {
    // Plays the phone: checks the order in which the buttons arrive, then presses by the position
    // shown. With two buttons, a press on 0 is told as 2 - 1 - 0 = 1, while -1 stays -1.
    const press = (buttons?: string[], done?: (press: { index: number }) => void) => {
      expect(buttons).toEqual(shown)
      done?.({ index: pressed })
    }
    // The buttons come fourth in `confirm` and fifth in `prompt`; the patch relies on their being
    // the last argument in both.
    const dialogs: Pick<PlusNativeUI, 'confirm' | 'prompt'> = {
      confirm: (_text, done, _title, buttons) => press(buttons, done),
      prompt: (_text, done, _title, _tip, buttons) => press(buttons, done),
    }
    tradeDialogButtons(dialogs)
    const done = vi.fn()
    dialogs.confirm('', done, '', asked)
    dialogs.prompt('', done, '', '', asked)
    expect(done.mock.calls).toEqual([[{ index: told }], [{ index: told }]])
  })
})

describe('a failed navigation', () => {
  it.each([
    ['/pages/gone?id=1', 'navigateTo:fail page `/pages/gone?id=1` is not found', true],
    ['/pages/gone', 'redirectTo:fail 页面 Route 不存在', true],
    ['/pages/mine', 'navigateTo:fail can not navigateTo a tabbar page', false],
    ['/pages/index/index', 'reLaunch:fail page `/pages/index/index` is not found', false],
    ['', 'navigateTo:fail page not found', false],
  ])('to %j with "%s" ends on the home page: %s', (url, errMsg, home) => {
    const reLaunch = vi.fn()
    const addInterceptor = vi.fn()
    vi.stubGlobal('uni', { ...uni, reLaunch, addInterceptor })
    sendMissingPagesHome()
    // All operations share one interceptor, so the first one registered will do for the
    // `redirectTo` and `reLaunch` messages too.
    addInterceptor.mock.calls[0][1].complete({ errMsg }, { url })
    expect(reLaunch.mock.calls).toEqual(home ? [[{ url: '/pages/index/index' }]] : [])
  })
})

it.each(['a&b=c?d#e', '100%', '%41', '中文 + 空格', 'https://x.example/?q=%E4%B8%AD&r=1'])('a phone gives %j to the page as it was', (value) => {
  // Cuts the address down to the encoded value, as a phone would hand it over. `%41` has to come
  // back as `%41` and not as `A`, which a second decoding would make of it.
  const asItStands = { value: addQuery('/a', { value }).replace('/a?value=', '') }
  decodedQueries.beforeCreate.call({ $: { attrs: { __pageQuery: asItStands } } })
  expect(asItStands.value).toBe(value)
})
