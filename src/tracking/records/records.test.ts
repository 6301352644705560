/*
 * Drives the console, event and network recorders through a replaced `uni` and reads back what
 * reached storage. Each test imports its recorder after `beforeEach` has reset the modules,
 * installs it, then calls the hooked function as a page would. Time is faked, so newly added
 * entries are stored only when a test moves the clock. Assertions cover both what the original
 * function or caller received and what was kept.
 */
import type { ConsoleEntry } from './console'
import type { NetworkRecord } from './requests'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { STATISTICS_URL } from '@/config/hosts'

type Options = Partial<UniApp.RequestOptions>

const bus = new Map<string, (payload?: unknown) => void>()
let intercept: (options: Options) => void

beforeEach(() => {
  vi.useFakeTimers()
  // Recorders hold their lists in module variables; without the reset, entries of one test would
  // show up in the next.
  vi.resetModules()
  vi.stubGlobal('getCurrentPages', () => [{ route: 'pages/index/index' }])
  vi.stubGlobal('uni', {
    ...uni,
    $on: (event: string, listen: () => void) => bus.set(event, listen),
    addInterceptor: (_: string, { invoke }: { invoke: typeof intercept }) => intercept = invoke,
  })
})
afterEach(() => void vi.useRealTimers())

function kept<Entry>(entry: 'console' | 'request' | 'uniBus'): Entry[] {
  // Longer than the pauses of 3000 and 4000 milliseconds before a list is saved, so a pending save
  // has run.
  vi.advanceTimersByTime(5000)
  return JSON.parse(uni.getStorageSync(`devTools_cache_${entry}`) || '[]')
}

const toldStatistics = () => {
  vi.advanceTimersByTime(200)
  const records = uni.getStorageSync('global_stat_collect_data_v7') as string
  return records.split('^~').filter(Boolean).map(record => JSON.parse(record))
}

describe('the console', () => {
  const print = vi.fn()

  /** What the phone's framework calls for each line; a browser has only its console. */
  async function install(on: 'phone' | 'browser') {
    print.mockClear()
    // The spies must stand before `install`, because `hookConsole` takes the console's methods
    // then and prints through them later.
    for (const level of ['log', 'info', 'warn', 'error'] as const)
      vi.spyOn(console, level).mockImplementation((...values) => print(level, ...values))
    // Having `__log__` makes the proxy hook the framework instead of the console. The place moves
    // to the end so that both platforms share one expectation.
    if (on === 'phone')
      Object.assign(uni, { __log__: (level: string, place: string, ...values: unknown[]) => print(level, ...values, place) })
    const { consoleProxy } = await import('./console')
    consoleProxy.install()
    return (level: 'log' | 'warn' | 'error', ...values: unknown[]) => on === 'phone'
      ? (uni as unknown as { __log__: (...line: unknown[]) => void }).__log__(level, 'at a.ts:1', ...values)
      : console[level](...values)
  }

  it.each(['phone', 'browser'] as const)('on a %s is recorded without secrets, and still shown', async (on) => {
    const write = await install(on)
    const place = on === 'phone' ? ['at a.ts:1'] : []
    write('warn', '登录', { token: 'abc', id: 1 })
    write('log', 'token', 'abc')
    // With more values the mark is dropped whole; in the next call it is cut off the only text.
    // Neither line is recorded.
    write('error', '__ignoreReport__', '上传失败', 7)
    write('error', '__ignoreReport__上传失败')

    expect(print.mock.calls).toEqual([
      ['warn', '登录', { token: '', id: 1 }, ...place],
      ['log', 'token', '', ...place],
      ['error', '上传失败', 7, ...place],
      ['error', '上传失败', ...place],
    ])
    expect(kept<ConsoleEntry>('console')).toMatchObject([
      { type: 'log', list: ['token', '', ...place], page: 'pages/index/index' },
      { type: 'warn', list: ['登录', '{"token":"","id":1}', ...place] },
    ])
    expect(toldStatistics()).toMatchObject([
      { ty: 'p', d: { l: 'warn', m: ['登录', '{"token":"","id":1}', ...place].join('\n') } },
      { ty: 'p', d: { l: 'log' } },
    ])
  })

  it('tells errors apart, survives what can\'t be read, and forgets what a developer deletes', async () => {
    const write = await install('browser')
    const error = new TypeError('pwd=abc')
    // Reading this throws while the line is being recorded, so no entry is added and the error
    // goes straight to the original console method.
    const broken = {
      get value(): never {
        throw error
      },
    }
    write('error', error)
    write('log', broken)
    // A browser's single string is split at `---COMMA---` into three pieces. The last holds a
    // colon and one ` at `, so it parts again, giving `手办`, null, the object and `at a.ts:1`.
    write('log', '手办---COMMA------NULL------COMMA------BEGIN:JSON---{"a":1}---END:JSON--- at a.ts:1')
    expect(toldStatistics()).toMatchObject([{ ty: 'e', d: { t: 'console.error', m: 'pwd=', sf: '' } }, { ty: 'p' }])
    const lines = kept<ConsoleEntry>('console')
    expect(lines.map(({ list }) => list[0])).toEqual(['手办', expect.stringContaining('TypeError: pwd=\n')])
    expect(lines[0].list).toEqual(['手办', 'null', '{"a":1}', 'at a.ts:1'])

    // This entry was parsed from storage, so it is found by comparing time, page, type and printed
    // values, not by identity.
    bus.get('devTools_delConsoleItem')!(lines[0])
    expect(kept('console')).toEqual([lines[1]])
    bus.get('devTools_delConsoleAll')!()
    expect(kept('console')).toEqual([])
  })
})

