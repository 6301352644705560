/*
 * Checks the way back to a web page that sent its user here to log in: reading its address,
 * keeping it for one return, and building the link that hands over the login. Storage is the
 * shared state, so the cases write and remove the keys they need.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { CN_WEB, TEST_WEB } from '@/config/hosts'
import { removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { buildHostOpenFunUrl, markHostLoginReopen, parseHostLoginBack, takeHostLoginReopen } from './hostLogin'

/**
 * The bare `%` at the end of the route is on purpose: decoding this text once too often would
 * throw, so the address must be read before each decoding.
 */
const address = (host: string) => JSON.stringify({ o: host, r: '/goods?id=1&name=100%' })
const encoded = (text: string, times: number): string => times ? encoded(encodeURIComponent(text), times - 1) : text

afterEach(() => {
  vi.useRealTimers()
})

// Four passes each read first and decode afterwards. Encoded three times, the text is plain on the
// fourth pass; encoded five times, it is still encoded once when that pass reads it.
it.each([
  ['as it is', address(CN_WEB), true],
  ['encoded three times', encoded(address(CN_WEB), 3), true],
  ['encoded five times', encoded(address(CN_WEB), 5), false],
  ['of a foreign host', address('https://elsewhere.example'), false],
  ['of a host that only begins like ours', address(`${CN_WEB}.elsewhere.example`), false],
  ['of a host behind a user name like ours', address(`${CN_WEB}@elsewhere.example`), false],
  ['without a route', JSON.stringify({ o: CN_WEB }), false],
  ['that is no text', { o: CN_WEB, r: '/' }, false],
])('a return address %s', (_, text, isGood) => {
  expect(parseHostLoginBack(text)).toEqual(isGood ? { o: CN_WEB, r: '/goods?id=1&name=100%' } : null)
})

it('a web page is returned to once, within five minutes, and only to ours', () => {
  vi.useFakeTimers()
  markHostLoginReopen(address(CN_WEB))
  expect([takeHostLoginReopen(), takeHostLoginReopen()]).toEqual([address(CN_WEB), ''])
  markHostLoginReopen(address(CN_WEB))
  // One second more than the 300,000 ms that an address is kept.
  vi.advanceTimersByTime(301_000)
  expect(takeHostLoginReopen()).toBe('')
  markHostLoginReopen(address('https://elsewhere.example'))
  expect(takeHostLoginReopen()).toBe('')
})

it('the login is handed only to a web site of the running environment', () => {
  safeSetStorageSync('LOGIN_STATUS_TOKEN', 'mine')
  safeSetStorageSync('Zorvik_client_id', 'phone')
  safeSetStorageSync('Zorvik_appVersion', 7)
  expect(buildHostOpenFunUrl(address(CN_WEB)))
    .toBe(`${CN_WEB}/public/openFun?inApp=1&setToken=mine&setLang=chs&clientId=phone&appVersion=7&nextGoPage=%2Fgoods%3Fid%3D1%26name%3D100%25`)
  // The host must equal an entry of `webMalls` as a whole, so even a path after our own host rules
  // it out.
  expect([TEST_WEB, `${CN_WEB}/elsewhere`, 'https://elsewhere.example'].map(host => buildHostOpenFunUrl(address(host)))).toEqual(['', '', ''])
  removeStorageSync('LOGIN_STATUS_TOKEN')
  expect(buildHostOpenFunUrl(address(CN_WEB))).toBe('')
})
