/*
 * Follows three wheels over a small tree of regions, from a turn to the region it shows and from
 * an address back to the rows.
 */
import type { Region } from './regionPicker'
import { expect, it } from 'vitest'
import { positionOf, regionAt, turn } from './regionPicker'

/**
 * 海外 has no children, which leaves the wheels for city and district empty.
 */
const provinces: Region[] = [
  { name: '上海市', child: [{ name: '上海市', child: [{ name: '黄浦区', cityId: 1 }] }] },
  { name: '浙江省', child: [
    { name: '杭州市', child: [{ name: '上城区', cityId: 2 }, { name: '西湖区', cityId: 3 }] },
    { name: '宁波市', child: [{ name: '海曙区', cityId: 4 }, { name: '江北区', cityId: 5 }] },
  ] },
  { name: '海外' },
]

it.each([
  [[0, 1, 1], [0, 0, 0], { province: '上海市', city: '上海市', district: '黄浦区', cityId: 1 }],
  [[1, 0, 1], [1, 0, 0], { province: '浙江省', city: '杭州市', district: '上城区', cityId: 2 }],
  [[1, 1, 0], [1, 1, 0], { province: '浙江省', city: '宁波市', district: '海曙区', cityId: 4 }],
  [[2, 1, 1], [2, 0, 0], { province: '海外', city: '', district: '', cityId: 0 }],
])('wheels that are turned from 江北区 to %j stand at %j', (to, position, region) => {
  // Only the leftmost change counts: from [1, 1, 1] to [0, 1, 1] the province moved, so both
  // wheels to its right go back to 0.
  expect(turn([1, 1, 1], to)).toEqual(position)
  expect(regionAt(provinces, position)).toEqual(region)
})

it('the wheels begin at the region of an address, as far as it is known', () => {
  const region = { province: '浙江省', city: '宁波市', district: '江北区', cityId: 5 }
  expect(positionOf(provinces, region)).toEqual([1, 1, 1])
  // The unknown city falls back to row 0, 杭州市, and 江北区 isn't among its districts, so that wheel
  // starts at 0 too.
  expect(positionOf(provinces, { ...region, city: '别处' })).toEqual([1, 0, 0])
  expect(positionOf(provinces)).toEqual([0, 0, 0])
})
