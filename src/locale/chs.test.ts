import { readFileSync } from 'node:fs'
import texts from 'virtual:texts'
import { expect, it } from 'vitest'

const tables: Record<string, Record<string, string>> = texts
const names = [...readFileSync('src/locale/chs.ts', 'utf8').matchAll(/default as (\w+) \} from '\.\/chs\/\1\.json'/g)].map(([, name]) => name)

it('the catalogue has all its namespaces in their order, with all their texts', () => {
  expect([...names].sort()).toEqual(Object.keys(tables).sort())
  const sections = ['components_price', 'service', 'new_service', 'rankClimbing', 'mallIntegration', 'informationCenter', 'login', 'order_addcart', 'subscribe']
    .map(name => names.indexOf(name))
    .map((start, at, starts) => names.slice(start, starts[at + 1]))
  const sizeOf = (section: string[]) => section.reduce((sum, name) => sum + Object.keys(tables[name]).length, 0)
  expect(sections.map(section => [section.length, sizeOf(section)]))
    .toEqual([[102, 3000], [1, 162], [14, 308], [14, 334], [12, 344], [6, 342], [23, 418], [24, 488], [16, 364]])
})

it('every text says something, and only those for which nothing was ever written say their key', () => {
  const all = Object.entries(tables).flatMap(([name, table]) => Object.entries(table).map(([key, text]) => ({ name, key, text })))
  expect(all.filter(({ text }) => typeof text !== 'string' || text === '')).toEqual([])
  const unwritten = all.filter(({ name, key, text }) => text === `${name}.${key}`).map(({ name }) => name)
  expect(Object.fromEntries([...new Set(unwritten)].map(name => [name, unwritten.filter(other => other === name).length])))
    .toEqual({ loginPage: 15, rollList: 1, auction: 4, common: 1, mallIntegration: 2, appSetting: 9, userForm: 1, order_confirm: 2 })
})
