/*
 * Checks the tag for a production, a pre-release and an unlisted host; `resolveEnvTag` reads the
 * host at each call, so nothing is reloaded.
 */
import { expect, it } from 'vitest'
import { setDebugCustomDomain } from './configs'
import { resolveEnvTag } from './devTools'
import { PRE_RELEASE_API } from './hosts'

it.each([
  ['', '生产(cn)', 'rgba(250, 53, 52,0.7)'],
  [PRE_RELEASE_API, '预生产', 'rgba(255, 69, 0,1)'],
  ['http://192.168.0.7:8100', '开发环境', 'rgba(25, 190, 107,0.7)'],
])('a client that talks to "%s" is tagged %s', (host, text, bgColor) => {
  setDebugCustomDomain(host)
  expect(resolveEnvTag()).toEqual({ text, bgColor })
})
