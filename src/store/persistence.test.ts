/*
 * Checks what the stores take back from storage after a restart, and what they drop. Changes are
 * written synchronously, so a test can set a field and restart at once without waiting. The cases
 * cover ordinary use, logout, damaged entries, the one-time renewal of settings and a forwarding
 * line chosen by hand.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useSearch } from './search'
import { useSetting } from './setting'
import { useVipTasks } from './vipTasks'

beforeEach(restart)

describe('a restart', () => {
  it('keeps the user, the site, and what was set', () => {
    useApp().UPDATE_LOGIN('abc')
    useApp().userInfo = { nickname: '小岚' }
    useApp().changInfo({ amount1: 'phone', amount2: '13800138000' })
    useApp().setSiteValue('RAKUMA')
    // `searchOpenTranslate` is among the persisted fields and `noAuth` is not, so only the first
    // survives.
    useSetting().setData({ searchOpenTranslate: true, noAuth: true })
    // Changed in place, without a new array: it is kept because the watcher compares the
    // serialised fields.
    useSetting().setData(settings => settings.workOrderEnv.push('chs'))
    useSearch().SET_VALUE(' 相机 ')
    useSearch().SET_SITE_FILTER_CACHE({ siteValue: 'mercari', filters: { onSale: true } })

    restart()
    expect(useApp()).toMatchObject({ isLogin: true, userInfo: { nickname: '小岚', phone: '13800138000' }, currentSiteValue: 'RAKUMA' })
    expect(useSetting()).toMatchObject({ searchOpenTranslate: true, workOrderEnv: ['chs'], noAuth: false })
    expect(useSearch()).toMatchObject({ searchValue: '相机', siteFilterCache: {} })
  })

  it('after a logout finds a guest with the same site', () => {
    useApp().UPDATE_LOGIN('abc')
    useApp().userInfo = { nickname: '小岚' }
    useApp().setSiteValue('RAKUMA')
    uni.setStorageSync('DIY_shopping_cart_selectedIds', [1])
    useApp().LOGOUT()
    restart()
    expect(useApp()).toMatchObject({ isLogin: false, userInfo: {}, currentSiteValue: 'RAKUMA' })
    expect(uni.getStorageSync('DIY_shopping_cart_selectedIds')).toBe('')
  })

  // Broken JSON, values of the wrong kind, and records whose single fields are wrong: each must
  // fall back to the start value instead of reaching the state.
  it.each<[string, unknown]>([
    ['USER_INFO', '{"nickname":"小'],
    ['USER_INFO', 'null'],
    ['LOGIN_STATUS_TOKEN', { token: 'abc' }],
    ['exchangeRateFrontResp', 'JPY'],
    ['Zorvik_origin_site_list_cache', { data: 'x', timestamp: Date.now() }],
    ['Zorvik_origin_site_list_cache', { data: [null], timestamp: Date.now() }],
    ['Zorvik_vuex_setting', '[1,'],
    ['Zorvik_vuex_setting', '{"workOrderEnv":null,"mp_illegal_words":"x"}'],
    ['search', '7'],
    ['vipStore', '{"VIEW_PRODUCT":[],"VIEW_ARTICLE":{"status":false}}'],
  ])('begins afresh where %s holds %j', (key, stored) => {
    // Taken before the damage is stored. Comparing whole states as text also catches a bad value
    // that lands in some other field.
    const fresh = JSON.stringify([useApp().$state, useSetting().$state, useSearch().$state, useVipTasks().$state])
    uni.setStorageSync(key, stored)
    restart()
    expect(JSON.stringify([useApp().$state, useSetting().$state, useSearch().$state, useVipTasks().$state])).toBe(fresh)
  })

  it('with a new version forgets once what it decides anew, and nothing else', () => {
    // No version mark is stored yet, so `isOpenSubscribe`, one of the renewed fields, returns to
    // false, while `roundUpSwitch` is simply kept.
    uni.setStorageSync('Zorvik_vuex_setting', JSON.stringify({ isOpenSubscribe: true, roundUpSwitch: true, unknown: 1 }))
    restart()
    expect(useSetting()).toMatchObject({ isOpenSubscribe: false, roundUpSwitch: true })
    // The mark was set by the previous start, so this time the same field survives.
    useSetting().setData({ isOpenSubscribe: true })
    restart()
    expect(useSetting().isOpenSubscribe).toBe(true)
  })

  it('leads to the forwarding line that the user chose', () => {
    useSetting().setData({ transferDomain: 'https://gone.example' })
    restart()
    expect(useSetting().transferDomain).toBe('https://gone.example')
    // With a line chosen by hand the kept host is ignored, and the start value, worked out from
    // the mode, stands.
    uni.setStorageSync('transfer_line_mode', 'b')
    restart()
    expect(useSetting().transferDomain).toBe('https://transfer.brisoma-global.example')
  })
})
