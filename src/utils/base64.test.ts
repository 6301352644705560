/*
 * Checks the Base64 and UTF-8 helpers against Node's `Buffer`, which also catches errors that
 * encoding and decoding share and a round trip would hide.
 */
import { Buffer } from 'node:buffer'
import { expect, it } from 'vitest'
import { Base64, utf8 } from './base64'

it.each(['', 'a', 'ab', 'abc', 'https://chat.example/?a=1&b=~>?', '\xFF\x00\xFE\n', utf8('客服 🎎')])('%j survives Base64', (text) => {
  const encoded = Base64.base64encode(text)
  expect(encoded).toBe(Buffer.from(text, 'latin1').toString('base64'))
  expect(Base64.base64decode(encoded)).toBe(text)
})

it('writes texts in UTF-8', () => expect(Buffer.from(utf8('客服 🎎'), 'latin1').toString()).toBe('客服 🎎'))
