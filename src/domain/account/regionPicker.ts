import type { Address } from './user'

export interface Region {
  name: string
  /** Provinces have cities, cities districts; only these have an id. */
  child?: Region[]
  cityId?: number
}

export type ChosenRegion = Pick<Address, 'province' | 'city' | 'district' | 'cityId'>

/** The rows at which the three wheels stand: province, city, district. */
export type Position = number[]

export function columnsAt(provinces: Region[], [province, city]: Position): Region[][] {
  const cities = provinces[province]?.child ?? []
  return [provinces, cities, cities[city]?.child ?? []]
}

/** The wheels to the right of one that was turned hold other rows now, and begin at their first. */
export function turn(from: Position, to: Position): Position {
  const turned = to.findIndex((row, column) => row !== from[column])
  return turned < 0 ? from : from.map((_, column) => column <= turned ? to[column] : 0)
}

/** Names and id are read from the same rows, so that they can't disagree. */
export function regionAt(provinces: Region[], position: Position): ChosenRegion {
  const [province, city, district] = columnsAt(provinces, position).map((rows, column): Region | undefined => rows[position[column]])
  return { province: province?.name ?? '', city: city?.name ?? '', district: district?.name ?? '', cityId: district?.cityId ?? 0 }
}

/** Where the wheels show a region; a name that is unknown gives the first row. */
export function positionOf(provinces: Region[], region?: ChosenRegion): Position {
  const position = [0, 0, 0]
  for (const [column, wanted] of [region?.province, region?.city, region?.district].entries())
    position[column] = Math.max(0, columnsAt(provinces, position)[column].findIndex(({ name }) => name === wanted))
  return position
}
