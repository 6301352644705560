/*
 * Checks how picture addresses are rewritten for Chinese and left alone for another language, and
 * what fills an empty place. `cdnUrl` remembers Chinese once it has seen it, so the test of the
 * other language needs a freshly loaded module.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { cdnUrl, missingPicture, pictureFor } from './pictures'
import { safeSetStorageSync } from './storage'

const main = 'https://img.brisoma.example'
const images = 'https://img1.brisoma.example'
const proxy = 'https://img-proxy.brisoma.example'

beforeEach(() => {
  safeSetStorageSync('lang', 'chs')
})

describe('where a picture loads from', () => {
  // Kept hosts are looked for before the roads, so the `img.animate.example` row stays as it is,
  // although a proxied address stands in its query.
  it.each([
    [undefined, ''],
    [7, ''],
    ['/pictures/goods/watch-1-square.svg', `${main}//pictures/goods/watch-1-square.svg`],
    ['upload/a.jpg', `${main}/upload/a.jpg`],
    ['https://img.mercari.example/item/m1.jpg?1=2', `${images}/mercari-cdn/item/m1.jpg?1=2`],
    ['http://img.mercari.example/m1.jpg', `${main}/http://img.mercari.example/m1.jpg`],
    ['http://mall-2.buckets.example/a.png', 'https://mall-img2.brisoma.example/a.png'],
    ['https://media.bunjang.example/p/1.jpg', `${proxy}/media.bunjang.example/p/1.jpg`],
    ['https://img.animate.example/?from=https://media.bunjang.example/1.jpg', 'https://img.animate.example/?from=https://media.bunjang.example/1.jpg'],
    ['/static/logo.svg', '/static/logo.svg'],
    ['blob:http://localhost/1', 'blob:http://localhost/1'],
  ])('%s', (address, url) => {
    expect(cdnUrl(address)).toBe(url)
    // A rewritten address holds a kept host, so a second pass must not put another host before it.
    expect(cdnUrl(url)).toBe(url)
  })

  it('is where it lies for other languages', async () => {
    safeSetStorageSync('lang', 'en')
    vi.resetModules()
    const { cdnUrl } = await import('./pictures')
    expect(cdnUrl('a.jpg')).toBe('a.jpg')
  })
})

it.each([
  ['a.jpg?v=2', `${main}/a.jpg?v=2`],
  ['', missingPicture],
])('a place for "%s" shows %s', (address, url) => expect(pictureFor(address)).toBe(url))
