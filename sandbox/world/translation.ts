/** What stands on the marketplace, and the same in Chinese. */
export type Text = readonly [original: string, chinese: string]

const known = new Map<string, string>()

/** Joins texts into one as it stands on the marketplace, and keeps its translation. */
export function say(...texts: readonly Text[]): string {
  const original = texts.map(([text]) => text).join('')
  known.set(original, texts.map(([, text]) => text).join(''))
  return original
}

/** The Chinese of a text of this world; a text that it doesn't know comes back as it is. */
export const translate = (original: string) => known.get(original) ?? original
