/*
 * Feeds made-up service answers to getIndexConfig and checks what ends up in the stores and the
 * cache. The cases cover plain settings, the platform's say over the auctions, and how a new
 * notice pop-up is merged with the one already kept.
 */
import type { NoticePopUp } from '@/api/configuration'
import { expect, it, vi } from 'vitest'
import { appCache, safeSetStorageSync } from '@/config/storage'
import { request } from '@/request'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { restart } from '../../../../tests/stores'
import { getIndexConfig } from './indexConfig'

/**
 * Replaces the answer to each GET request, so a test can call this repeatedly and see how a later
 * answer acts on what an earlier one left.
 */
function tell(data: object) {
  vi.spyOn(request, 'get').mockResolvedValue({ code: 200, message: '', data })
  return getIndexConfig()
}

it('puts what the service sets where other pages look for it, and keeps the agent\'s tutorial when none is told', async () => {
  restart()
  // Switches come as the string "true" and are expected as booleans in the setting store, while
  // the chat configuration in the cache keeps the string.
  await tell({ roundUpSwitch: 'true', serviceType: 'v1', cardPayVersion: 2, complianceConfig: { appPublishEnable: 'true' }, purchaseAgentConfig: [{ shippingTutorial: 'a.png' }], yzfUrl: 'https://chat.example', consumerHotline: '400', telephoneServiceSwitch: 'true', isShowCategory: 1 })
  expect(useSetting()).toMatchObject({ roundUpSwitch: true, serviceType: 'v1', noAuth: true })
  expect(useApp()).toMatchObject({ creditCardShow: true, chatUrl: 'https://chat.example' })
  expect(appCache.getItem('chatConfig')).toEqual({ consumer_hotline: '400', telephone_service_switch: 'true' })
  expect(appCache.getItem('categoryConfig')).toEqual({ isShowCategory: 1 })

  // There is no restart before this second answer. The switches it lacks fall back to their
  // defaults, yet the empty tutorial must not overwrite "a.png".
  await tell({ purchaseAgentConfig: [{ shippingTutorial: '' }] })
  expect(useSetting()).toMatchObject({ roundUpSwitch: false, serviceType: 'v2', noAuth: false, purchaseAgentShippingTutorial: 'a.png' })
})

it.each([['android_cn', false], ['ios_cn', true]] as const)('on %s, auctions that the service hides are shown: %s', async (platform, isShown) => {
  restart()
  // The platform has to be stored before the answer is handled, since the expected result depends
  // on it: on "ios_cn" the auctions show although the service says "false".
  safeSetStorageSync('Zorvik_appPlatform', platform)
  await tell({ isShowYahooAuctions: 'false', isShowYahooAuctionsList: 'false' })
  expect(useSetting()).toMatchObject({ isShowYahooAuctions: isShown, isShowYahooAuctionsList: isShown })
})

/**
 * Stands for what the device already remembers about a pop-up; its oldDay and isShow are the
 * values to look for after a new one arrives.
 */
const kept: NoticePopUp = { id: 1, oldDay: '2026-3-1', isShow: 2 }
const setUp = '{"loginStatus":"1","popUpNumber":{"type":"2","count":3}}'

// A record without an id, or with broken JSON, leaves the kept one untouched, though its checked
// flag still reaches the settings. A new one has setUp and showTime parsed and "1" turned into 1,
// but keeps the old oldDay and isShow: 2 stays, not the 0 that was sent.
it.each<[string, unknown, NoticePopUp, boolean]>([
  ['none', undefined, kept, false],
  ['an empty place', [null], kept, false],
  ['one without an id', [{ checked: true, setUp }], kept, true],
  ['one that can\'t be read', [{ id: 2, checked: true, setUp: '{"login' }], kept, true],
  ['a new one', [{ id: 2, checked: true, setUp, showTime: '["a","b"]', isShow: 0 }], { id: 2, checked: true, showTime: ['a', 'b'], setUp: { loginStatus: 1, popUpNumber: { type: 2, count: 3 } as never }, typeState: false, oldDay: '2026-3-1', isShow: 2, isPageShow: 0 }, true],
])('the notice pop-up after %s', async (_, popUpsConfig, record, checked) => {
  restart()
  useApp().setPopUpsConfig(kept)
  await tell({ popUpsConfig })
  expect(useApp().popUpsConfig).toEqual(record)
  expect(useSetting().noticeDialogConfig.checked).toBe(checked)
})
