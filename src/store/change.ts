/** New values of some fields, or a function that sets them. */
export type Change<State> = Partial<State> | ((state: State) => void)

export function apply<State extends object>(change: Change<State>, state: State) {
  if (typeof change === 'function')
    change(state)
  else
    Object.assign(state, change)
}
