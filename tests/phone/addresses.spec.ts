import { readFileSync } from 'node:fs'
import { addQuery } from '@/utils/address'
import { systems } from './device/model'
import { expect, phonePackage, test } from './phone'
import { queriesIn } from './queries'

for (const system of systems) {
  test.describe(system, () => {
    test.use({ system, loggedIn: true, drawn: false })

    test('every address opens without an exception', async ({ phone, service }) => {
      test.setTimeout(240_000)
      const queries = queriesIn(service)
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
  expect(readFileSync(`${phonePackage()}/app-service.js`, 'utf8').match(/\(\?<[=!].{0,60}/g)).toBeNull()
})
