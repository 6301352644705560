/*
 * Checks that the gate follows isDevtools, and that a refusal relaunches the home page exactly
 * once.
 */
import { expect, it, vi } from 'vitest'
import { useDeveloperGate } from './gate'

/**
 * Hoisted because the mock factories are moved above the imports.
 */
const setting = vi.hoisted(() => ({ isDevtools: false }))

// No component is mounted here, so the hook runs at once.
vi.mock('vue', async original => ({ ...await original<object>(), onMounted: (hook: () => void) => hook() }))
vi.mock('@/config/hosts', async original => ({ ...await original<object>(), sandboxHost: '' }))
vi.mock('@/store/setting', () => ({ useSetting: () => setting }))

it.each([[false, [[{ url: '/pages/index/index' }]]], [true, []]])('in a released build with isDevtools %s', (isDevtools, ways) => {
  const reLaunch = vi.fn()
  vi.stubGlobal('uni', { ...uni, reLaunch })
  setting.isDevtools = isDevtools
  expect(useDeveloperGate()).toBe(isDevtools)
  expect(reLaunch.mock.calls).toEqual(ways)
})
