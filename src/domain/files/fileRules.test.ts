/*
 * Checks both ways of refusing files: refusalOf answers for one file with a key of the catalogue,
 * selectionRefusal for a whole choice with a finished sentence.
 */
import { expect, it } from 'vitest'
import { refusalOf, selectionRefusal, usualExtensions } from './fileRules'

it.each([
  ['a.JPG', 3, undefined],
  ['a.b.png', 3.5, 'service.fileSizeLimit'],
  ['a.webp', 1, 'service.fileTypeLimit'],
  ['a', 1, 'service.fileTypeLimit'],
])('%s of %d MB: %s', (name, megabytes, refusal) =>
  expect(refusalOf({ name, path: '', size: megabytes * 1024 ** 2 }, { maxSize: 3, extension: usualExtensions.image })).toBe(refusal))

const picture = { path: '/a/1', name: 'a.png', size: 1 }

// 10,485,760 bytes are exactly 10 MB and pass; one more is refused. The name's ending counts
// before the MIME type, so the last row's a.png is caught as a GIF by its type alone.
it.each([
  [[{ size: 10_485_760 }, { name: 'a', mime: 'image/unheard' }], undefined],
  [[{}, {}, {}], '选择的文件数量超出限制，最多允许选择 2 个文件，当前选择了 3 个'],
  [[{ size: 10_485_761 }], '文件大小超过限制 10MB'],
  [[{}, { size: 10_485_761 }], '文件 2 大小超过限制 10MB'],
  [[{ name: '', path: '/a/1.HEIC' }], '文件支持格式: JPG, PNG'],
  [[{ name: 'a', mime: 'image/WEBP' }, {}], '文件 1 格式不支持。仅支持: JPG, PNG'],
  [[{ mime: 'image/gif' }], '不支持GIF格式图片'],
])('the choice %j is answered with %s', (files, refusal) => {
  expect(selectionRefusal(files.map(file => ({ ...picture, ...file })), 'image', { count: 2, maxSize: 10, extension: ['jpg', 'png'] })).toBe(refusal)
})
