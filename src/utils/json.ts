/** The texts of a list that came as JSON text. Any other text counts as the only one. */
export function parseTextList(value: string | null): string[] {
  const texts = parseJson(value)
  if (Array.isArray(texts))
    return texts.map(String)
  return value ? [value] : []
}

/** What a JSON text holds; anything else is given back as it is. */
export function parseJson(value: unknown): unknown {
  if (typeof value !== 'string')
    return value
  try {
    return JSON.parse(value)
  }
  catch {
    return value
  }
}

/** Text that looks like a JSON record or list is parsed; everything else is given back as it is. */
const parseSerialized = (value: unknown): unknown =>
  typeof value === 'string' && /^\s*(?:\{.*\}|\[.*\])\s*$/s.test(value) ? parseJson(value) : value

/** Records that came as JSON text, or with JSON text in their fields: in all of them, or in those named. */
export function parseSerializedObjectArray<T = unknown>(list: unknown, fields: string[] = []): T[] {
  if (!Array.isArray(list))
    return []
  const isWanted = (field: string) => fields.length === 0 || fields.includes(field)
  return list.map(parseSerialized).map((entry) => {
    if (typeof entry !== 'object' || entry === null || Array.isArray(entry))
      return entry
    return Object.fromEntries(Object.entries(entry).map(([field, value]) => [field, isWanted(field) ? parseSerialized(value) : value]))
  }) as T[]
}
