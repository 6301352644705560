/*
 * Starts the service in this process and checks its answers over HTTP, as a client gets them. One
 * service runs for the whole suite, and its world is made anew before each test, so a test may
 * change offers, coupons and users without a trace in the next. `call` sends a request and gives
 * back the envelope; `detailOf` and the helpers in the groups build on it. Several tests also
 * reach into `service.world` between two calls, change an offer there, and look at how the next
 * answer differs, which works because service and tests share the same objects.
 */
import type { Service } from './service'
import type { Offer } from './world/offer'
import type { AddressForm } from '@/api/address'
import type { CollectedProduct } from '@/api/collections'
import type { LoginAnswer } from '@/api/login'
import type { Address } from '@/domain/account/user'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { HomeGroups } from '@/domain/home/home'
import type { ListedProduct, ProductDetail } from '@/domain/product/product'
import { readFileSync } from 'node:fs'
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { isBannerShown, noHomeGroups } from '@/domain/home/home'
import { goodsPageOf } from '@/domain/links/goodsPage'
import { builtInSites } from '@/domain/sites/site'
import { parseSerializedObjectArray } from '@/utils/json'
import { startService } from './service'
import { theCode } from './world/codes'
import { demoAccount } from './world/users'

/**
 * Set only once `beforeAll` has run. The body of a `describe` runs earlier, so it may use this
 * only inside functions that the tests call.
 */
let service: Service

// With no options the system picks a free port, and calls need no signature.
beforeAll(async () => void (service = await startService()))
// This replaces the world itself, so an offer found in one test is no longer the service's own in
// the next.
beforeEach(() => service.reset())
afterAll(() => service.close())

/**
 * A body makes the call a POST, its absence a GET; without a token the caller is a guest. The HTTP
 * status isn't looked at: a refused call resolves like any other, and tests tell it by `code`.
 */
