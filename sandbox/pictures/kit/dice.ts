/** Choices that look random, yet are the same each time for the same name and seed. */
export interface Dice {
  /** Neighbouring seeds get different entries. */
  turn: <T>(list: readonly T[]) => T
  pick: <T>(list: readonly T[]) => T
  /** A whole number, both ends included. */
  between: (from: number, to: number) => number
  chance: (probability: number) => boolean
}

export function diceOf(name: string, seed: number): Dice {
  let state = 2166136261
  for (const letter of `${name}:${seed}`)
    state = Math.imul(state ^ letter.charCodeAt(0), 16777619)

  function roll() {
    state = (state + 0x6D2B79F5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }

  return {
    turn: list => list[seed % list.length],
    pick: list => list[Math.floor(roll() * list.length)],
    between: (from, to) => from + Math.floor(roll() * (to - from + 1)),
    chance: probability => roll() < probability,
  }
}
