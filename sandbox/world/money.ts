/** Yuan of one yen: the one rate behind every converted price. */
export const yuanPerYen = 0.0478

export const toYuan = (yen: number) => Math.round(yen * yuanPerYen * 100) / 100

/** Prices as people set them: 1,980 rather than 1,983. */
export function rounded(yen: number): number {
  const step = yen >= 10_000 ? 500 : yen >= 1000 ? 100 : 10
  return Math.max(300, Math.round(yen / step) * step - (yen >= 1000 && yen < 10_000 ? 20 : 0))
}
