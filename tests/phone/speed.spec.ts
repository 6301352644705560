import type { Phone } from './device'
import { setTimeout as sleep } from 'node:timers/promises'
import { loginPage, searchPage, siteResultsPage } from '@/config/pages'
import { detailsPage } from '@/domain/links/goodsPage'
import { payResultPage } from '@/domain/payment/resultAddress'
import { addQuery } from '@/utils/address'
import { storedLogin } from '../login'
import { expectBelow, median } from '../measure'
import { buildSmallProject } from '../smallProject'
import { bootPhone } from './device'
import { modelOf } from './device/model'
import { phonePackage, test } from './phone'
import { queriesIn } from './queries'

/**
 * On phones the logic tells each page's view by messages what to draw, and they decide how soon the page stands. These
 * are the most that each may send until it is at rest, and their size in KB: a little above what it does.
 */
const limits = {
  'start': [50, 112],
  [loginPage]: [9, 11],
  [searchPage]: [9, 13],
  [siteResultsPage]: [15, 78],
  [detailsPage]: [18, 46],
  '/subPackages/order_addcart/secondaryCart/index': [12, 40],
  '/pages/users/order_confirm/index': [13, 26],
  [payResultPage]: [13, 23],
  '/pages/users/order_list/index': [11, 14],
  '/subPackages/pagesOther/order_details/index': [10, 26],
  '/pages/users/user_address_list/index': [8, 12],
} satisfies Record<string, [messages: number, size: number]>

/** Until nothing has been sent for a second: what comes by a timer counts, too. */
async function restOf({ sent }: Phone) {
  for (let known = -1; known !== sent.messages;) {
    known = sent.messages
    await sleep(1000)
  }
  return { ...sent }
}

test.describe('messages', () => {
  test.use({ loggedIn: true })

  test('the start and the pages of the main road tell their views no more than they need', { tag: '@measure' }, async ({ phone, service }) => {
    test.slow()
    const queries = queriesIn(service)
    let before = { messages: 0, bytes: 0 }
    for (const [address, [messages, size]] of Object.entries(limits)) {
      if (address !== 'start')
        await phone.open(addQuery(address, queries[address] ?? {}))
      const now = await restOf(phone)
      expectBelow(now.messages - before.messages, messages, `messages of ${address}`)
      expectBelow((now.bytes - before.bytes) / 1024, size, `KB of ${address}`)
      if (address !== 'start')
        phone.pressBack()
      before = await restOf(phone)
    }
  })
})

test('the logic starts within 22 times that of an empty package', { tag: '@measure' }, async ({ service }, testInfo) => {
  test.slow()
  const empty = await buildSmallProject('empty', testInfo.outputPath('empty'), 'app')
  const times = { own: [] as number[], empty: [] as number[] }
  const timeStart = async (folder: string) => {
    const phone = await bootPhone({ folder, host: service.address, model: modelOf('Android'), stored: storedLogin(service) })
    await phone.close()
    return Math.round(phone.launchTime)
  }
  // The first starts also compile the framework and this test's own code.
  for (let round = -1; round < 9; round++) {
    const [own, least] = [await timeStart(phonePackage()), await timeStart(empty)]
    if (round >= 0)
      times.own.push(own) && times.empty.push(least)
  }
  expectBelow(median(times.own) / median(times.empty), 22, JSON.stringify(times))
})
