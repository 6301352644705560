import { shallowRef } from 'vue'

/** Something that the service knows of the user. An answer to a look-up never undoes what the user has done since. */
export function useMark<Value>(initial: Value) {
  const current = shallowRef(initial)
  let version = 0

  function set(value: Value) {
    version++
    current.value = value
  }

  async function lookUp(ask: () => Promise<Value>) {
    const own = ++version
    const answer = await ask()
    if (own === version)
      current.value = answer
  }

  return { current, set, lookUp }
}
