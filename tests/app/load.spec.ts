import { gzipSync } from 'node:zlib'
import { expect, test } from '../brisoma'

const budget = 130 * 1024

test('the first load is small, and every page is a chunk of its own', { tag: '@release' }, async ({ request }) => {
  const html = await (await request.get('/')).text()
  const waiting = [...html.matchAll(/(?:src|href)="\.\/(assets\/[^"]+\.js)"/g)].map(([, name]) => name)
  const [first] = waiting
  const sizes = new Map<string, number>()
  while (waiting.length > 0) {
    const name = waiting.pop()!
    // The texts come beside the code, and are as long as they have to be.
    if (sizes.has(name) || name.startsWith('assets/texts.'))
      continue
    const script = await (await request.get(`/${name}`)).text()
    sizes.set(name, gzipSync(script).length)
    waiting.push(...[...script.matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g)].map(([, chunk]) => `assets/${chunk}`))
  }
  expect(sizes.size).toBeGreaterThan(0)
  expect([...sizes.values()].reduce((sum, size) => sum + size, 0), [...sizes].join(' ')).toBeLessThan(budget)

  const entry = await (await request.get(`/${first}`)).text()
  // The home page shares code with what it loads later, and such a chunk is named by its file alone.
  const pages = new Set([...entry.matchAll(/"\.\/((?:(?:pages|subPackages|public|devTools)-|index\.)[\w.-]+\.js)/g)].map(([, chunk]) => chunk))
  expect(pages.size).toBe(206)
})
