/*
 * Checks the pictures in two ways: goods are drawn directly and their markup is examined, and a
 * list of addresses is fetched from a running service for status and content type. The service is
 * started once for the whole file and closed at the end.
 */
import type { Service } from '../service'
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { startService } from '../service'
import { kinds } from './address'
import { goodsPicture } from './goods'

let service: Service
// `void` makes the hook resolve to nothing instead of handing the service to Vitest as its result.
beforeAll(async () => void (service = await startService()))
afterAll(() => service.close())

const get = (address: string) => fetch(service.address + address)

/** What is left of a picture once its sound elements are taken out, from the innermost outwards. */
function unsound(svg: string): string {
  // Matches an element that closes itself or holds only plain text. From `<g><path d="M0 0"/></g>`
  // the first round takes the path, the second the empty group, and nothing is left.
  const rest = svg.replace(/<(\w+)((?: [\w:-]+="[^"<>&]*")*)(?:\/>|>[^<>&]*<\/\1>)/g, (element, _, attributes: string) => {
    const names = attributes.match(/[\w:-]+(?==")/g) ?? []
    // An attribute given twice is an error in XML. Changing the bracket keeps such an element from
    // matching in later rounds, so it stays in the result and the test fails.
    return new Set(names).size === names.length ? '' : element.replaceAll('<', '‹')
  })
  // Stops when a round removes nothing, so stray text or an unclosed tag is returned.
  return rest === svg ? rest : unsound(rest)
}

describe('the pictures of the stand-in service', () => {
  it.each(kinds)('%s: each offer has its own picture, sound and the same every time', (kind) => {
    const shapes = { square: [800, 800], portrait: [600, 800], landscape: [800, 600] } as const
    const seen = new Set<string>()
    for (const seed of [0, 1, 2, 3, 5, 8, 13, 21, 34, 1029, 12045]) {
      for (const shape of ['square', 'portrait', 'landscape'] as const) {
        const svg = goodsPicture(kind, seed, shape)
        const [width, height] = shapes[shape]
        expect(svg).toContain(`width="${width}" height="${height}"`)
        expect(unsound(svg)).toBe('')
        expect(svg).not.toMatch(/NaN|undefined/)
        // Each gradient or shape that is referred to must be defined in the same picture.
        for (const [, name] of svg.matchAll(/(?:url\(|href=")#(\w+)/g))
          expect(svg).toContain(`id="${name}"`)
        expect(goodsPicture(kind, seed, shape)).toBe(svg)
        seen.add(svg)
      }
    }
    // 11 seeds in 3 shapes make 33, and two equal pictures would count once in the set.
    expect(seen.size).toBe(33)
  })

  it.each([
    ['/pictures/goods/camera-7-square.svg', 200],
    ['/pictures/sites/yahoo-auctions.svg', 200],
    ['/pictures/banners/12.svg', 200],
    ['/pictures/backgrounds/12.svg', 200],
    ['/pictures/posters/2.svg', 200],
    ['/pictures/tutorials/goods.svg', 200],
    ['/pictures/people/3.svg', 200],
    ['/pictures/goods/submarine-7-square.svg', 404],
    ['/pictures/goods/camera-x-square.svg', 404],
    ['/pictures/sites/constructor.svg', 404],
    ['/pictures/banners/13.svg', 404],
    ['/pictures/posters/3.svg', 404],
    ['/pictures/people/me.svg', 404],
  ])('%s answers %d', async (address, status) => {
    const answer = await get(address)
    expect(answer.status).toBe(status)
    expect(answer.headers.get('content-type')).toBe(status === 200 ? 'image/svg+xml' : null)
  })
})
