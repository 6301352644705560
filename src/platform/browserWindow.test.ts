import { expect, it, vi } from 'vitest'
import { moveToHost } from './browserWindow'

it.each([
  ['https://other.example', 'https://other.example/h5/?lang=chs#/a?pwd=%252B1'],
  ['https://m.example', undefined],
])('a page moves to %s as it is, but not to its own host', (host, target) => {
  const replace = vi.fn()
  const location = { host: 'm.example', pathname: '/h5/', search: '?lang=chs', hash: '#/a?pwd=%252B1' }
  vi.stubGlobal('location', location)
  vi.stubGlobal('window', { top: { location: { replace } } })
  expect(moveToHost(host)).toBe(Boolean(target))
  expect(replace.mock.calls.flat()).toEqual(target ? [target] : [])
})
