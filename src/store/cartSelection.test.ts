/*
 * Tests how ticks in the cart are toggled, renewed from a newer list, and kept or dropped when the
 * account changes. Lines are matched by key, so ids 1 and '1' are the same line.
 */
import type { CartLine } from '@/domain/cart/cart'
import { beforeEach, expect, it } from 'vitest'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useCartSelection } from './cartSelection'

const line = (id: number | string, fields: Partial<CartLine> = {}): CartLine => ({ id, originSite: 'MERCARI', price: 100, cartNum: 1, ...fields })
const ticked = () => useCartSelection().diy.toBuy.lines.map(({ id }) => id)

beforeEach(restart)

it('a group is ticked as a whole, at the end, unless all of it is', () => {
  const { toBuy } = useCartSelection().diy
  toBuy.toggle([line(1), line(2)])
  toBuy.toggle([line('1'), line(3)])
  expect(ticked()).toEqual([2, '1', 3])
  toBuy.toggle([line(1), line('3')])
  expect(ticked()).toEqual([2])
})

it('a newer list renews the copies, and drops only what it would have to have', () => {
  const { toBuy } = useCartSelection().diy
  toBuy.toggle([line(1, { chainEntry: 'add_more' }), line(2), line(3, { originSite: 'RAKUTEN' })])
  toBuy.sync([line(1, { price: 80 })], ({ originSite }) => originSite === 'MERCARI')
  expect(toBuy.lines).toMatchObject([{ id: 1, price: 80, chainEntry: 'add_more' }, { id: 3 }])
})

it('ticks wait for their user to log in again, and never pass to another', () => {
  const app = useApp()
  app.uid = 1
  useCartSelection().diy.toBuy.toggle([line(1)])
  // The logout sets uid to null, which the selection ignores; it clears only when a different uid
  // follows.
  app.LOGOUT()
  app.uid = '1'
  expect(ticked()).toEqual([1])
  app.LOGOUT()
  app.uid = 2
  expect(ticked()).toEqual([])
})
