/*
 * Drives the request client from outside and checks what reaches a faked platform and how the
 * promises settle. Calls go through `request`; `answer` and `uploadFile` stand where the
 * platform's network functions would, so a test reads the sent address, headers and data from the
 * last mock call. The login comes from `shared`, connected before each test, and from storage, so
 * a test about logins has to set both sides. Time is faked, so waiting for a network or for
 * consent takes place only when a test moves the clock.
 */
import type { RequestData, RequestOptions } from '.'
import type { Method } from './methods'
import { createHmac } from 'node:crypto'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { request } from '.'
import { ajaxErrCount } from './failures'
import { getClosure } from './maintenance'
import { connectSharedState } from './sharedState'

/**
 * Created once for the whole file, but given their behaviour in `beforeEach`, because the teardown
 * resets them.
 */
const answer = vi.fn()
const uploadFile = vi.fn()
const showModal = vi.fn()
const redirectTo = vi.fn()
const networkType = vi.fn()
const shared = { isLoggedIn: vi.fn(), restoreLogin: vi.fn(), logout: vi.fn() }

// A test that needs another answer, network or login overrides these defaults in its own body;
// later settings win.
beforeEach(() => {
  // The frozen clock makes `X-Timestamp` predictable, and expiry times in the tests are chosen
  // around it.
  vi.useFakeTimers({ now: 1_700_000_000_000 })
  vi.stubGlobal('getCurrentPages', () => [{ route: 'subPackages/pagesOther/goods_details/index' }])
  // The spread keeps the rest of the existing `uni`, such as the storage functions that the tests
  // call directly.
  vi.stubGlobal('uni', {
    ...uni,
    request: answer.mockResolvedValue({ statusCode: 200, data: { code: 200 } }),
    uploadFile: uploadFile.mockImplementation(({ success }) => success({ statusCode: 200, data: '{"code":200,"data":7}' })),
    showModal: showModal.mockResolvedValue({ confirm: false }),
    redirectTo: redirectTo.mockResolvedValue({}),
    hideLoading: () => {},
    getNetworkType: networkType.mockResolvedValue({ networkType: 'wifi' }),
    getSystemInfoSync: () => ({ platform: 'android' }),
  })
  connectSharedState(shared)
  shared.isLoggedIn.mockReturnValue(true)
  // This text is what the header tests expect to find again, and what the logout tests expect to
  // be gone.
  uni.setStorageSync('LOGIN_STATUS_TOKEN', 'the token')
  // Vitest runs a function returned from `beforeEach` after the test.
  return async () => {
    // Waiting calls are run out while the clock is still faked and the mocks still answer; in
    // another order they could reach into the next test.
    await vi.runAllTimersAsync()
    vi.useRealTimers()
    vi.resetAllMocks()
  }
})