it('events between pages are recorded and counted, without secrets and the calls that go by them', async () => {
  const heard = vi.fn()
  Object.assign(uni, { $emit: heard })
  const { busProxy } = await import('./bus')
  busProxy.install()
  const told: [string, object?][] = [['cartUpdate', { id: 1, token: 'abc' }], ['cartUpdate'], ['requestSuccess', { data: 'abc' }], ['devTools_delConsoleAll']]
  told.forEach(event => uni.$emit(...event))
  expect(heard.mock.calls).toEqual(told)
  // Names beginning with `devTools_` are skipped, `requestSuccess` is kept without its data, and
  // an event without values is stored as `[]`.
  expect(kept('uniBus')).toMatchObject([{ event: 'requestSuccess', data: '' }, { event: 'cartUpdate', data: '[]' }, { event: 'cartUpdate', data: '[{"id":1,"token":""}]', page: 'pages/index/index' }])
  expect(JSON.parse(uni.getStorageSync('devTools_cache_busCount'))).toEqual({ cartUpdate: 2, requestSuccess: 1 })
  bus.get('devTools_delBusAll')!()
  expect(kept('uniBus')).toEqual([])
})

describe('calls over the network', () => {
  const success = vi.fn()
  const fail = vi.fn()

  async function call(options: Options) {
    const { requestProxy } = await import('./requests')
    requestProxy.install()
    success.mockClear()
    fail.mockClear()
    // `invoke` replaces `success` and `fail` on this object, so the returned ones are wrapped
    // while the outer mocks remain the caller's own.
    const call = { url: 'https://api.brisoma.example/login?setToken=abc', method: 'POST' as const, success, fail, ...options }
    intercept(call)
    return call
  }

  const answer = (data: unknown) => ({ data, statusCode: 200, header: { 'set-cookie': 'abc' }, errMsg: 'request:ok', cookies: [] }) as UniApp.RequestSuccessCallbackResult

  it.each([
    ['global/login', { data: { key: 'abc-1' } }],
    ['google/login', { data: { key: 'abc-1' } }],
    ['wechat/unbindWeChatV2?loginType=iosWx', { message: 'abc-1' }],
    ['register/resetPwd', { data: 'abc-1' }],
    ['user/oldPasswordUpdate', { data: 'abc-1' }],
    ['pay/security/password/identity/verify', { data: 'abc-1' }],
    ['pay/security/password/identity/authorize', { data: 'abc-1' }],
  ])('keep nothing of the token that %s answers with', async (path, body) => {
    const { success: succeed } = await call({ url: `https://api.brisoma.example/api/front/${path}` })
    // `code` is looked up before `message`, so the statistics get `code:200` even where the token
    // is in `message`.
    succeed(answer({ code: 200, ...body }))
    const records = kept<NetworkRecord>('request')
    // An empty list would also lack the token, so the call must first prove to be recorded as
    // answered.
    expect(records).toMatchObject([{ type: 1 }])
    expect(JSON.stringify([records, toldStatistics()])).not.toContain('abc-1')
  })

  it('are recorded without secrets', async () => {
    const { success: succeed } = await call({ header: { 'Authori-zation': 'abc', 'lang': 'chs' }, data: { account: 'me', password: 'abc', captcha: '123456' } })
    // These 250 milliseconds become `0.250` in the record; for the statistics 0.25 / 100 rounds up
    // to 1, which times 100 gives 100.
    vi.advanceTimersByTime(250)
    const given = answer({ code: 200, data: { token: 'abc', list: 'a'.repeat(50_000) } })
    succeed(given)
    expect(success.mock.calls).toEqual([[given]])
    expect(toldStatistics()).toMatchObject([{ ty: 'n', d: { u: 'https://api.brisoma.example/login?setToken=', m: 'POST', c: 200, d: 100, r: ['Authori-zation', 'lang'], rh: ['set-cookie'], e: 'code:200' } }])

    const [record] = kept<NetworkRecord>('request')
    // The size is that of the whole answer, 50000 letters and 45 bytes of JSON around them, though
    // the stored body is cut to fit a row of 8192 bytes.
    expect(record).toMatchObject({ type: 1, useTime: '0.250', data: { account: 'me', password: '', captcha: '' }, responseBodySize: 50_045 })
    expect(JSON.stringify(record)).not.toContain('abc')
    expect(JSON.stringify(record).length).toBeLessThan(9000)
    expect(uni.getStorageSync('global_stat_collect_data_v7')).not.toContain('abc')
  })

  it('that fail are told too, those of the statistics never', async () => {
    const { fail: lose } = await call({})
    lose({ errMsg: 'request:fail timeout' })
    expect(fail).toHaveBeenCalledWith({ errMsg: 'request:fail timeout' })
    await call({ url: STATISTICS_URL })
    // Without an answer there is no status, hence the empty `c`. The second call leaves `invoke`
    // before a record begins, so one entry remains.
    expect(toldStatistics()).toMatchObject([{ d: { c: '', e: 'request:fail timeout' } }])
    expect(kept('request')).toMatchObject([{ type: 2 }])
  })

  it('come late or fail when a developer wants to see that', async () => {
    uni.setStorageSync('devtools_uniResLimitType', '4g')
    const late = await call({})
    late.success(answer(1))
    vi.advanceTimersByTime(499)
    expect(success).not.toHaveBeenCalled()
    vi.advanceTimersByTime(2501)
    expect(success).toHaveBeenCalledWith(expect.objectContaining({ data: 1, errMsg: expect.stringContaining('弱网延迟') }))

    uni.removeStorageSync('devtools_uniResLimitType')
    uni.setStorageSync('devtools_uniResTimeout', 100)
    const broken = await call({})
    // The answer arrives as a success, but `spoil` marks it as a failure without a pause, so
    // `settle` passes its data to `fail` at once.
    broken.success(answer(1))
    expect(success).not.toHaveBeenCalled()
    expect(fail).toHaveBeenCalledWith('[devTools]模拟请求失败结果！')
  })
})
