/** What a badge shows of a count; nothing of none. Texts that aren't numbers stay as they are. */
export function badgeText(count: number | string | null | undefined, maxCount = 99): string {
  const text = String(count ?? '').trim()
  const number = Number(text)
  if (text.endsWith('+') || Number.isNaN(number))
    return text
  if (number <= 0)
    return ''
  return number > maxCount ? `${maxCount}+` : String(Math.floor(number))
}
