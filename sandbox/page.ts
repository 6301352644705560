/** A page of a list as most endpoints answer it; the first page is 1 unless a site counts from 0. */
export function pageOf<T>(all: T[], { page, limit }: { page?: string | number, limit?: string | number }, first = 1) {
  const size = Number(limit) || 20
  const skipped = Math.max(0, Number(page ?? first) - first)
  const totalPage = Math.ceil(all.length / size)
  return {
    list: all.slice(skipped * size, (skipped + 1) * size),
    total: all.length,
    totalPage,
    meta: { hasNext: skipped + 1 < totalPage },
  }
}

/** The rows under their headings, in the order in which these first occur. */
export const groupsOf = <T>(rows: T[], headingOf: (row: T) => string) =>
  [...new Set(rows.map(headingOf))].map(heading => [heading, rows.filter(row => headingOf(row) === heading)] as [string, T[]])
