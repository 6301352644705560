import { uigo } from '@/composables/navigation/uigo'
import { tw } from '@/platform/toast'
import { notePage } from '@/platform/topPage'
import { sleep } from '@/utils/sleep'

export const goBack = () => uigo('back')

/** Leads away unless the user has left by then. Call it before what he waits for. */
export function fromHere(go: () => unknown) {
  const isStillHere = notePage()
  return () => isStillHere() && go()
}

/** Lets a message be read and goes on, unless the user has left by then. */
export async function tellAndGo(message: string, go: () => unknown, { icon = 'none' as 'none' | 'success', duration = 2000 } = {}) {
  tw(message, icon, duration, true)
  // A page that is still being set up is in front only a moment later.
  await sleep(0)
  const leave = fromHere(go)
  await sleep(duration)
  leave()
}
