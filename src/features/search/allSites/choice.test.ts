/*
 * Checks where the search of all sites opens: a wanted site is matched whatever its case, and the
 * last tab that has it wins; otherwise the whole first tab is searched.
 */
import { expect, it } from 'vitest'
import { firstScope, sitesIn } from './choice'

const tabOf = (...sites: string[]) => ({ status: 1, tagCateName: '', siteCateList: sites.map(originSite => ({ originSite, originName: '' })) })
const tabs = [tabOf('mercari', 'SURUGA'), tabOf('ANIMATE', 'SURUGA'), tabOf('MAGI')]

it.each([
  [undefined, 0, ['mercari', 'SURUGA']],
  ['MERCARI', 0, ['mercari']],
  ['suruga', 1, ['SURUGA']],
  ['NOWHERE', 0, ['mercari', 'SURUGA']],
])('opened for %s, tab %i searches %j', (defaultSite, tab, sites) => {
  const scope = firstScope(tabs, defaultSite)
  expect([scope.tab, sitesIn(tabs, scope).map(({ originSite }) => originSite)]).toEqual([tab, sites])
})