describe('the signature of a call', () => {
  // `sent` is the address after the base, `query` the signed lines in their sorted order, `body`
  // the signed body. `travels` is needed only where the data sent differs from the data signed, as
  // in forms.
  interface Case { method: Method, path: string, data?: RequestData, options?: RequestOptions, isForm?: boolean, sent: string, query?: string[], body?: string, travels?: string }

  // Names sort by character code, so `B` comes before `key`. A member without a value is signed as
  // `site=` in an address but dropped from a body, where null stays. An address is signed decoded:
  // `sizes=S%2CM` travels, `sizes=S,M` is signed. A form signs the number 5 but sends the text
  // "5".
  it.each<[string, Case]>([
    ['a search with Chinese and reserved characters', {
      method: 'get',
      path: 'search?page=1&key=a=b',
      data: { word: 'R&B 手办=?', sizes: ['S', 'M'], range: { min: 5 }, site: undefined, B: 1.50 },
      sent: 'search?page=1&key=a=b&word=R%26B%20%E6%89%8B%E5%8A%9E%3D%3F&sizes=S%2CM&range=%7B%22min%22%3A5%7D&site=&B=1.5',
      query: ['B=1.5', 'key=a=b', 'page=1', 'range={"min":5}', 'site=', 'sizes=S,M', 'word=R&B 手办=?'],
    }],
    ['an order with nested data and members without a value', {
      method: 'post',
      path: 'order?from=%E5%95%86%E5%9F%8E&off=50%&new',
      data: { z: { note: '请“小心”\n', gone: undefined, none: null }, gone: undefined, a: [1, { b: true }] },
      sent: 'order?from=%E5%95%86%E5%9F%8E&off=50%&new',
      query: ['from=商城', 'new=', 'off=50%'],
      body: '{"z":{"note":"请“小心”\\n","none":null},"a":[1,{"b":true}]}',
    }],
    ['a form with numbers', {
      method: 'post',
      path: 'cart/num',
      data: { id: 5, number: 2, mark: '7', note: undefined },
      isForm: true,
      sent: 'cart/num',
      body: '{"id":5,"number":2,"mark":"7"}',
      travels: '{"id":"5","number":"2","mark":"7"}',
    }],
    ['a deletion', { method: 'delete', path: 'cart/list', data: { ids: [3, 5] }, sent: 'cart/list?ids=3%2C5', query: ['ids=3,5'] }],
    ['a call without data', { method: 'post', path: 'logout', data: { gone: undefined }, sent: 'logout' }],
    ['an upload', { method: 'post', path: 'upload/image', options: { isUpload: true, uploadOptions: { filePath: 'a.png', name: 'file' } }, sent: 'upload/image' }],
  ])('%s covers what is sent', async (_, { method, path, data, options = {}, isForm, sent, query = [], body = '', travels = body || '{}' }) => {
    // The nonce takes 16 characters, each from floor(0.5 × 36) = 18, which is "i" in base 36.
    vi.spyOn(Math, 'random').mockReturnValue(0.5)
    await request[method](path, data, options, isForm)
    const [{ url, header, data: sentData, timeout, ...more }] = (options.isUpload ? uploadFile : answer).mock.lastCall!
    expect(url).toBe(`https://api.brisoma.example/api/front/${sent}`)
    if (options.isUpload) {
      expect(more).toMatchObject(options.uploadOptions!)
      // A multipart body needs a content type that names its boundary, which is known only where
      // the body is built.
      expect(header).not.toHaveProperty('content-type')
    }
    else {
      // Compared as text, since the signature covers the text of the body and so the order of its
      // members too.
      expect(JSON.stringify(sentData)).toBe(travels)
      expect(timeout).toBe(60_000)
    }
    // Spelled out by hand rather than with the client's own helpers. The path goes without its
    // query, and an empty body still leaves its line, so the text then ends in a line break after
    // BODY.
    const text = [method.toUpperCase(), `/api/front/${sent.split('?')[0]}`, '1700000000000', 'iiiiiiiiiiiiiiii', 'HEADERS', 'QUERY', ...query, 'BODY', body].join('\n')
    // Node's own HMAC checks the result of the other library that the client signs with.
    expect(header).toMatchObject({
      'X-Timestamp': '1700000000000',
      'X-Nonce': 'iiiiiiiiiiiiiiii',
      'X-Signature': createHmac('sha256', 'a key for the tests').update(text).digest('hex'),
    })
  })

  it('covers the headers that it is asked to', async () => {
    // Asked for out of order, in mixed case and with one that isn't sent: the signed lines are
    // lower-cased and sorted, and `Absent` gets no line at all.
    await request.get('user', undefined, { signHeaders: ['platform', 'Clientid', 'Absent'] })
    const { header } = answer.mock.lastCall![0]
    // Time and nonce are read back from the call, as `Math.random` isn't fixed here.
    const text = ['GET', '/api/front/user', header['X-Timestamp'], header['X-Nonce'], 'HEADERS', `clientid=${header.Clientid}`, 'platform=app', 'QUERY', 'BODY', ''].join('\n')
    expect(header['X-Signature']).toBe(createHmac('sha256', 'a key for the tests').update(text).digest('hex'))
  })
})

