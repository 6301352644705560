/*
 * Compares the tables of the virtual module with the re-exports written in chs.ts, then looks
 * through them for texts that are empty or merely repeat their key.
 */
import { readFileSync } from 'node:fs'
import texts from 'virtual:texts'
import { expect, it } from 'vitest'

const tables: Record<string, Record<string, string>> = texts
/**
 * The pattern's \1 demands that the exported name equals the file's name, so a line where they
 * differ isn't counted.
 */
const names = [...readFileSync('src/locale/chs.ts', 'utf8').matchAll(/default as (\w+) \} from '\.\/chs\/\1\.json'/g)].map(([, name]) => name)

it('the catalogue names each of its files once', () => {
  // Sorted lists rather than sets, so that a name exported twice fails too.
  expect([...names].sort()).toEqual(Object.keys(tables).sort())
})

it('every text says something, and only those for which nothing was ever written say their key', () => {
  const all = Object.entries(tables).flatMap(([name, table]) => Object.entries(table).map(([key, text]) => ({ name, key, text })))
  expect(all.filter(({ text }) => typeof text !== 'string' || text === '')).toEqual([])
  const unwritten = all.filter(({ name, key, text }) => text === `${name}.${key}`).map(({ name }) => name)
  const neverWritten: Record<string, number> = { loginPage: 15, rollList: 1, auction: 4, common: 1, mallIntegration: 2, appSetting: 9, userForm: 1, order_confirm: 2 }
  // The numbers are ceilings: a namespace passes with fewer such texts, while one above its
  // number, or above 0 if it isn't listed, turns up here by name.
  expect(unwritten.filter(name => unwritten.filter(other => other === name).length > (neverWritten[name] ?? 0))).toEqual([])
})
