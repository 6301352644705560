/*
 * Runs uigo on one target per row and checks both its result and the one call it makes to the
 * framework. Rows without a call expect false and silence.
 */
import type { Target } from './uigo'
import { describe, expect, it, vi } from 'vitest'
import { uigo } from './uigo'

const calls: [string, unknown][] = []
const record = (name: string) => (options?: unknown) => calls.push([name, options])

describe('uigo', () => {
  // Each row has the target, the number of open pages, the expected call and its options. With one
  // page open, "goback" goes home, whereas the type "back" calls navigateBack regardless. A tab
  // loses its query under switchTab, but noBackGo reaches it by reLaunch.
  it.each<[Target, number, string?, unknown?]>([
    ['/a/b', 1, 'navigateTo', { url: '/a/b' }],
    ['back', 2, 'navigateBack', undefined],
    ['goback', 1, 'reLaunch', { url: '/pages/index/index' }],
    [{ type: 'back' }, 1, 'navigateBack', undefined],
    [-2, 3, 'navigateBack', { delta: 2 }],
    [0, 3],
    [3, 3],
    [{ path: '/a/b', data: { x: 1, y: { z: 2 } } }, 1, 'navigateTo', { url: '/a/b?x=1&y=%7B%22z%22%3A2%7D' }],
    [{ type: 'closePageGo', path: './other' }, 2, 'redirectTo', { url: '/pages/index/other' }],
    ['/pages/site/index?siteValue=PAYPAY', 1, 'switchTab', { url: '/pages/site/index' }],
    [{ type: 'closePageGo', path: '/pages/my/index' }, 2, 'switchTab', { url: '/pages/my/index' }],
    [{ type: 'noBackGo', path: '/pages/site/index' }, 2, 'reLaunch', { url: '/pages/site/index' }],
    [{ type: 'elsewhere', path: '/a/b' } as unknown as Target, 1],
    [{ path: '/a/b', data: [1] } as unknown as Target, 1],
    [null as unknown as Target, 1],
  ])('%j with %d pages open: %s %j', (target, pages, call, options) => {
    calls.length = 0
    // Every page has this route, so "./other" becomes /pages/index/other.
    vi.stubGlobal('getCurrentPages', () => Array.from({ length: pages }).fill({ route: 'pages/index/index' }))
    vi.stubGlobal('uni', Object.fromEntries(['navigateTo', 'navigateBack', 'redirectTo', 'reLaunch', 'switchTab'].map(name => [name, record(name)])))
    expect(uigo(target)).toBe(call !== undefined)
    expect(calls).toEqual(call ? [[call, options]] : [])
  })
})
