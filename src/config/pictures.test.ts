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
  it.each([
    [undefined, ''],
    [7, ''],
    ['/pictures/goods/watch-1-square.svg', `${main}/pictures/goods/watch-1-square.svg`],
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
  ['a.jpg', 80, `${main}/a.jpg?width=200`],
  ['a.jpg?v=2', 334, `${main}/a.jpg?v=2&width=800`],
  ['a.jpg', 2000, `${main}/a.jpg?width=1200`],
  [`${main}/a.jpg?width=200`, 750, `${main}/a.jpg?width=200`],
  ['https://media.bunjang.example/p/1.jpg?signed=x', 334, `${proxy}/media.bunjang.example/p/1.jpg?signed=x`],
  ['https://small.shop.example/a.jpg?signature=x', 334, `${main}/https://small.shop.example/a.jpg?signature=x`],
  ['', 80, missingPicture],
])('%s for %d rpx', (address, width, url) => expect(pictureFor(address, width)).toBe(url))
