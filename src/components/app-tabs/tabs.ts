export interface Tab<Value> {
  label: string
  value: Value
  /** A count; `true` is a dot. */
  badge?: number | string | boolean | null
}
