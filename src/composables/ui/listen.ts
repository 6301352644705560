import { onScopeDispose } from 'vue'

/** Hears what another page tells, for as long as this one is there. */
export function listen<Message>(event: string, listener: (message: Message) => void) {
  uni.$on(event, listener)
  onScopeDispose(() => uni.$off(event, listener))
}
