/*
 * Gives `opaque` typed colours: alpha is dropped, while five digits or trailing text give
 * undefined.
 */
import { expect, it } from 'vitest'
import { opaque } from './colour'

it.each([
  ['ff3d58', '#ff3d58'],
  [' #F35c ', '#F35'],
  ['#ff3d5880', '#ff3d58'],
  ['rgba(255, 61, 88, 0.5)', 'rgb(255, 61, 88)'],
  ['#ff3d5', undefined],
  ['red; }', undefined],
  [null, undefined],
])('%s is the colour %s', (text, colour) => expect(opaque(text)).toBe(colour))
