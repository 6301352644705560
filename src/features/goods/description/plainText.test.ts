/*
 * Covers line breaks, the ampersand entity, dropped styles and table cells, with the ends trimmed.
 */
import { expect, it } from 'vitest'
import { plainText } from './plainText'

it.each([
  ['一\\n二\n三', '一 二\n三'],
  ['<p>A&amp;B</p><p><b>幅</b> < 5cm</p><style>p{}</style>', 'A&B\n幅 < 5cm'],
  ['<table><tr><th>色</th><td>赤</td></tr></table>', '色 赤'],
])('%j is copied as %j', (html, text) => expect(plainText(html)).toBe(text))
