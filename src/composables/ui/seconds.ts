import { onScopeDispose, ref } from 'vue'

const clock = () => Math.floor(Date.now() / 1000)

/** The time in whole seconds since 1970, which moves for as long as its component lives. */
export function useSeconds() {
  const now = ref(clock())
  const timer = setInterval(() => now.value = clock(), 1000)
  onScopeDispose(() => clearInterval(timer))
  return now
}
