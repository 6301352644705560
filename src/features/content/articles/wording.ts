/** Counts from ten thousand on are told in whole ten-thousands: 12345 is "1w". */
export const formatNumber = (count?: number | string) => Number(count) >= 10_000 ? `${Math.floor(Number(count) / 10_000)}w` : String(count || 0)

export function shortTitle(title: string): string {
  const characters = [...title]
  return characters.length > 8 ? `${characters.slice(0, 8).join('')}...` : title
}
