/*
 * Checks the phone build from two sides. For each system a started phone opens every page address
 * it reports, and the exceptions gathered on the way are compared with an empty list only at the
 * end, so one broken page doesn't hide the next. The other tests start no phone and read the built
 * script and styles from disk.
 */
import { readFileSync } from 'node:fs'
import css from '@eslint/css'
import { Linter } from 'eslint'
import { addQuery } from '@/utils/address'
import { filesIn } from '../../tools/files'
import { systems } from './device/model'
import { expect, phonePackage, test } from './phone'
import { queriesIn } from './queries'

for (const system of systems) {
  test.describe(system, () => {
    test.use({ system, loggedIn: true, drawn: false })

    test('every address opens without an exception', async ({ phone, service }) => {
      test.setTimeout(240_000)
      const queries = queriesIn(service)
      // Emptying the list here keeps what was thrown during the launch from being blamed on the
      // first address.
      const faults = phone.exceptions.splice(0).map(exception => `at the start: ${exception}`)
      expect(phone.addresses().length).toBeGreaterThan(200)
      for (const address of phone.addresses()) {
        await phone.open(addQuery(address, queries[address] ?? {}), 'reLaunch')
        faults.push(...phone.exceptions.splice(0).map(exception => `${address}: ${exception}`))
      }
      expect(faults).toEqual([])
    })
  })
}

test('no pattern looks behind, which iPhones before iOS 16.4 refuse and no patch can teach them', () => {
  // With the g flag, match gives null when nothing is found; otherwise a failure shows each
  // pattern with up to 60 characters after it.
  expect(readFileSync(`${phonePackage()}/app-service.js`, 'utf8').match(/\(\?<[=!].{0,60}/g)).toBeNull()
})

/** Known under a prefix that the build adds, or no loss where they are unknown. */
const allowProperties = 'appearance aspect-ratio contain content-visibility mask mask-image outline overflow-anchor overscroll-behavior resize scrollbar-width tab-size text-wrap user-select'.split(' ')
const allowPropertyValues = { 'height': ['fit-content'], 'overflow': ['clip'], 'word-break': ['break-word'] }
const styleRules: Linter.Config = {
  files: ['**/*.css'],
  plugins: { css },
  language: 'css/css',
  rules: { 'css/use-baseline': ['error', { available: 2020, allowProperties, allowPropertyValues }] },
}

test('the oldest web views know all styles', () => {
  const linter = new Linter()
  const faults = filesIn(phonePackage()).filter(file => file.endsWith('.css')).flatMap(file => linter.verify(readFileSync(file, 'utf8'), [styleRules], 'package.css'))
  // The same message from many places counts once.
  expect([...new Set(faults.map(({ message }) => message))]).toEqual([])
})
