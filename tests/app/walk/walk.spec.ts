import process from 'node:process'
import { addQuery } from '@/utils/address'
import { allPages } from '../../../tools/pages'
import { expect, test } from '../../brisoma'
import { queriesIn } from '../../phone/queries'
import { startWalker } from './walker'

const addresses = allPages.map(page => `/${page}`)

/** The pages of the promotion and an address for outside callers have a title bar and no body. */
const meantEmpty = /\/(?:user_spread_|user_cash|promoter|commission_rank|alipay_invoke)/

const passes = [
  { name: 'guest', shards: 3, loggedIn: false },
  { name: 'user', shards: 3, loggedIn: true },
  { name: 'offline', shards: 3, loggedIn: true },
  // The other addresses have no query in any pass.
  { name: 'queryless', shards: 1, loggedIn: true },
]

/** A folder for a picture of each page, to lay them side by side. */
const pictures = process.env.BRISOMA_PICTURES

// The walker tells exceptions itself, each with its address.
test.use({ viewport: { width: 320, height: 640 }, expectedErrors: /^(?!The stand-in service lacks)/, trace: 'off' })

for (const { name, shards, loggedIn } of passes) {
  test.describe(name, { tag: '@pictures' }, () => {
    test.use({ loggedIn })

    for (let shard = 0; shard < shards; shard++) {
      test(`every address shows a sound page (${shard + 1} of ${shards})`, async ({ page, service }) => {
        test.setTimeout(600_000)
        const queries = queriesIn(service)
        const share = name === 'queryless' ? Object.keys(queries) : addresses.filter((_, index) => index % shards === shard)
        if (name === 'offline')
          service.faults.add({ drop: true })

        const visit = await startWalker(page)
        const faults: string[] = []
        for (const address of share) {
          const query = name === 'queryless' ? {} : queries[address] ?? {}
          const found = await visit(addQuery(address, query), meantEmpty.test(address))
          faults.push(...found.map(fault => `${address} ${fault}`))
          if (pictures)
            await page.screenshot({ path: `${pictures}/${name}/${address.slice(1).replaceAll('/', '-')}.jpg` })
        }
        expect(faults).toEqual([])
      })
    }
  })
}
