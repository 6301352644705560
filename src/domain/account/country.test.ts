/*
 * Checks the order and the renaming of countries at once, by comparing nothing but the joined
 * labels.
 */
import { expect, it } from 'vitest'
import { countryChoices } from './country'

it('countries that are chosen most come first', () => {
  const countries = [['瑞典', 'SE'], ['台湾', 'TW'], ['美国', 'US'], ['中国', 'CN'], ['Macau', 'MO'], ['奥地利', 'AT']]
    .map(([name_cn, code], countryId) => ({ name_cn, code, countryId, value: code.toLowerCase() }))
  // 奥地利 and 瑞典 aren't on the list of first codes, so their labels decide, "ao" before "rui".
  expect(countryChoices(countries).map(({ label }) => label).join()).toBe('中国,美国,中国台湾,Macau China,奥地利,瑞典')
})