it('a call bridges a moment without a network, and is then sent as it was asked for', async () => {
  // Only the first look at the network finds none; the next one gets the default, wifi.
  networkType.mockResolvedValueOnce({ networkType: 'none' })
  const query = { page: 1 }
  const call = request.get('products', query)
  // Changed while the call waits. The address must still say page 1, so the data has to be taken
  // at the time of the call.
  query.page = 2
  // One millisecond short of the 300 after which the network is looked at again.
  await vi.advanceTimersByTimeAsync(299)
  expect(answer).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  await call
  expect(answer.mock.lastCall![0].url).toMatch(/products\?page=1$/)
})

it('a call gives up without a network, and isn\'t sent when it is back', async () => {
  networkType.mockResolvedValue({ networkType: 'none' })
  const call = request.post('order')
  // Attached before the clock moves; otherwise the promise would reject with nobody listening,
  // which Vitest reports as an error.
  const failure = expect(call).rejects.toMatchObject({ kind: 'offline', isUnsent: true, message: '网络异常，请检查网络后重试' })
  await vi.advanceTimersByTimeAsync(3000)
  await failure
  // A call reported as failed must not go out later, or an order could be placed that the user
  // believes has failed.
  networkType.mockResolvedValue({ networkType: 'wifi' })
  await vi.advanceTimersByTimeAsync(3000)
  expect(answer).not.toHaveBeenCalled()
})

describe('the headers of a call', () => {
  // The host decides who hears the token. In the disguised address the part before the @ is a user
  // name, and the host is what follows it.
  it.each([
    ['the API host', 'user', {}, 'the token'],
    ['the web mall', 'https://m.brisoma.example/page', { noBaseUrl: true }, 'the token'],
    ['a stranger', 'https://elsewhere.example/api/front/user', { noBaseUrl: true }, undefined],
    ['a stranger in disguise', 'https://api.brisoma.example@elsewhere.example/', { noBaseUrl: true }, undefined],
    ['the API host, unnamed', 'user', { noToken: true }, undefined],
  ])('tell the login to %s: %s', async (_, path, options, token) => {
    await request.get(path, undefined, options)
    expect(answer.mock.lastCall![0].header['Authori-zation']).toBe(token)
  })

  // An object and a text outside printable ASCII both fail `fitsHeader`, so
  // `getOrRestoreStorageSync` makes a new id: 36 characters of a UUID and one digit more.
  it.each([[{ id: 1 }], ['坏\n了']])('tell a new client id in place of the damaged %j', async (stored) => {
    uni.setStorageSync('Zorvik_client_id', stored)
    await request.get('user')
    expect(answer.mock.lastCall![0].header.Clientid).toMatch(/^[\da-f-]{37}$/)
  })

  it('tell nothing of an iPhone whose user is reading the terms, and no other call goes out until he has agreed', async () => {
    Object.entries({ Zorvik_appPlatform: 'ios_cn', AfUserId: 'af-1', adProType: 'yyb', mobile_oaid: 'oaid-1', mobile_imei: 'none' }).forEach(([key, value]) => uni.setStorageSync(key, value))
    // Not awaited here, since it settles only after the consent given further down.
    const installation = request.post('ad/active', { idfa: 'A1B2' }, { noAuth: true })
    await request.get('agreement/info', undefined, { noAuth: true, beforeConsent: true })
    const names = Object.keys(answer.mock.lastCall![0].header)
    // The identifiers were put into storage above, so their absence means they were held back, not
    // that there were none.
    expect(names.filter(name => /clientid|idfa|user|imei|oaid/i.test(name))).toEqual([])
    await vi.advanceTimersByTimeAsync(1000)
    expect(answer).toHaveBeenCalledOnce()
    uni.setStorageSync('appPrivacyDialogShow', 'yes')
    // Time enough for the waiting call to notice the consent; awaiting it then proves that it did
    // go out.
    await vi.advanceTimersByTimeAsync(200)
    await installation
  })

  it('tell a client id that stays, and a PC when asked to', async () => {
    await request.get('user')
    await request.get('user', undefined, { forcePc: true })
    const [first, second] = answer.mock.calls.map(([{ header }]) => header)
    expect(first).toMatchObject({ 'platform': 'app', 'system': 'android', 'Appplatform': 'android_cn', 'App-Version': '40031', 'Origin-channel': 'android_cn', 'lang': 'chs' })
    // A version 4 UUID, marked by the 4 and by one of 8, 9, a or b, followed by a digit from 0 to
    // 6.
    expect(first.Clientid).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}[0-6]$/)
    expect(second).toMatchObject({ 'Clientid': first.Clientid, 'platform': 'h5', 'system': 'windows', 'Appplatform': 'other', 'Origin-channel': 'h5_other' })
  })
})

