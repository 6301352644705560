import { expect, it } from 'vitest'
import { refusalOf, usualExtensions } from './fileRules'

it.each([
  ['a.JPG', 3, undefined],
  ['a.b.png', 3.5, 'service.fileSizeLimit'],
  ['a.webp', 1, 'service.fileTypeLimit'],
  ['a', 1, 'service.fileTypeLimit'],
])('%s of %d MB: %s', (name, megabytes, refusal) =>
  expect(refusalOf({ name, path: '', size: megabytes * 1024 ** 2 }, { maxSize: 3, extension: usualExtensions.image })).toBe(refusal))
