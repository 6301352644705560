/** So many cards come to the screen at once. */
export const portionSize = 10

/** Some cards that came to the screen together. */
export interface Portion<Row> {
  rows: Row[]
  /** Its cards in each column, with their places in the whole list. */
  columns: { row: Row, index: number }[][]
}

/**
 * Deals the cards from the place `first` on to the columns in turn. Over hundreds of cards small differences add up to
 * a hole at the foot, so the shortest column gets the last card of the longest when it is more than a card behind.
 */
export function deal<Row>(rows: Row[], first: number, heights: number[]): Portion<Row> {
  const columns = heights.map(() => [] as Portion<Row>['columns'][number])
  rows.forEach((row, place) => columns[(first + place) % columns.length].push({ row, index: first + place }))

  const [least, most] = [Math.min(...heights), Math.max(...heights)]
  const cardHeight = heights.reduce((sum, height) => sum + height) / first
  if (most - least > cardHeight) {
    const shortest = columns[heights.indexOf(least)]
    shortest.push(...columns[heights.indexOf(most)].splice(-1))
    shortest.sort((one, other) => one.index - other.index)
  }
  return { rows, columns }
}

export const rowsOfPortion = <Row>(rows: Row[], place: number) => rows.slice(place * portionSize, (place + 1) * portionSize)

/** The place of the first portion that doesn't show its rows yet, or -1. */
export function firstOutdated<Row>(portions: Portion<Row>[], rows: Row[]): number {
  const differs = rows.findIndex((row, index) => portions[Math.floor(index / portionSize)]?.rows[index % portionSize] !== row)
  if (differs >= 0)
    return Math.floor(differs / portionSize)
  const last = Math.ceil(rows.length / portionSize) - 1
  return portions[last]?.rows.length > rows.length - last * portionSize ? last : -1
}
