import { decoded } from '@/utils/address'

export type Query = Record<string, string | undefined>

const decodedAlready = new WeakSet<Query>()

/** Phones give a page the values of its address as they stand there, while browsers decode them. This decodes a phone's, in place and once. */
export function decodeQuery(query: Query): Query {
  if (decodedAlready.has(query))
    return query
  decodedAlready.add(query)
  for (const name in query)
    query[name] = decoded(query[name] ?? '')
  return query
}
