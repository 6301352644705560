/*
 * Holds each request open so that the test settles it by hand and fixes the order of events: red
 * is shown, its refresh is lost, blue is asked for, and only then are lost calls tried again.
 */
import type { Entry } from './entry'
import type { PageKind } from './kind'
import type { Wanted } from '@/domain/goods/goods'
import { expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { retryAll } from '@/composables/loading/retry'
import { RequestError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { useProduct } from './product'

vi.mock('@dcloudio/uni-app', () => ({ onShow: () => {}, onHide: () => {}, onUnload: () => {} }))
vi.mock('@/composables/loading/whileLoading', () => ({ whileLoading: (work: () => unknown) => work() }))

it('a refresh that is made up for leaves the variant alone that the user has chosen meanwhile', async () => {
  const calls: { id: string, answer: () => void, lose: () => void }[] = []
  const kind = {
    fieldGroups: {},
    // Settles only through `answer` or `lose`. The record is just the id asked for, which `read`
    // passes on as it is.
    callsFor: ({ id }: Wanted) => ({ askSite: () => new Promise((resolve, reject) => calls.push({ id, answer: () => resolve({ id }), lose: () => reject(new RequestError('offline')) })) }),
    read: (record: unknown) => record,
  } as unknown as PageKind
  const entry = { site: ref('ANIMATE'), askedId: ref('red'), type: ref(''), options: ref({}), isLeaving: ref(false) } as unknown as Entry
  const product = effectScope().run(() => useProduct(kind, entry, { shown: () => {}, refreshed: () => {}, isBusy: () => false }))!
  product.getGoodsDetails()
  await sleep(0)
  calls[0].answer()
  await sleep(0)
  product.refresh()
  await sleep(0)
  calls[1].lose()
  await sleep(0)
  const chosen = product.showVariant('blue')
  // The lost refresh was for red while the page now asks for blue, so its second turn ends without
  // a request. Otherwise a fourth call could follow the three expected below.
  retryAll()
  await sleep(0)
  expect(calls.map(({ id }) => id)).toEqual(['red', 'red', 'blue'])
  calls[2].answer()
  expect([await chosen, product.goods.value]).toEqual([true, { id: 'blue' }])
})
