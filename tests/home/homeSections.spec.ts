/*
 * Checks that each section of the home page stands by itself: when the data behind one is damaged
 * or its call fails, the others still appear. One table of signs says how a section is recognised,
 * and two further tables name the sections that may suffer from each source or call. Faults are
 * added to the service before a page load and cleared to see whether the client recovers without a
 * reload. The last tests hold answers back and compare positions, so that late sections don't push
 * the others about.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'

test.use({ loggedIn: true })
// Empties the list in place, so no splash comes before the sections. The void keeps the removed
// entries from being returned by the hook.
test.beforeEach(({ service }) => void service.world.splashes.splice(0))

/** What shows that a section is there and filled. */
const sections = (page: Page) => ({
  categories: page.getByText('电玩卡牌').first(),
  banners: page.locator('.banner img').first(),
  tools: page.locator('.toolbar').getByText('RAKUMA'),
  newcomer: page.locator('.coupons').getByText('新人专享'),
  coupons: page.locator('.coupons').getByText('满5,000可用').first(),
  marketing: page.locator('.marketing img').first(),
  products: page.locator('.card').first(),
})
type Section = keyof ReturnType<typeof sections>

async function expectAllBut(page: Page, spared: Section[] = []) {
  // The name goes along as the message, so a failure says which section is missing.
  for (const [name, sign] of Object.entries(sections(page))) {
    if (!spared.includes(name as Section))
      await expect(sign, name).toBeAttached()
  }
}

/** The client takes its own errors in, and prints them. */
function errorsOf(page: Page) {
  const errors: string[] = []
  page.on('pageerror', error => errors.push(String(error)))
  page.on('console', message => /TypeError|RangeError/.test(message.text()) && errors.push(message.text()))
  return errors
}

/**
 * Gives each of these fields the number 7, which breaks code that expects a text, a list or an
 * object there.
 */
const wrongFields = Object.fromEntries([
  'categoryName',
  'backgroundConfig',
  'mobileImage',
  'channels',
  'originSiteValue',
  'money',
  'icon',
  'linkUrl',
  'amount',
  'left',
].map(field => [field, 7]))

const damages = {
  'missing': null,
  'empty': [],
  'no list': 'abc',
  'broken': [null, 7, [], '{"id":', {}, { ...wrongFields, id: 1, itemType: 2, visible: true, template: 3, right: [null, { visible: true, url: 7, showTime: [7] }] }, { visible: true, displayTime: [7], dateRange: [null, 7] }],
}

/** The first answer to such a call. */
const answerTo = (page: Page, path: RegExp) => page.waitForResponse(answer => path.test(answer.url().split(/\/front\/|\?/)[1] ?? ''))

/** Where each section's data comes from, a group of the configuration or a call, and who depends on it. */
const sources: [source: string | RegExp, spared: Section[]][] = [
  ['newHomeClassify', ['categories']],
  ['newHomeBanner', ['banners']],
  ['newHomeCouponCenter', ['newcomer']],
  ['newHomeMarketing', ['marketing']],
  ['newHomeSelection', ['products']],
  [/recommended\/home/, ['products']],
  [/diamond\/list/, ['tools']],
  [/coupons\/V2/, ['coupons']],
  [/index\/newHomeClassify/, ['categories']],
  [/^(?:index|share)$/, []],
]

for (const [source, spared] of sources) {
  test(`missing, empty or broken data of ${source} leaves the other sections untouched`, async ({ page, service }) => {
    // Triples the time limit, since one test loads the page once for each kind of damage.
    test.slow()
    const errors = errorsOf(page)
    for (const [name, damage] of Object.entries(damages)) {
      await test.step(name, async () => {
        // Faults add up, so the damage of the step before has to go first.
        service.faults.clear()
        service.faults.add(typeof source === 'string'
          ? { path: 'index/page/config', change: groups => source in groups ? { ...groups, [source]: damage } : groups }
          : { path: source, change: () => damage })
        // The answer is awaited so that the sections are judged after the damage has arrived. A
        // query of its own for each step makes the browser load a new document.
        await Promise.all([typeof source === 'string' ? page.waitForResponse(/groupKeys=newHome/) : answerTo(page, source), page.goto(`/?${name}`)])
        await expectAllBut(page, spared)
        // The list is shared by all steps, so an error fails the step in which it first appears.
        expect(errors).toEqual([])
      })
    }
  })
}

