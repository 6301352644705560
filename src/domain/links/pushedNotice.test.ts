/*
 * Checks which page or link a tapped notice opens, from the JSON text sent with it.
 */
import { expect, it } from 'vitest'
import { openedByNotice } from './pushedNotice'

// Broken JSON and "null" must give undefined rather than throw; goPage needs a path, while
// goArtPage gets by on an id.
it.each([
  ['{"type":"goArtPage","id":12}', { page: '/subPackages/pagesOther/news_details/index?id=12' }],
  ['{"type":"goPage","path":"/pages/my/index"}', { page: '/pages/my/index' }],
  ['{"type":"goUrl","path":"https://mall.example/a?b=1"}', { link: 'https://mall.example/a?b=1' }],
  ['{"type":"goPage"}', undefined],
  ['{"type":"other","path":"/pages/my/index"}', undefined],
  ['{"type":', undefined],
  ['null', undefined],
  [undefined, undefined],
])('a notice with %s opens %o', (data, opened) => expect(openedByNotice(data)).toEqual(opened))
