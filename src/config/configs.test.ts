/*
 * Checks which API host, web mall and network line follow from what lies in storage. `configs.ts`
 * works these out while it loads, so `start` stores the values first and imports the module
 * afterwards, and resetting the modules before each case makes it run again. The cases count on
 * finding nothing of an earlier one, since a leftover custom host would win over the line.
 */
import type { StoredValues } from './storageKeys'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import * as hosts from './hosts'

const { PROD_CN_API, PROD_COM_API, PROD_COM_API_Q, PRE_RELEASE_API, TEST_API, CN_WEB, COM_WEB, PRE_RELEASE_WEB, TEST_WEB } = hosts

type Stored = { [Key in keyof StoredValues]?: unknown }

/** The configuration as a start with these values in storage works it out. */
async function start(stored: Stored) {
  for (const [key, value] of Object.entries(stored))
    uni.setStorageSync(key, value)
  return (await import('./configs')).configs
}

beforeEach(() => {
  vi.resetModules()
  // A mock outlives the reset of the modules, so without this a case that runs after the
  // development builds could still get their `sandboxHost`.
  vi.doUnmock('./hosts')
})

describe('the hosts of a start', () => {
  it.each<[string, Stored, string, string, string]>([
    ['the first', {}, PROD_CN_API, CN_WEB, '1'],
    ['another line, overseas', { network_line_mode: '2', Zorvik_appPlatform: 'ios_other' }, PROD_COM_API, COM_WEB, '2'],
    ['the third line, stored as a number', { network_line_mode: 3 }, PROD_COM_API_Q, CN_WEB, '3'],
    ['a line that doesn\'t exist', { network_line_mode: '7' }, PROD_CN_API, CN_WEB, '1'],
    ['a host of one\'s own before the line', { network_line_mode: '3', debug_diy_envApi: 'https://me.example' }, 'https://me.example', CN_WEB, '3'],
    ['the test host', { debug_diy_envApi: TEST_API }, TEST_API, TEST_WEB, '1'],
    ['the host before a release', { debug_diy_envApi: PRE_RELEASE_API, Zorvik_appPlatform: 'other' }, PRE_RELEASE_API, PRE_RELEASE_WEB, '1'],
    ['damaged values', { network_line_mode: { a: 1 }, Zorvik_appPlatform: 5 }, PROD_CN_API, COM_WEB, '1'],
    ['a damaged host', { debug_diy_envApi: '{"type":' }, PROD_CN_API, CN_WEB, '1'],
  ])('%s', async (_, stored, api, web, line) => {
    const { HTTP_REQUEST_URL, HTTP_H5_URL } = await start(stored)
    expect([HTTP_REQUEST_URL, HTTP_H5_URL]).toEqual([api, web])
    // Loading also repairs the stored line: the number 3 becomes "3", while "7" or an object
    // becomes "1".
    expect(uni.getStorageSync('network_line_mode')).toBe(line)
  })

  it.each([
    ['', 'http://127.0.0.1:8100'],
    [PROD_COM_API, 'http://127.0.0.1:8100'],
    ['http://192.168.0.7:8100', 'http://192.168.0.7:8100'],
  ])('a development build with %j stored talks to %s', async (stored, api) => {
    vi.doMock('./hosts', () => ({ ...hosts, sandboxHost: 'http://127.0.0.1:8100' }))
    expect((await start({ debug_diy_envApi: stored })).HTTP_REQUEST_URL).toBe(api)
  })
})