async function call<T>(path: string, { token = '', body }: { token?: string, body?: object } = {}): Promise<{ code: number, message: string, errorCode?: string, data: T }> {
  const answer = await fetch(`${service.address}/api/front/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'authori-zation': token, ...body && { 'content-type': 'application/json' } },
    body: body && JSON.stringify(body),
  })
  return answer.json()
}

/**
 * The parameters are encoded here, as an id may hold characters that mean something in a URL.
 * `more` is appended as it stands and has to begin with "&". Only `data` comes back, so a refusal
 * has to be checked with `call`.
 */
const detailOf = async (originSite: string, id: string, more = '') =>
  (await call<{ fromCache: boolean, detail: ProductDetail }>(`v2/products/detail?${new URLSearchParams({ originSite, id })}${more}`)).data

/** Everything that a record tells, however deep it stands. */
const valuesIn = (record: unknown): unknown[] =>
  record instanceof Object ? Object.values(record).flatMap(valuesIn) : [record]

describe('the goods of the stand-in service', () => {
  it.each(builtInSites)('%s: what the list shows is what the detail page shows', async (site) => {
    const { list, total } = (await call<{ list: ListedProduct[], total: number }>(`commonMallData/productList?limit=100&originSite=${site}`)).data
    // Shows that the one page of 100 holds everything; a site with more than 100 goods would fail
    // here.
    expect(list.length).toBe(total)
    expect(new Set(list.map(({ externalId }) => externalId)).size).toBeGreaterThanOrEqual(40)
    for (const product of list) {
      const { storeName, image, price, auctionsPrice, secondPrice } = product
      // The id comes from the client's own way of opening a product, so the test also proves that
      // the links of the list lead to a record.
      const id = String(goodsPageOf(product, [], {}).data.id)
      // Some offers are refused or known only to their site's own call. Both marks are lifted on
      // the service's own object, or the common call would have no detail to compare. An id that
      // finds nothing makes this line throw.
      Object.assign(service.world.products.find(site, id)!, { refused: undefined, ownCallOnly: false })
      // The related list is taken out, so that a name or price in it can't pass for one of the
      // product's own.
      const { relatedList, ...detail } = (await detailOf(site, id)).detail
      const told = valuesIn(detail)
      expect(told).toContain(storeName)
      expect(told).toContain(image)
      // Prices may be text or missing. As numbers, "1200" equals 1200, while 0 and NaN drop out
      // and aren't looked for.
      for (const yen of [price, auctionsPrice, secondPrice].map(Number).filter(Boolean))
        expect(told).toContain(yen)
    }
  })

  it.each([['products/mercari?', 0], ['commonMallData/productList?originSite=MAGI&', 1]])('%s gives each product on one page', async (path, first) => {
    // One endpoint counts its pages from 0 and the other from 1, which `first` evens out.
    const pages = await Promise.all([0, 1, 2].map(page => call<{ list: ListedProduct[], total: number, meta: object }>(`${path}limit=20&page=${first + page}`)))
    const found = pages.flatMap(({ data }) => data.list.map(({ id }) => id))
    // As many different ids as the total means that the pages neither overlap nor leave a gap.
    expect(new Set(found).size).toBe(pages[0].data.total)
    // With 20 to a page, this holds only for totals from 41 to 60.
    expect(pages.map(({ data }) => data.meta)).toEqual([{ hasNext: true }, { hasNext: true }, { hasNext: false }])
  })

  it('bUNJANG gives each product once to who follows its cursors', async () => {
    const found: unknown[] = []
    // The empty cursor asks for the beginning. Each answer gives the cursor for the next call,
    // until `hasNext` is false.
    for (let cursor = '', hasNext = true; hasNext;) {
      const { data } = await call<{ list: ListedProduct[], object: string[], meta: { hasNext: boolean } }>(`custom-mall/products?page=0&limit=20&cursor=${cursor}`)
      // The semicolon is needed: the next line begins with a bracket and would otherwise be read
      // as an index into the result of `push`.
      found.push(...data.list.map(({ id }) => id));
      [[cursor], { hasNext }] = [data.object, data.meta]
    }
    expect(new Set(found).size).toBe(found.length)
    // No id twice and the right count together mean that none was left out.
    expect(found).toHaveLength(service.world.products.search({ site: 'BUNJANG' }).length)
  })

  it('a change on the marketplace shows at once when asked afresh, and from the cache once that is renewed', async () => {
    // `find` has to give the service's own offer and not a copy, or the price set below would
    // never show in an answer.
    const offer = service.world.products.find('DIZIVAV_ADIRU_FLEAMARKET', service.world.products.search({ site: 'PAYPAY' })[0].id)!
    const priceOf = ({ fromCache, detail }: Awaited<ReturnType<typeof detailOf>>) => [fromCache, detail.productInfo.price]
    // Kept before the change, as the offer itself will hold 777 afterwards.
    const old = offer.price
    expect(priceOf(await detailOf('PAYPAY', offer.id))).toEqual([false, old])
    offer.price = 777
    // The call before this one filled the cache, so the plain call still tells the old price, and
    // only asking afresh tells 777.
    expect(priceOf(await detailOf('PAYPAY', offer.id))).toEqual([true, old])
    expect(priceOf(await detailOf('PAYPAY', offer.id, '&enableCache=false'))).toEqual([false, 777])
    // Renews the kept copy: the next plain call still answers from the cache, but with 777.
    await call('v2/products/detail/cache', { body: { originSite: 'PAYPAY', id: offer.id } })
    expect(priceOf(await detailOf('PAYPAY', offer.id))).toEqual([true, 777])
    // Drops the cache along with the world. The same id is found again at its old price, since a
    // new world starts out with the same goods.
    service.reset()
    expect(priceOf(await detailOf('PAYPAY', offer.id))).toEqual([false, old])
  })
})

describe('what the page of a product asks', () => {
  const { token } = demoAccount
  // A function and not a constant, because there is no service yet when the group is set up, and
  // each test has a new world.
  const first = (site: string) => service.world.products.search({ site })[0]
  const common = ({ site, id }: Offer, more = '') => call(`v2/products/detail?${new URLSearchParams({ originSite: site, id })}${more}`)

  it.each([
    ['mercari', 'products/mercari/detailV2?id=', 200],
    ['YAHOO-AUCTIONS', 'yahoo/auctions/detail?productId=', 410000],
    ['RAKUMA', 'grabData/rakumaGoodsDetail?url=', 200],
    ['PAYPAY', 'products/paypay/detail?id=', 200],
    ['RAKUTEN', 'products/rakuten/detail?id=', 200],
    ['SURUGA', 'products/suruga/detail?url=&id=', 410000],
    ['ANIMATE', 'animate/animateDetails?url=', 410000],
    ['SELFSTORE', 'product/detail/', 200],
    ['ZOZOTOWN', 'grabData/getGoodDetailsJsoup?path=', 410000],
    ['BUNJANG', 'custom-mall/product?originSite=BUNJANG&productId=', 200],
  ])('%s tells by its own call what the common one has no record of', async (site, path, forGuests) => {
    // `Object.assign` gives back the same offer, so the mark is set in the service's world and not
    // on a copy.
    const offer = Object.assign(first(site), { ownCallOnly: true })
    // The common call succeeds but has no `detail`, which tells the client to turn to the site's
    // own call.
    expect((await common(offer)).data).toEqual({ fromCache: false })
    // Some of these endpoints answer guests with 200, others turn them away with 410000. With a
    // token, each has to tell the title.
    expect((await call(path + encodeURIComponent(offer.id))).code).toBe(forGuests)
    expect(valuesIn((await call(path + encodeURIComponent(offer.id), { token })).data)).toContain(offer.title)
  })

  it('a blocked product is refused at once, one that is gone only when its copy is renewed', async () => {
    const offer = first('mercari')
    // Puts a copy into the cache, without which the two refusals below couldn't be told apart.
    await common(offer)
    offer.refused = 'blocked'
    // The block is noticed although a copy is kept, so the cache doesn't get round it.
    expect(await common(offer)).toMatchObject({ code: 500, errorCode: 'PRODUCT_CANNOT_VIEW' })
    offer.refused = 'gone'
    // A product that is gone is still served from its copy; only asking the marketplace afresh
    // fails.
    expect((await common(offer)).data).toMatchObject({ fromCache: true })
    expect((await common(offer, '&enableCache=false')).code).toBe(500)
    await call('v2/products/detail/cache', { body: { originSite: 'MERCARI', id: offer.id } })
    // After the renewal the plain call is refused too: no old copy is left to answer from.
    expect((await common(offer)).code).toBe(500)
  })

  it.each([
    ['mercari', 'products/mercari/getMercariSimilarItemV2?itemId=', 'soureLink'],
    ['BUNJANG', 'custom-mall/products/recommend?originSite=BUNJANG&externalProductId=', 'externalProductId'],
    ['ZOZOTOWN', 'grabData/getRecommendData?status=1&path=', 'href'],
  ] as const)('%s recommends goods that can be opened', async (site, path, key) => {
    const { data } = await call<ListedProduct[]>(path + encodeURIComponent(first(site).id), { token })
    // Without this an empty answer would pass, as the loop would have nothing to check.
    expect(data).not.toEqual([])
    // `key` names the field that carries the id or link of a recommended product, which differs by
    // site. The common detail call has to understand it as it is.
    for (const product of data)
      expect(valuesIn(await detailOf(site, product[key]!))).toContain(product.storeName)
  })

  it('a favourite counts for everybody, and shows in the kept record only to who has it', async () => {
    const offer = first('RAKUTEN')
    const path = `v2/products/detail?originSite=RAKUTEN&id=${encodeURIComponent(offer.id)}`
    await call('collect/add', { token, body: { collectProductId: offer.code, originSite: 'RAKUTEN' } })
    // The count starts from the offer's own likes: with 12 likes, one collector makes it 13.
    expect((await call(`collect/product/number?id=${offer.code}`)).data).toBe(offer.likes + 1)
    // The call with the token has to come first, as it fills the cache. Had the mark been kept in
    // the copy, the guest below would see it as well.
    expect((await call(path, { token })).data).toMatchObject({ detail: { isCollect: true } })
    expect((await call(path)).data).toMatchObject({ fromCache: true, detail: { isCollect: false } })
  })

  it('a share key brings back product and sharer', async () => {
    const shared = { id: first('PAYPAY').id, originSite: 'PAYPAY', pid: 100861 }
    // `type` is sent along but must not come back: the answer has to equal `shared` exactly.
    const { key } = (await call<{ key: string }>('qrcode/get', { body: { ...shared, type: 'h5' } })).data
    expect((await call(`qrcode/get?key=${key}`)).data).toEqual(shared)
    expect((await call('qrcode/get?key=other')).code).toBe(500)
  })
})

describe('the home page of the stand-in service', () => {
  // The path is relative to the working directory, so the tests have to run from the root of the
  // project.
  const { pages, subPackages }: { pages: { path: string }[], subPackages: { root: string, pages: { path: string }[] }[] } = JSON.parse(readFileSync('src/pages.json', 'utf8'))
  // Pages of a subpackage are reached by its root and their own path: root "a/b" and path "c" make
  // "/a/b/c".
  const addresses = [...pages.map(({ path }) => `/${path}`), ...subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `/${root}/${path}`))]
  const sorted = (texts: string[]) => [...new Set(texts)].sort()

  it('has every group, whose links, pictures, coupons and goods are all there', async () => {
    const keys = Object.keys(noHomeGroups())
    // The array turns into text joined by commas, which is how the endpoint takes several keys.
    const answer = (await call<Record<string, unknown>>(`index/page/config?groupKeys=${keys}`)).data
    expect(Object.keys(answer).sort()).toEqual(keys.sort())
    // The groups are read with the client's own parser, and entries that are no records are left
    // out.
    const groups = Object.fromEntries(keys.map(key => [key, parseSerializedObjectArray(answer[key]).filter(record => record instanceof Object)])) as unknown as HomeGroups
    expect(groups.newHomeBanner.filter(banner => isBannerShown(banner, 40031))).toHaveLength(6)

    const told = valuesIn([groups, (await call('commonTool/diamond/list')).data]).map(String)
    // The query is cut off, since the list of pages knows only paths.
    const links = told.filter(text => /^\/(?:pages|subPackages)\//.test(text)).map(link => link.split('?')[0])
    // Makes sure that links were found at all, or the next check could pass on an empty list.
    expect(links.length).toBeGreaterThan(20)
    expect(sorted(links).filter(link => !addresses.includes(link))).toEqual([])
    const pictures = sorted(told.filter(text => text.startsWith('/pictures/')))
    // A picture that loads gives an empty array, which `flat` removes, so only the missing
    // addresses remain and a failure names them.
    const missing = await Promise.all(pictures.map(async picture => (await fetch(service.address + picture)).ok ? [] : picture))
    expect(missing.flat()).toEqual([])

    for (const { categoryId, categoryName, couponList = [], recommendList = [] } of groups.newHomeClassify) {
      const { total } = (await call<{ total: number }>(`index/recommended/category/products?categoryId=${categoryId}`)).data
      // Exactly one category name has to be without goods, and any other has to have some. The
      // name is passed along to show which category failed.
      expect(total > 0, categoryName).toBe(categoryName !== '新春福袋')
      for (const { keyword, siteInfo } of recommendList)
        expect(service.world.products.search({ keyword, site: siteInfo?.value }), keyword).not.toEqual([])
      for (const { id } of couponList)
        expect(service.world.coupons.shownTo(undefined).map(coupon => coupon.id)).toContain(id)
    }
  })

  it('recommends each product once, the odd ones too', async () => {
    const found: ListedProduct[] = []
    // `total` begins at 1 only to let the loop start; the first answer replaces it. With 320
    // goods, page 7 brings the last 20 and ends the loop.
    for (let page = 1, total = 1; found.length < total; page++) {
      const { data } = await call<{ list: ListedProduct[], total: number }>(`index/recommended/home/products?limit=50&page=${page}`)
      found.push(...data.list)
      // An empty page sets the total to 0, which ends the loop instead of asking for further pages
      // without end.
      total = data.list.length && data.total
    }
    expect(new Set(found.map(({ id }) => id)).size).toBe(found.length)
    expect(found.length).toBeGreaterThan(300)
    // Each oddity has to occur at least once, so that the client meets it. The source text of the
    // test serves as the message on failure.
    for (const isOdd of [
      ({ image }) => !image,
      ({ price, auctionsPrice }) => !price && !auctionsPrice,
      ({ saleStatus }) => saleStatus === 'ITEM_STATUS_SOLD_OUT',
      ({ auction }) => auction?.status === 'ENDED' || auction?.status === 'SOLD',
      ({ storeName = '' }) => storeName.length > 80,
    ] satisfies ((product: ListedProduct) => boolean)[])
      expect(found.filter(isOdd).length, String(isOdd)).toBeGreaterThan(0)
  })

  it('keeps the order that a user gave the categories, and offers a claimed coupon no more', async () => {
    const { token } = demoAccount
    const offered = async () => (await call<CouponRecord[]>('coupon/info/604,602', { token })).data.map(({ couponId, originSite }) => [couponId, originSite])
    // The coupons come in the order of the ids in the path, not sorted by number.
    expect(await offered()).toEqual([[604, 'SURUGA,ANIMATE'], [602, 'mercari']])
    await call('coupon/receive', { token, body: { couponId: 604, num: 1 } })
    expect(await offered()).toEqual([[602, 'mercari']])
    // 13 before 11 is on purpose out of numerical order, so an answer that sorted the ids would
    // fail.
    await call('setInterestCategories/v2', { token, body: [13, 11] })
    expect((await call('index/newHomeClassify', { token })).data).toEqual([{ id: 13 }, { id: 11 }])
  })
})

describe('what users keep', () => {
  const { token } = demoAccount

  it('a collected product tells how its price went, until it is given up', async () => {
    const offer = service.world.products.search({ site: 'RAKUMA', onSale: true })[0]
    const product = { collectProductId: offer.id, originSite: 'RAKUMA' }
    const listed = async () => (await call<{ list: CollectedProduct[] }>('collect/user?originSite=RAKUMA', { token })).data.list
    // Read before the offer gets cheaper, because it is what the collection has to remember.
    const price = offer.price
    await call('collect/add', { token, body: product })
    offer.price = price - 100
    // `price` stays at what it was when collected, and `lastPrice` follows the offer: 1000 and 900
    // after a drop of 100. The array must have exactly one entry, so the account may hold no other
    // favourite of this site.
    expect(await listed()).toMatchObject([{ externalProductId: offer.code, price, lastPrice: price - 100 }])
    expect((await call(`collect/collectStatus?proId=${offer.id}&originSite=RAKUMA`, { token })).data).toBeTruthy()
    await call('collect/cancel', { token, body: product })
    expect(await listed()).toEqual([])
  })

  it('coupons can be claimed as often as their offer allows', async () => {
    const claim = (couponId: number, num: number) => call('coupon/receive', { token, body: { couponId, num } })
    const offered = async () => (await call<CouponRecord[]>('coupons?couponIds=601&page=1&limit=1', { token })).data
    expect((await claim(601, 2)).code).toBe(200)
    expect(await offered()).toMatchObject([{ id: 601, receiveTotal: 2, isCanReceive: true }])
    // Two more would make four, above the three that can be had, so the claim is refused.
    expect((await claim(601, 2)).code).toBe(500)
    // Claiming everything takes what is left: the total goes from 2 to 3, and `isCanReceive` turns
    // false.
    await call('coupon/receive/all', { token, body: { type: 0, site: '' } })
    expect(await offered()).toMatchObject([{ id: 601, receiveTotal: 3, isCanReceive: false }])
  })
})

describe('the users of the stand-in service', () => {
  const login = (password: string) => call<{ token: string }>('global/login', { body: { globalLoginTypeEnum: 'QUORVEL', account: demoAccount.phone, password } })

  it('log in, change their name, and are strangers after logging out', async () => {
    expect((await login('wrong')).code).toBe(500)
    const { token } = (await login(demoAccount.password)).data
    await call('user/edit', { token, body: { nickname: '新名字' } })
    expect(await call('user', { token })).toMatchObject({ code: 200, data: { nickname: '新名字', phone: demoAccount.phone } })
    await call('logout', { token })
    // The token is worthless after logging out; the same code 410000 meets guests at endpoints
    // that need a login.
    expect((await call('user', { token })).code).toBe(410000)
    // Logging in again gives a new token and doesn't revive the old one.
    expect((await login(demoAccount.password)).data.token).not.toBe(token)
  })

  it('have an account from their first login by code, and choose its password with another code', async () => {
    // No account may have this number at the start, or the first login wouldn't count as
    // "register".
    const phone = '13600136000'
    const byCode = (captcha: string) => call<LoginAnswer>('global/login', { body: { globalLoginTypeEnum: 'VERIFY', account: phone, captcha } })
    // Even the right code is refused as long as none was sent to this number.
    expect((await byCode(theCode)).code).toBe(500)
    await call(`phone/sendSmsCode?phone=${phone}`)
    // A wrong code doesn't use up the one that was sent, which the next login still relies on.
    expect((await byCode('000000')).code).toBe(500)
    const first = (await byCode(theCode)).data
    expect(first.type).toBe('register')
    // The second login finds the account that the first one made: another `type`, but the same
    // `uid`.
    expect((await byCode(theCode)).data).toMatchObject({ type: 'login', uid: first.uid })

    // Here `data` is the new token itself and not a record that holds one.
    const { data: token } = await call<string>('register/resetPwd', { body: { account: phone, captcha: theCode, password: 'secret1' } })
    // Choosing a password ends the earlier session, while the new token leads to the same account.
    expect((await call('user', { token: first.token })).code).toBe(410000)
    expect((await call('user', { token })).data).toMatchObject({ uid: first.uid, phone, isSetPassword: true })
    expect((await call('global/login', { body: { globalLoginTypeEnum: 'QUORVEL', account: phone, password: 'secret1' } })).code).toBe(200)
  })

  it('have one default address, whichever way it was chosen', async () => {
    const { token } = demoAccount
    // Gives all default ids and not just the first, so that two defaults at once would show.
    const defaults = async () => (await call<{ list: Address[] }>('address/list', { token })).data.list.filter(({ isDefault }) => isDefault).map(({ id }) => id)
    const form: AddressForm = { id: 0, realName: '王芳', phone: demoAccount.phone, detail: '中山路1号', isDefault: true, address: { province: '江苏省', city: '南京市', district: '玄武区', cityId: 320102 } }
    // The form goes out with id 0, and the answer tells the id that the new address got.
    const { id } = (await call<{ id: number }>('address/edit', { token, body: form })).data
    // The new address is the only default, so saving it has to take the mark from any other.
    expect(await defaults()).toEqual([id])
    expect((await call(`address/detail/${id}`, { token })).data).toMatchObject({ realName: '王芳', district: '玄武区' })
    await call('address/default/set', { token, body: { id: 1 } })
    expect(await defaults()).toEqual([1])
    await call('address/del', { token, body: { id: 1 } })
    // Deleting the default passes the mark on to no other address.
    expect(await defaults()).toEqual([])
  })

  it('see the Korean market among the recommended goods only when their parcels may come from there', async () => {
    // Looks only at the first 50 goods, so for the demo account the Korean site has to turn up
    // among these.
    const sites = async (token?: string) => new Set((await call<{ list: ListedProduct[] }>('index/recommended/home/products?limit=50', { token })).data.list.map(({ originSite }) => originSite))
    expect(await sites()).not.toContain('BUNJANG')
    expect(await sites(demoAccount.token)).toContain('BUNJANG')
  })
})
