/*
 * Checks how far the quality of a poster is lowered to make its file small enough for sharing.
 */
import { expect, it, vi } from 'vitest'
import { compressPosterForWeixin } from './pictures'

// In the second case quality 80 gives 112,000 bytes, which is too much, while 50 gives 70,000 and
// will do.
it.each([
  ['small enough at once', () => 70 * 1024, 'poster@80'],
  ['small enough at 50', (file: string) => Number(file.split('@')[1]) * 1400, 'poster@50'],
  ['never small enough', () => 200_000, 'poster@30'],
  ['of unknown size', () => { throw new Error('no file') }, 'poster@80'],
])('a poster that is %s is shared at the best quality that will do', async (_, sizeOf, shared) => {
  vi.stubGlobal('uni', {
    ...uni,
    compressImage: async ({ src, quality }: { src: string, quality: number }) => ({ tempFilePath: `${src}@${quality}` }),
    getFileInfo: async ({ filePath }: { filePath: string }) => ({ size: sizeOf(filePath) }),
  })
  expect(await compressPosterForWeixin('poster')).toBe(shared)
})
