/** The fields of a record that users are told of together, as dotted paths, by the name of their group. */
export type FieldGroups = Record<string, {
  fields: string[]
  /** Users aren't told when these change. */
  isSilent?: boolean
}>

export const within = (block: string, ...fields: string[]) => fields.map(field => `${block}.${field}`)

export interface Change { field: string, oldValue: unknown, newValue: unknown }
export interface GroupChange { group: string, isSilent: boolean, changes: Change[] }

type Fields = Partial<Record<string, unknown>>

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/** Whether two values differ anywhere but at the ignored paths. Null differs from nothing. */
export function quickCompare(one: unknown, other: unknown, ignored: string[] = [], path = ''): boolean {
  if (ignored.includes(path))
    return false
  if (!isObject(one) || !isObject(other))
    return one !== other
  if (Array.isArray(one) && Array.isArray(other))
    return one.length !== other.length || one.some((item, place) => quickCompare(item, other[place], ignored, `${path}[${place}]`))
  return Array.isArray(one) || Array.isArray(other)
    || Object.keys({ ...one, ...other }).some(key => quickCompare(one[key], other[key], ignored, path ? `${path}.${key}` : key))
}

const valueAt = (record: unknown, path: string) => path.split('.').reduce((value, key) => isObject(value) ? value[key] : undefined, record)

/** The groups in which two records differ, in the order of the table. */
export const detectChanges = (cached: unknown, fresh: unknown, groups: FieldGroups): GroupChange[] =>
  Object.entries(groups).map(([group, { fields, isSilent = false }]) => ({
    group,
    isSilent,
    changes: fields
      .map(field => ({ field, oldValue: valueAt(cached, field), newValue: valueAt(fresh, field) }))
      .filter(({ oldValue, newValue }) => quickCompare(oldValue, newValue)),
  })).filter(({ changes }) => changes.length > 0)
