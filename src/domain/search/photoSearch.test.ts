/*
 * Checks the pure parts of the photo search: fitting a picture into a square, filtering and
 * sorting by a stored choice, and showing or hiding the row of sites on scrolling.
 */
import { expect, it } from 'vitest'
import { filtered, fitInSquare, localFilterOf, tabRowAt } from './photoSearch'

it.each([[800, 400, [0, 100, 400, 200]], [100, 200, [100, 0, 200, 400]]])('fits a picture of %i by %i', (width, height, place) => {
  // Values come in the order left, top, width, height. For 800 by 400 the scale is 0.5, which
  // leaves (400 - 200) / 2 = 100 above.
  expect(Object.values(fitInSquare({ width, height }, 400))).toEqual(place)
})

it.each([
  ['', [1, 3, 4]],
  ['{"priOnSale":false,"other":1}', [1, 2, 3, 4]],
  ['{"priceLimit":"asc"}', [3, 1, 4]],
  ['{"priOnSale":false,"priceLimit":"desc"}', [1, 4, 2, 3]],
])('filters by the kept choice %s', (kept, ids) => {
  const goods = [['1000', true], ['900', false], ['80', true], [1000, true]].map(([price, isOnSale], place) =>
    ({ id: place + 1, price: String(price), saleStatus: isOnSale ? 'ITEM_STATUS_ON_SALE' : 'ITEM_STATUS_TRADING' }))
  // Prices are strings but compare as numbers, so 80 precedes 1000; ids 1 and 4 cost the same and
  // keep their order.
  expect(filtered(goods, localFilterOf(kept)).map(({ id }) => id)).toEqual(ids)
})

it.each([
  ['down', true, 600, false, 900, false],
  ['a tremble', true, 504, false, 900, true],
  ['up', false, 400, false, 0, true],
  ['the bounce at the end on iOS', false, 400, true, 20, false],
])('the row of sites after scrolling: %s', (_, wasShown, top, isIos, toEnd, isShown) => {
  expect(tabRowAt({ isShown: wasShown, top: 500 }, top, { isIos, toEnd }).isShown).toBe(isShown)
})
