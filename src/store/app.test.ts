import type { UserInfo } from '@/domain/account/user'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { getUserQuickBuyConfig } from '@/api/quickBuy'
import { getUserInfo } from '@/api/user'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useQuickBuy } from './quickBuy'

vi.mock('@/api/user')
vi.mock('@/api/quickBuy')

const sites = [{ value: 'mercari' }, { value: 'RAKUMA' }, { value: 'BUNJANG' }]
const user = (facts: Partial<UserInfo>) => facts as UserInfo

beforeEach(restart)

describe('the current site', () => {
  it('is taken before the list is known, and becomes one of it', () => {
    useApp().setSiteValue('rakuma')
    expect(useApp().currentSiteValue).toBe('rakuma')
    useApp().setRawSiteData(sites)
    expect(useApp().currentSiteValue).toBe('RAKUMA')
    useApp().setSiteValue('')
    expect(useApp().currentSiteValue).toBe('RAKUMA')
    useApp().setSiteValue('gone')
    expect(useApp().currentSiteValue).toBe('mercari')
  })

  it('leaves the Korean market with a user who may not buy there, and the market comes back for others', () => {
    useApp().UPDATE_LOGIN('abc')
    useApp().setRawSiteData(sites)
    useApp().setSiteValue('BUNJANG')
    useApp().UPDATE_USERINFO(user({ transferType: 1 }))
    expect(useApp()).toMatchObject({ currentSiteValue: 'mercari', siteData: sites.slice(0, 2) })
    useApp().UPDATE_USERINFO(user({ transferType: 0 }))
    expect(useApp().siteData).toEqual(sites)
  })
})

it('what a user asked for doesn\'t reach who comes after them', async () => {
  const config = (eligible: boolean) => ({ enabled: true, configured: true, eligible })
  vi.mocked(getUserInfo).mockResolvedValue(user({ nickname: '小岚' }))
  vi.mocked(getUserQuickBuyConfig).mockResolvedValueOnce(config(true)).mockResolvedValueOnce(config(false))
  useApp().UPDATE_LOGIN('abc')
  const record = useApp().USERINFO()
  const quickBuy = useQuickBuy().getConfig()
  useApp().LOGOUT()
  useApp().UPDATE_LOGIN('def')
  await Promise.all([record, quickBuy])
  expect(useApp().userInfo).toEqual({})
  expect(useQuickBuy().loaded).toBe(false)
  expect(await useQuickBuy().getConfig()).toEqual(config(false))
})
