/*
 * Checks how tools in the grid are moved, removed, added, recognised and saved, with grids written
 * as short strings. `grid` gives each letter a place whose id is its position in the text, and
 * `drawn` turns the resulting order back into letters.
 */
import type { Place } from './places'
import { expect, it } from 'vitest'
import { calculateAnchoredSort, emptied, placesOf, placeWith, savedSlots, withSlot } from './places'

/** A letter is a tool, a capital a fixed one, a dot an empty place. */
const tool = (name: string) => ({ itemType: 2 as const, icon: '', toolName: name, toolId: name.charCodeAt(0), isFixed: name < 'a' })
const grid = (text: string): Place[] => [...text].map((name, id) => ({ id, slot: name === '.' ? undefined : tool(name) }))
const drawn = (places?: Place[]) => places?.map(({ slot }) => slot?.toolName ?? '.').join('')

// In aXbc.. two movable places, a and b, lie before position 3, so a goes behind two of the
// others. The order b, c, a then fills the positions around X, which gives bXca...
it.each([
  ['abcd..', 0, 2, 'bcad..'],
  ['abcd..', 3, 0, 'dabc..'],
  ['abcd..', 0, 5, 'bcda..'],
  ['aXbc..', 0, 3, 'bXca..'],
  ['Xabc..', 3, 0, 'Xcab..'],
  ['ab..X.', 0, 5, 'ba..X.'],
])('in %s, dragging %d to %d gives %s', (text, from, to, expected) => {
  const places = grid(text)
  expect(drawn(calculateAnchoredSort(places, places[from], to))).toBe(expected)
})

it.each([['abcde.', 1, 'acde..'], ['abXcd', 0, 'bcXd.'], ['abX', 1, 'a.X']])('%s without place %d is %s', (text, index, expected) => {
  const places = grid(text)
  expect(drawn(emptied(places, places[index]))).toBe(expected)
})

// Fifteen tools make fifteen filled places, so none is free and `withSlot` gives undefined.
it('adds at the first empty place, and nothing to a list that is too long already', () => {
  expect(drawn(withSlot(grid('a.X.'), tool('z')))).toBe('azX.')
  const long = placesOf([...'abcdefghijklmno'].map(tool))
  expect([long.length, withSlot(long, tool('z'))]).toEqual([15, undefined])
})

it('knows what is there by its name, and also when it has been renamed', () => {
  expect(placeWith(grid('ab'), { itemType: 1, icon: '', siteName: 'b', originSite: 'B' })?.id).toBe(1)
  expect(placeWith(grid('ab'), { ...tool('a'), toolName: 'new' })?.id).toBe(0)
  expect(placeWith(grid('ab'), tool('c'))).toBeUndefined()
})

it('counts the empty places when it saves', () => expect(savedSlots(grid('ab..X')).map(({ sort }) => sort)).toEqual([0, 1, 4]))
