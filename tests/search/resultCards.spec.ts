import { siteResultsPage } from '@/config/pages'
import { test } from '../brisoma'
import { expectCheapScrolling, stock, usePhotos } from '../cards'

// The recorder walks through the whole page at every step.
test.use({ trace: 'off' })

// As on phones, where pictures are asked for at twice their size.
test.use({ deviceScaleFactor: 2 })

test.beforeEach(usePhotos)

test('scrolling through 1,000 results costs at most 1.5 times a bare list', { tag: '@measure' }, async ({ browser, context, service }) => {
  stock(service, 1000, 'mercari')
  await expectCheapScrolling(browser, context, { address: `${service.address}/#${siteResultsPage}`, cards: '.goods-item', pageSize: 40 })
})
