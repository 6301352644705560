/*
 * Checks that `hostName` names the site a browser would open, and gives the empty text for
 * anything else.
 */
import { expect, it } from 'vitest'
import { hostName } from './address'

// The long name keeps its last 19 characters behind the ellipsis, 20 in all.
it.each([
  ['https://Pay.example:8443/a?b=@ours', 'pay.example:8443'],
  ['https://m.ours.example@evil.example/', 'evil.example'],
  ['https://evil.example\\@m.ours.example/', 'evil.example'],
  ['https://ours\t.evil.example/', 'ours.evil.example'],
  ['https://m.ours.example.and.much.more.evil.example', '…h.more.evil.example'],
  ['https://m.оurs.example', 'm.%D0%BEurs.example'],
  ['https:///evil.example', ''],
  ['https://\\evil.example', ''],
  ['javascript://m.ours.example/', ''],
  ['', ''],
])('%j opens a page of %j', (address, site) => expect(hostName(address)).toBe(site))