/**
 * The first section named for a call is also the one watched for its recovery, so no list here may
 * be empty.
 */
const calls: [path: RegExp, spared: Section[]][] = [
  [/page\/config/, ['categories', 'banners', 'newcomer', 'marketing', 'products']],
  [/diamond/, ['tools']],
  [/^coupon/, ['newcomer', 'coupons']],
]

for (const [path, spared] of calls) {
  test(`a failure of ${path} leaves the other sections untouched, and mends itself`, async ({ page, service }) => {
    // Without a number of times the failure lasts until the faults are cleared, so the client's
    // own repeats fail too.
    service.faults.add({ path, code: 500 })
    await Promise.all([answerTo(page, path), page.goto('/')])
    await expectAllBut(page, spared)
    service.faults.clear()
    // Nothing reloads the page here. The section has to come from a further try by the client,
    // hence the longer wait.
    await expect(sections(page)[spared[0]]).toBeAttached({ timeout: 20_000 })
    await expectAllBut(page)
  })
}

test('after a start without the service, everything comes by itself', async ({ page, service }) => {
  service.faults.add({ drop: true })
  // The service may come back only after a call has really failed, or the start would be an
  // ordinary one.
  await Promise.all([page.waitForEvent('requestfailed', request => request.url().endsWith('/front/index')), page.goto('/')])
  service.faults.clear()
  await expect(page).toHaveTitle('Brisoma，日本好物轻松代购', { timeout: 20_000 })
  await expectAllBut(page)
  await expect(page.locator('.bell')).toHaveText('3')
})

/** Holds the answers back until they are let go, each kind by itself. */
async function holdBack(page: Page, addresses: RegExp[]) {
  const releases: (() => void)[] = []
  for (const address of addresses) {
    // The releases stand in the order of the addresses, which the caller relies on when it takes
    // them apart.
    const released = new Promise<void>(done => releases.push(done))
    await page.route(address, route => released.then(() => route.continue()))
  }
  return releases
}

/** Where each section stands and ends, whether it is there or awaited. */
const places = (page: Page) => page.locator('.header .search, .nav, .banner, .coupons, .toolbar, .marketing, .marketing-room').evaluateAll(boxes =>
  boxes.map(box => box.getBoundingClientRect()).flatMap(({ top, bottom }) => [top, bottom]))

const arrangements: Record<string, (world: Service['world']) => void> = {
  'a first visit': () => {},
  'a later visit, with few tools and one row of pictures': ({ tools, settings }) => {
    // Cuts the service's own list down to its first three tools.
    tools.length = 3
    Object.assign(settings.groups.newHomeMarketing[0], { template: 2 })
  },
}

for (const [name, arrange] of Object.entries(arrangements)) {
  test(`nothing jumps while the sections come late at ${name}`, async ({ page, service }) => {
    arrange(service.world)
    // The client can only know the smaller sizes from an earlier visit, so one is made before the
    // answers are held back. The word in the name decides this.
    if (name.includes('later')) {
      await page.goto('/')
      await expectAllBut(page)
    }
    const [coupons, tools, configuration] = await holdBack(page, [/coupons\/V2/, /diamond/, /groupKeys=newHome/])
    await page.goto('/?late')
    await expect(page.locator('.marketing-room')).toBeVisible()
    const awaited = await places(page)
    // A precision of -0.5 allows a difference below 10^0.5 / 2, about 1.6 pixels. The lists must
    // also be equally long, so a section that vanishes or is added fails too.
    const expectUnmoved = async () => expect(await places(page)).toEqual(awaited.map(place => expect.closeTo(place, -0.5)))

    coupons()
    tools()
    await expect(sections(page).tools).toBeAttached()
    // Measured twice: here with only the tools filled in, and again once the configuration has
    // brought the rest.
    await expectUnmoved()
    // The newcomer's offer is still to come before them.
    await expect(sections(page).coupons).not.toBeAttached()
    configuration()
    await expectAllBut(page)
    await expectUnmoved()
  })
}
