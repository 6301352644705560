/*
 * Checks half cells, lines and line count of wrapped texts, also where half a cell stays empty.
 */
import { expect, it } from 'vitest'
import { textByteLength } from './text'

it.each([
  ['', 2, [0, [''], 1]],
  ['abc', 2, [3, ['ab', 'c'], 2]],
  ['中文字', 4, [7, ['中文', '字'], 2]],
  ['a中文', 4, [6, ['a中', '文'], 2]],
  ['一👘二', 4, [7, ['一👘', '二'], 2]],
])('%s in lines of %d half cells', (text, width, result) => expect(textByteLength(text, width)).toEqual(result))