describe('an answer', () => {
  // The first value is the code in the body, while `status` is that of HTTP, 200 unless given. A
  // row without `fails` must resolve with the whole answer. The service's own message wins over
  // the standard text, and `counts` tells whether the failure adds to `ajaxErrCount`.
  it.each<[string, unknown, { status?: number, options?: RequestOptions, fails?: string, kind?: string, counts?: boolean }]>([
    ['200', { code: 200, data: 1 }, {}],
    ['400', { code: 400, message: '缺少参数' }, { fails: '缺少参数', counts: true }],
    ['403 without a message', { code: 403 }, { fails: '没有相关权限', counts: true }],
    ['403 for an expired coupon', { code: 403, message: '优惠券已过期' }, { fails: '优惠券已过期', counts: true }],
    ['404 without a message', { code: 404 }, { fails: '没有找到相关数据', counts: true }],
    ['500', { code: 500, message: '库存不足' }, { fails: '库存不足' }],
    ['500 to who takes anything', { code: 500 }, { options: { noVerify: true } }],
    ['504', { code: 504 }, { fails: '系统异常', kind: 'offline', counts: true }],
    ['4003', { code: 4003, message: '地区受限' }, { fails: '地区受限' }],
    ['an unknown code', { code: 7, message: '没听说过' }, { fails: '没听说过' }],
    ['no answer at all', '', { fails: '请求失败', kind: 'offline' }],
    ['a page of a proxy', '<html>', { fails: '请求失败', kind: 'offline' }],
    ['status 502', '<html>', { status: 502, fails: '请求失败', kind: 'offline', counts: true }],
    ['status 400 with a reason', { message: '文件太大' }, { status: 400, fails: '文件太大', counts: true }],
  ])('%s', async (_, data, { status = 200, options, fails, kind = 'refused', counts = false }) => {
    answer.mockResolvedValue({ statusCode: status, data })
    // The counter lives in its module and carries over between tests, so only the difference
    // counts.
    const before = ajaxErrCount.value
    const call = request.get('any', undefined, options)
    await (fails === undefined ? expect(call).resolves.toEqual(data) : expect(call).rejects.toMatchObject({ kind, message: fails }))
    expect(ajaxErrCount.value - before).toBe(counts ? 1 : 0)
  })

  it('that never comes is a failure', async () => {
    answer.mockRejectedValue({ errMsg: 'request:fail timeout' })
    await expect(request.get('any')).rejects.toMatchObject({ kind: 'offline', message: '请求失败' })
  })

  it('may be a bare list of recommended goods', async () => {
    answer.mockResolvedValue({ statusCode: 200, data: [1, 2] })
    expect(await request.get('commonMallData/getHorizontalProducts?page=1')).toEqual([1, 2])
  })

  // Without a message the closure gets the standard text, of which 由于 is the beginning; the
  // percent sign must come through unchanged.
  it.each([
    [{ code: 4001 }, { message: expect.stringContaining('由于') }],
    [{ code: 4001, message: '维护中 50%' }, { message: '维护中 50%' }],
    [{ code: 4002 }, { type: 'hkmt' }],
  ])('%j brings the maintenance page, once for all calls and again when that failed', async (data, closure) => {
    answer.mockResolvedValue({ statusCode: 200, data })
    // Only the first redirect fails, which lets the third call below try again.
    redirectTo.mockRejectedValueOnce(new Error('busy'))
    vi.spyOn(console, 'error').mockReturnValue()
    // Started together, so both hear of the closure while a single redirect is under way.
    const results = await Promise.allSettled([request.get('any'), request.get('any')])
    expect(results).toMatchObject(Array.from({ length: 2 }).fill({ reason: { kind: 'maintenance', answer: data } }))
    expect(redirectTo.mock.calls).toEqual([[{ url: '/subPackages/pagesB/maintenance/index' }]])
    await request.get('any').catch(() => {})
    expect(redirectTo).toHaveBeenCalledTimes(2)
    expect(getClosure()).toEqual(closure)
  })

  it('of a closed service leaves alone who went on from the maintenance page', async () => {
    // The maintenance page lies beneath another page that was opened from it; a redirect would
    // throw the user out of that one.
    vi.stubGlobal('getCurrentPages', () => [{ route: 'subPackages/pagesB/maintenance/index' }, { route: 'public/webview' }])
    answer.mockResolvedValue({ statusCode: 200, data: { code: 4001 } })
    await expect(request.get('any')).rejects.toMatchObject({ kind: 'maintenance', isShown: false })
    expect(redirectTo).not.toHaveBeenCalled()
  })
})

