/*
 * Exercises how corrected texts reach the client: the version is compared, the overlay is fetched
 * and checked, and what passes replaces the texts of the build. The `check` helper plays one such
 * round against the mocked service and reports the text shown, the version kept and the number of
 * fetches. The texts outlive a single test, so they are put back before each.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { getLanguageList, getLanguageVersion } from '@/api/language'
import { $t, correctTexts } from '@/locale'
import { changeLanguage, checkLanguageUpdate } from './language'

vi.mock('@/api/language')

type Overlay = Awaited<ReturnType<typeof getLanguageList>>

const overlay = (tips: string): Overlay => ({ user_address: { city: '城市' }, common: { tips } })
const kept = () => uni.getStorageSync('Zorvik_language_version')

/** What the service tells, and what the client makes of it. */
async function check(version: unknown, list: unknown) {
  vi.mocked(getLanguageVersion).mockResolvedValue(version as number)
  // The reset also clears the recorded calls, so `asked` counts this round alone.
  vi.mocked(getLanguageList).mockReset().mockImplementation(async () => {
    if (list instanceof Error)
      throw list
    return list as Overlay
  })
  await checkLanguageUpdate()
  // The check returns without waiting for the overlay; one turn of the event loop lets that fetch
  // settle before the results are read.
  await new Promise(setImmediate)
  return { tips: $t('common.tips'), version: kept(), asked: vi.mocked(getLanguageList).mock.calls.length }
}

describe('corrections of the texts', () => {
  beforeEach(() => correctTexts())

  it('are fetched when their version is another one', async () => {
    expect(await check(7, overlay('注意'))).toEqual({ tips: '注意', version: 7, asked: 1 })
    expect(await check(7, overlay('小心'))).toEqual({ tips: '注意', version: 7, asked: 0 })
    // A difference is enough, not a higher number: 3 after 7 is fetched too.
    expect(await check(3, overlay('小心'))).toEqual({ tips: '小心', version: 3, asked: 1 })
    expect($t('common.confirm')).toBe('确认')
  })

  // Only the failed fetch leaves no version behind, so the next check asks again; a refused
  // overlay still keeps 7.
  it.each([
    ['that never came', new Error('offline'), ''],
    ['without the text that all have', { common: { tips: '坏' } }, 7],
    ['that are a page of HTML', '<html>', 7],
    ['that are none', null, 7],
    ['with anything but texts', { ...overlay(''), common: { tips: { a: 1 }, confirm: null } }, 7],
    ['that reach for what all records have', JSON.parse('{"user_address":{"city":"市"},"__proto__":{"tips":"坏"},"common":{"__proto__":{"tips":"坏"}}}'), 7],
  ])('%s change nothing', async (_, list, version) => {
    expect(await check(7, list)).toEqual({ tips: '提示', version, asked: 1 })
    expect({}).not.toHaveProperty('tips')
  })

  it('leave a developer alone who wants the texts of the build', async () => {
    uni.setStorageSync('dev_useLocalLanguage', 1)
    expect(await check(7, overlay('注意'))).toEqual({ tips: '提示', version: '', asked: 0 })
  })

  it('go with a change of the language, and are fetched again', async () => {
    await check(7, overlay('注意'))
    // The kept data and version are removed before the service is asked. So the rejected change
    // already shows the build's texts, and the next one finds no 7 to match and fetches.
    vi.mocked(getLanguageVersion).mockRejectedValueOnce('请求失败')
    await expect(changeLanguage('chs')).rejects.toBe('请求失败')
    expect($t('common.tips')).toBe('提示')
    await changeLanguage('chs')
    await vi.waitFor(() => expect($t('common.tips')).toBe('注意'))
    await expect(changeLanguage('cht')).rejects.toThrow('语言名称不合法>cht')
  })
})
