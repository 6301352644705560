/** A line of a card. */
export interface Fact {
  label: string
  value?: string | number | null
  /** What a tap does, and the sign that tells of it. */
  tap?: () => unknown
  sign?: 'copy' | 'phone' | 'chevron-right'
}

/** For lists in which a line stands behind its condition. */
export const facts = (...lines: (Fact | false | '' | 0 | null | undefined)[]) => lines.filter((line): line is Fact => Boolean(line))
