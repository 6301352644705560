/*
 * Checks which account forms a user is offered, by the type number in their addresses, and how
 * long nicknames are cut.
 */
import { expect, it } from 'vitest'
import { accountLinks, displayNickname } from './profile'

it.each([
  [{ phone: '13800138000', email: 'a@example.com', isSetPassword: true }, ['7', '4', '8']],
  [{ phone: '13800138000', email: 'false' }, ['7', '5', '3']],
  [{ phone: '', email: 'false', isSetPassword: true }, ['6', '5']],
])('%o is offered the forms %o', (user, types) => {
  // Only the password row has `when`; without a phone it is dropped, as in the third case.
  const offered = Object.values(accountLinks(user)).filter(link => !('when' in link) || link.when)
  expect(offered.map(({ to }) => to.split('=')[1])).toEqual(types)
})

it('cuts a nickname after ten letters, and through none', () => {
  // The flower takes two UTF-16 units but counts as one letter, the tenth of eleven.
  expect(['一二三四五六七八九十', '一二三四五六七八九🌸了'].map(nickname => displayNickname({ nickname })))
    .toEqual(['一二三四五六七八九十', '一二三四五六七八九🌸...'])
})
