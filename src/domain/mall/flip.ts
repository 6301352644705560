/** The cards below the banners turn from one banner to the next. At rest `from` and `to` are the same. */
export interface Flip { from: number, to: number, duration: number }

/** A flip that is under way is cut short, and the next one hurries. Nothing when the cards are bound for that banner already. */
export function flipTo(flip: Flip, index: number): Flip | undefined {
  if (index !== flip.to)
    return { from: flip.to, to: index, duration: flip.from === flip.to ? 350 : 200 }
}

export const flipProgress = (elapsed: number, duration: number) => 1 - (1 - Math.min(elapsed / duration, 1)) ** 3

/** A face narrows to its edge, where its content changes unseen, and widens again. */
export function faceAt(progress: number) {
  const scale = Math.abs(1 - 2 * progress)
  return { scale, degrees: (progress <= 0.5 ? 15 : -15) * (1 - scale), opacity: scale < 0.05 ? 0 : 1, showsBack: progress >= 0.5 }
}