describe('the login', () => {
  it('is needed before anything is sent', async () => {
    shared.isLoggedIn.mockReturnValue(false)
    // In seconds, one before the faked now of 1,700,000,000, so the stored token has just expired
    // and is removed.
    uni.setStorageSync('EXPIRES_TIME', 1_699_999_999)
    await expect(request.get('user')).rejects.toMatchObject({ kind: 'login', message: '未登录' })
    expect(answer).not.toHaveBeenCalled()
    expect(uni.getStorageSync('LOGIN_STATUS_TOKEN')).toBe('')
  })

  it('is taken over from storage, with a damaged user left out', async () => {
    shared.isLoggedIn.mockReturnValue(false)
    // JSON cut off in the middle; the token alone is enough to restore the login.
    uni.setStorageSync('USER_INFO', '{"uid":')
    await request.get('user')
    expect(shared.restoreLogin).toHaveBeenCalledWith('the token', undefined)
  })

  it.each([401, 410000, 410001, 410002])('ends once when many calls hear %d, and asks once for another', async (code) => {
    answer.mockResolvedValue({ statusCode: 200, data: { code } })
    // Mimics the real effect of a logout, so that the calls answered later find the login already
    // ended.
    shared.logout.mockImplementation(() => shared.isLoggedIn.mockReturnValue(false))
    await Promise.allSettled(Array.from({ length: 10 }, () => request.get('user')))
    expect(shared.logout).toHaveBeenCalledOnce()
    expect(showModal).toHaveBeenCalledOnce()
    expect(uni.getStorageSync('LOGIN_STATUS_TOKEN')).toBe('')
  })

  it('that began meanwhile outlives the end of the last one', async () => {
    // The login changes while the call is under way, so the refusal concerns the old token and
    // must not end the new login.
    answer.mockImplementation(async () => {
      uni.setStorageSync('LOGIN_STATUS_TOKEN', 'a new token')
      return { statusCode: 200, data: { code: 410000 } }
    })
    await expect(request.get('user')).rejects.toMatchObject({ kind: 'login', code: 410000 })
    expect(shared.logout).not.toHaveBeenCalled()
    expect(uni.getStorageSync('LOGIN_STATUS_TOKEN')).toBe('a new token')
  })

  it('is asked for, but not ended, when a guest goes too far', async () => {
    shared.isLoggedIn.mockReturnValue(false)
    uni.removeStorageSync('LOGIN_STATUS_TOKEN')
    // An ordinary code 500; it is the message that tells of the missing login.
    answer.mockResolvedValue({ statusCode: 200, data: { code: 500, message: '用户未登录' } })
    await expect(request.get('any', undefined, { noAuth: true })).rejects.toThrow('用户未登录')
    expect(showModal).toHaveBeenCalledOnce()
    expect(shared.logout).not.toHaveBeenCalled()
  })
})
