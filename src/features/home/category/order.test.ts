/*
 * Runs the composable on a real Pinia store with the service call mocked, and compares two things:
 * the id lists sent to the service and the order the tabs then have. Before each test the mocks
 * are reset and a new store gets categories 1, 2 and 3.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { setUserInterestCategory } from '@/api/configuration'
import { useHome } from '@/store/home'
import { useCategoryOrder } from './order'

vi.mock('@/api/configuration')

const configure = (...ids: number[]) => useHome().set_newHomeClassify(ids.map(categoryId => ({ categoryId, categoryName: '' })))
const tabs = () => useHome().newHomeClassify.map(({ categoryId }) => categoryId)
const sent = () => vi.mocked(setUserInterestCategory).mock.calls.map(([ids]) => ids)

describe('the order of the categories', () => {
  beforeEach(() => {
    vi.resetAllMocks()
    setActivePinia(createPinia())
    configure(1, 2, 3)
  })

  it('takes in categories that came or went before it was saved', async () => {
    const { order, save } = useCategoryOrder()
    order.value = [3, 2, 1]
    // Category 2 goes and 4 comes while the wish is still 3, 2, 1. Merging drops 2 and puts 4
    // last, which gives 3, 1, 4.
    configure(4, 1, 3)
    await save()
    expect(sent()).toEqual([[3, 1, 4]])
    expect(tabs()).toEqual([3, 1, 4])
  })

  it('ends as the user left it, who changed it back while it was being saved', async () => {
    const { order, save } = useCategoryOrder()
    vi.mocked(setUserInterestCategory).mockImplementationOnce(async () => {
      // The wish changes during the first request, so that send leaves it standing and the second,
      // queued save sends it.
      order.value = [1, 2, 3]
    })
    order.value = [2, 1, 3]
    await Promise.all([save(), save()])
    expect(sent()).toEqual([[2, 1, 3], [1, 2, 3]])
    expect(tabs()).toEqual([1, 2, 3])
  })

  it('is not forced on a later configuration once it is saved', async () => {
    const { order, save } = useCategoryOrder()
    order.value = [2, 1, 3]
    await save()
    configure(3, 1, 2)
    // The first save cleared the wish, so the order now equals the store's and no request goes
    // out.
    await save()
    expect(sent()).toEqual([[2, 1, 3]])
  })
})
