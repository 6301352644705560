import { mayBeDone } from '@/request/error'

/**
 * Claims something, or does what can't simply be done twice. After a failure `recheck` loads again what the page shows of
 * it, and gives what has come of it all the same, if anything: then only the answer was lost, and it counts as done.
 */
export async function withRecheck<Outcome>(act: () => Promise<Outcome>, recheck: () => Promise<Outcome | false | undefined>): Promise<Outcome> {
  try {
    return await act()
  }
  catch (error) {
    const found = await recheck().catch(() => undefined)
    if (found && mayBeDone(error))
      return found
    throw error
  }
}
