import { onScopeDispose } from 'vue'

/** Hears what others tell, for as long as this page or widget is there. */
export function listen<Message>(event: string, listener: (message: Message) => void) {
  uni.$on(event, listener)
  onScopeDispose(() => uni.$off(event, listener))
}
