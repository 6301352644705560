/** Choices that look random, yet are the same each time for the same name and seed. */
export interface Dice {
  /** Neighbouring seeds get different entries. */
  turn: <T>(list: readonly T[]) => T
  pick: <T>(list: readonly T[]) => T
  /** A whole number, both ends included. */
  between: (from: number, to: number) => number
  chance: (probability: number) => boolean
}

/** A whole number of 32 bits in which each bit depends on all bits of the value. */
function scrambled(value: number) {
  let mixed = Math.imul(value ^ (value >>> 15), 1 | value)
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
  return (mixed ^ (mixed >>> 14)) >>> 0
}

export function diceOf(name: string, seed: number): Dice {
  let state = 2166136261
  for (const letter of `${name}:${seed}`)
    state = Math.imul(state ^ letter.charCodeAt(0), 16777619)

  function roll() {
    state = (state + 0x6D2B79F5) | 0
    return scrambled(state) / 2 ** 32
  }

  let turns = 0
  return {
    // One round gives every entry once. Each round begins elsewhere, so that seeds far apart differ too.
    turn: list => list[(seed + scrambled(Math.floor(seed / list.length) * 31 + ++turns)) % list.length],
    pick: list => list[Math.floor(roll() * list.length)],
    between: (from, to) => from + Math.floor(roll() * (to - from + 1)),
    chance: probability => roll() < probability,
  }
}
