/*
 * Checks the three decisions about an update: whether it is offered and can be declined, which
 * store has it, and which web address leads to it.
 */
import { expect, it } from 'vitest'
import { storeAddress, updateFor, webUpdateAddress } from './offer'

// Version 40031 is installed. The same number as minimum still lets the user decline, 40032
// doesn't; `undefined` means that no update is offered.
it.each([
  [{}, true],
  [{ minVersion: 40_031 }, true],
  [{ minVersion: 40_032 }, false],
  [{ version: 40_031 }, undefined],
  [{ minVersion: 0 }, undefined],
  [{ updateUrl: '' }, undefined],
])('an update with %j can be declined: %s', (facts, canClose) => {
  const told = { version: '40032', versionName: '4.0.32', minVersion: 40_000, updateMsg: '一\n二', updateUrl: 'https://a.example', ...facts }
  expect(updateFor(40_031, told)?.canClose).toBe(canClose)
})

// The platform is looked up before the channel, so `android_other` wins over `huawei`.
it.each([
  ['android_cn', 'huawei', 'appmarket://details?id='],
  ['android_cn', 'oppo', 'oppomarket://details?packagename='],
  ['android_other', 'huawei', 'market://details?id='],
  ['ios_cn', 'yyb', 'https://'],
  ['android_cn', 'google_cht', undefined],
  ['android_cn', '', undefined],
])('%s from "%s" goes to the store at %s', (appPlatform, channel, start) => {
  expect(storeAddress(appPlatform, channel)?.slice(0, start?.length)).toBe(start)
})

// Only Android keeps the characters as they are. Elsewhere `%E4` briefly becomes `%25E4` and is
// turned back, so nothing is encoded twice.
it.each([
  ['https://a.example/下载', '7', true, 'https://a.example/下载?id=7'],
  ['https://a.example/下', '', false, 'https://a.example/%E4%B8%8B'],
  ['https://a.example/%E4%B8%8B?from=app', '7', false, 'https://a.example/%E4%B8%8B?from=app&id=7'],
  ['https://a.example/#/public/appDownload', '7', true, 'https://a.example/#/public/appDownload'],
])('the web update %s with the landing page "%s"', (url, id, isAndroid, address) => {
  expect(webUpdateAddress(url, id, isAndroid)).toBe(address)
})
