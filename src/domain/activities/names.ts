/** No longer than `length` characters and "...". */
export function truncateName(name: string | null | undefined, length: number): string {
  const characters = [...name ?? '']
  return characters.length > length ? `${characters.slice(0, length).join('')}...` : characters.join('')
}

/** An invited friend's name, which keeps only its ends when it is long. */
export function maskNickname(name?: string | null): string {
  const characters = [...name ?? '']
  return (characters.length > 5 ? [...characters.slice(0, 2), '**', ...characters.slice(-2)] : characters).join('')
}
