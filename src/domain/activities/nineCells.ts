/** The outer cells of three rows of three, clockwise from the top left. */
export const circuit = [0, 1, 2, 5, 8, 7, 6, 3]

/** A cell lights up, and stays so for `pause` milliseconds. */
export interface Step { cell: number, pause: number }

/** Without a lit cell a run begins at the top left. */
export const cellAfter = (cell?: number) => circuit[(circuit.indexOf(cell ?? 3) + 1) % circuit.length]

function walk(from: number | undefined, pauses: number[]): Step[] {
  let cell = from
  return pauses.map(pause => ({ cell: cell = cellAfter(cell), pause }))
}

const repeated = (count: number, pause: number) => Array.from<number>({ length: count }).fill(pause)

/** Eight prizes around an empty centre. */
export const aroundCentre = <Prize>(prizes: Prize[]): (Prize | undefined)[] =>
  Array.from({ length: 9 }, (_, cell) => cell === 4 ? undefined : prizes[cell > 4 ? cell - 1 : cell])

/** The daily lottery: four fast rounds from where the last run stopped, then slowly on to the target. No steps to a cell off the circuit. */
export function lotterySteps(from: number | undefined, target: number): Step[] {
  if (!circuit.includes(target))
    return []
  const distance = (circuit.indexOf(target) - circuit.indexOf(from ?? 3) + 7) % 8 + 1
  return walk(from, [...repeated(3, 200), ...repeated(28, 50), ...repeated(distance, 500), 0])
}

const christmasPauses = [[15, 50], [10, 80], [5, 120], [2, 200], [0, 300]]

/** Christmas: three rounds from the top left and on to the target, ever slower. */
export function christmasSteps(target: number): Step[] {
  if (!circuit.includes(target))
    return []
  const count = 25 + circuit.indexOf(target)
  return walk(undefined, Array.from({ length: count }, (_, step) => christmasPauses.find(([left]) => count - 1 - step > left)?.[1] ?? 500))
}

/** The shopping festival, once the prize is known: on at its pace, slower for a second, then at most three seconds in search of the target. */
export function luckySteps(from: number | undefined, target: number, random = Math.random()): Step[] {
  const slowing = [repeated(5, 200), [300, 400, 300], [400, 600], [500, 500]][Math.floor(random * 4)]
  const steps = walk(from, [...repeated(10, 200), ...slowing, 1000, 1100, 900])
  const hit = steps.findIndex(({ cell }, index) => index >= steps.length - 3 && cell === target)
  return hit < 0 ? steps : steps.slice(0, hit + 1)
}
