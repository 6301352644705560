import { readdirSync, readFileSync } from 'node:fs'
import { describe, expect, it } from 'vitest'

interface Package { root: string, name: string, pages: { path: string }[] }

const table: { pages: { path: string }[], subPackages: Package[], preloadRule: Record<string, { packages: string[] }> } = JSON.parse(readFileSync('src/pages.json', 'utf8'))
const titles: Record<string, string> = JSON.parse(readFileSync('src/locale/zh-Hans.json', 'utf8'))
const addresses = [...table.pages.map(({ path }) => path), ...table.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`))]

const filesUnder = (room: string) => (readdirSync(`src/${room}`, { recursive: true }) as string[])
  .filter(name => name.endsWith('.vue'))
  .map(name => `${room}/${name.replaceAll('\\', '/').slice(0, -'.vue'.length)}`)

describe('the table of addresses', () => {
  it('names every address file once, and no other', () => {
    const files = ['pages', 'subPackages', 'public', 'devTools'].flatMap(filesUnder)
    expect([...addresses].sort()).toEqual(files.sort())
  })

  it('has a text for every title and a package for every preload', () => {
    const keys = [...readFileSync('src/pages.json', 'utf8').matchAll(/"%(\w[^%]*)%"/g)].map(([, key]) => key)
    expect(keys.filter(key => !titles[key])).toEqual([])
    const names = table.subPackages.map(({ name }) => name)
    expect(Object.values(table.preloadRule).flatMap(({ packages }) => packages).filter(name => !names.includes(name))).toEqual([])
  })
})
