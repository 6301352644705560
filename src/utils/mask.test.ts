/*
 * Checks what `mask` empties and what it leaves. The first table expects secrets to go by name or
 * notation, the second expects harmless look-alikes back unchanged. Logins given to `keepSecret`
 * stay in a set of the module, so they still apply in the test of speed, which comes last.
 */
import { expect, it } from 'vitest'
import { keepSecret, mask } from './mask'

const secret = 'kR7-geheim'
const link = `https://m.brisoma.example/p?lang=chs&setToken=${secret}&x=1`
const encode = encodeURIComponent
const cyclic: Record<string, unknown> = { id: 1, token: secret }
cyclic.self = cyclic

// Emptied values keep their type: 4111 becomes 0, a text ''. A `code` of '0042' goes because it
// has four digits and no `message` or `data` beside it; 410000 stays, having both.
it.each<[string, unknown, unknown]>([
  ['a login', { account: '138', password: secret, captcha: '0042', code: '0042' }, { account: '138', password: '', captcha: '', code: '' }],
  ['an answer, whose own code is none', { code: 410000, message: 'ok', data: { token: secret, isSetPassword: true } }, { code: 410000, message: 'ok', data: { token: '', isSetPassword: true } }],
  ['a card', { card_number: 4111, card_expire: '05/27', security_code: '123', cardholder_name: 'A B', payType: 'cardpay' }, { card_number: 0, card_expire: '', security_code: '', cardholder_name: '', payType: 'cardpay' }],
  ['headers', { 'Authori-zation': secret, 'lang': 'chs' }, { 'Authori-zation': '', 'lang': 'chs' }],
  ['names beside their values', [{ k: 'qvnToken', v: secret }, ['payPassword', secret], { name: 'site', value: 'x' }], [{ k: 'qvnToken', v: '' }, ['payPassword', ''], { name: 'site', value: 'x' }]],
  ['a whole record that is secret', { myTOKEN: { value: [secret, 7] } }, { myTOKEN: { value: ['', 0] } }],
  ['a circle', cyclic, { id: 1, token: '', self: '…' }],
  ['an address', link, link.replace(secret, '')],
  ['an address in an address', `/public/webview?url=${encode(link)}&bar=1`, `/public/webview?url=${encode(link.replace(secret, ''))}&bar=1`],
  ['one deeper', `/a?u=${encode(`/b?u=${encode(link)}`)}`, `/a?u=${encode(`/b?u=${encode(link.replace(secret, ''))}`)}`],
  ['a secret with an encoded "&"', `checkPassword?pwd=${encode('a&b')}&code=123456&n=1`, 'checkPassword?pwd=&code=&n=1'],
  ['JSON in a text in JSON', { data: JSON.stringify({ q: JSON.stringify({ token: [secret], n: 1 }) }) }, { data: JSON.stringify({ q: JSON.stringify({ token: [''], n: 1 }) }) }],
  ['JSON in an address', `/a?d=${encode(JSON.stringify({ token: secret, n: 1 }))}`, `/a?d=${encode(JSON.stringify({ token: '', n: 1 }))}`],
  ['JSON that was cut off', `{"a":"{\\"token\\":\\"${secret}`, '{"a":"{\\"token\\":\\"'],
  ['a line of a log', `login {"token":"${secret}"} Authori-zation: Bearer ${secret}`, 'login {"token":""} Authori-zation: Bearer '],
  ['a date', new Date(0), '1970-01-01T00:00:00.000Z'],
])('%s', (_, value, masked) => expect(mask(value)).toEqual(masked))

// Eight digits after `code=` are neither four to six nor sixteen characters, so the link stays.
it.each<[string, unknown]>([
  ['what holds none', { list: [1, null, true], text: 'token 过期, code:410000' }],
  ['the id of a product', { goodsId: 'a1b2c3d4e5f60718293a4b5c6d7e8f90' }],
  ['what was searched for', { keyword: 'ポケカ トークン token: ピカチュウ' }],
  ['a link to a product', { keyword: 'https://shop.example/item?code=49012345' }],
])('%s stays as it is', (_, value) => expect(mask(value)).toEqual(value))

it('a login is left out wherever it strays to, also after the next one has come', () => {
  const logins = ['0123456789abcdef0123456789abcdef', 'b/7+x==0123']
  const strays = (login: string) => [login, { message: `hello ${login}!` }, `/a/${encode(login)}/b`, JSON.stringify({ v: [login] }), { [login]: 1 }, new Error(login)]
  logins.forEach(keepSecret)
  keepSecret('')
  // Shorter than eight characters, so not kept; otherwise the "a" in '/a//b' would vanish too.
  keepSecret('a')
  for (const login of logins) {
    // Room for 10 leaves 9 characters here. Logins go before the cut; after it, '..0123456' would
    // remain and match no kept text.
    const masked = JSON.stringify([mask(strays(login)), mask(`..${login}`, 10)])
    expect(masked).toContain('/a//b')
    expect(masked).not.toContain(login.slice(0, 5))
    // The encoded 'b%2F7…' doesn't contain 'b/7+x', so it needs a check of its own.
    expect(masked).not.toContain(encode(login))
  }
})

it('is quick with whatever comes', () => {
  const list = Array.from({ length: 200_000 }, (_, id) => ({ id, link }))
  // Past some forty parents `mask` puts '…', so 100,000 levels can't exhaust the stack.
  const nested = Array.from({ length: 100_000 }).reduce(inner => ({ inner }), {})
  // 'token' can begin a match at 100,000 places; reading to the end from each would take far too
  // long.
  const texts = ['a', 'token', '%25', '[', 'token="', '\\', 'a=1&', ' token ='].map(piece => piece.repeat(500_000 / piece.length))
  const begun = performance.now()
  // Room counts names and texts, not quotes or braces, so the JSON may exceed 10,000 characters.
  expect(JSON.stringify(mask(list, 10_000)).length).toBeLessThan(20_000)
  texts.forEach(text => mask(text))
  mask(nested)
  expect(performance.now() - begun).toBeLessThan(2000)
})
