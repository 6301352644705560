/*
 * Checks that the categories shown follow whoever is logged in. The mocked request answers by the
 * token in use, and one home store serves all the logins in turn, so an order left over from the
 * previous user would show.
 */
import { expect, it, vi } from 'vitest'
import { request } from '@/request'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useHome } from './home'

it('shows each user the categories of their own, and all to guests, even when an answer comes late', async () => {
  restart()
  const wishes: Record<string, number[]> = { anna: [5, 2], ben: [7], newcomer: [] }
  vi.spyOn(request, 'get').mockImplementation(async () => ({ code: 200, message: '', data: wishes[useApp().token].map(id => ({ id })) }))
  const home = useHome()
  const ids = () => home.newHomeClassify.map(({ categoryId }) => categoryId)
  async function shownTo(token: string) {
    useApp().UPDATE_LOGIN(token)
    await home.updateSortedClassify()
    return ids()
  }

  await home.updateSortedClassify([2, 5, 7].map(categoryId => ({ categoryId, categoryName: '手办' })))
  expect([await shownTo('anna'), await shownTo('ben'), await shownTo('newcomer')]).toEqual([[5, 2], [7], [2, 5, 7]])

  // Not awaited: anna's order is still under way when the guest takes over, and is dropped because
  // the token has changed since.
  const late = shownTo('anna')
  expect(await shownTo('')).toEqual([2, 5, 7])
  await late
  expect(ids()).toEqual([2, 5, 7])
})
