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
