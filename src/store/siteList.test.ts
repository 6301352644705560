/*
 * Checks when the site list comes from storage and when from the service, and which answer wins if
 * several are under way. The service is mocked, and the outcome is read from the app store, which
 * holds the list and its loading status. Storage is filled through `keep`, whose timestamp decides
 * whether the service is asked.
 */
import type { SiteRecord } from '@/domain/sites/site'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { getOriginSiteData } from '@/api/sites'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { fetchOriginSiteList, loadSiteData } from './siteList'

vi.mock('@/api/sites')

const sites = (...values: string[]): SiteRecord[] => values.map(value => ({ value }))
const shown = () => useApp().siteData.map(({ value }) => value).join(' ')
/**
 * The age is in milliseconds and is subtracted from now: 0 counts as fresh, an hour as too old to
 * use without asking.
 */
const keep = (age: number, ...values: string[]) =>
  uni.setStorageSync('Zorvik_origin_site_list_cache', { data: sites(...values), timestamp: Date.now() - age })
const hour = 3_600_000

/** Answers that come when they are told to. */
function heldAnswers() {
  // Filled as calls arrive, so `answers[0]` belongs to the first request and its length tells how
  // many were made.
  const answers: { come: (sites: SiteRecord[]) => void, fail: (error: unknown) => void }[] = []
  vi.mocked(getOriginSiteData).mockImplementation(() => new Promise((come, fail) => answers.push({ come, fail })))
  return answers
}

describe('the site list', () => {
  beforeEach(() => {
    vi.mocked(getOriginSiteData).mockReset()
    restart()
  })

  it.each([
    ['fresh', 0, 0, 'A B'],
    ['old', hour, 1, 'C D'],
    ['of one site, and fresh', 0, 0, 'A'],
  ])('that was kept, %s', async (_, age, calls, list) => {
    keep(age, ...list === 'A' ? ['A'] : ['A', 'B'])
    // Started again after `keep`, so that the stores begin with the kept list already in storage.
    restart()
    vi.mocked(getOriginSiteData).mockResolvedValue(sites('C', 'D'))
    await fetchOriginSiteList()
    expect(shown()).toBe(list)
    expect(getOriginSiteData).toHaveBeenCalledTimes(calls)
  })

  it('is asked for once by those who need it at the same time', async () => {
    const [answer] = [heldAnswers()]
    const both = Promise.all([fetchOriginSiteList(), fetchOriginSiteList()])
    answer[0].come(sites('A', 'B'))
    expect((await both).map(list => list.length)).toEqual([2, 2])
    expect(answer).toHaveLength(1)
  })

  it('is that of the newest answer, whichever comes last', async () => {
    const answers = heldAnswers()
    // Forcing makes both calls ask for themselves; unforced ones would share a single request, as
    // in the test above.
    const both = Promise.all([fetchOriginSiteList({ forceRequest: true }), fetchOriginSiteList({ forceRequest: true })])
    // The second request is answered first, so the older answer arrives last and must not
    // overwrite it.
    answers[1].come(sites('new', 'newer'))
    answers[0].come(sites('old', 'older'))
    await both
    expect(shown()).toBe('new newer')
  })

  it('is an old one when the service fails, and the error when there is none', async () => {
    vi.mocked(getOriginSiteData).mockRejectedValue('系统异常')
    await expect(fetchOriginSiteList()).rejects.toBe('系统异常')
    await expect(loadSiteData()).rejects.toBe('系统异常')
    expect(useApp()).toMatchObject({ siteDataStatus: 'error', siteDataReady: false })
    // Stored without a restart, so the list is found during the load itself. It is too old to
    // spare the request, but still serves once that fails.
    keep(hour, 'A', 'B')
    await loadSiteData()
    expect(useApp()).toMatchObject({ siteDataStatus: 'ready', siteDataReady: true })
    expect(shown()).toBe('A B')
  })

  it('stays when the service tells of no site at all', async () => {
    keep(hour, 'A', 'B')
    // An empty answer is a success for the call, yet it must not wipe the list that is there.
    vi.mocked(getOriginSiteData).mockResolvedValue([])
    await loadSiteData()
    expect(shown()).toBe('A B')
  })
})
