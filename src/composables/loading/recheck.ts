import { isRequestError, mayBeDone } from '@/request/error'

/**
 * Does what can't simply be done twice. After a failure `reload` has the page show how things stand. When only the answer may
 * have got lost, `find` asks the service what has come of it all the same, if anything, and that counts as the answer.
 */
export async function withRecheck<Outcome>(
  act: () => Promise<Outcome>,
  find: () => Promise<Outcome | false | undefined>,
  reload?: () => unknown,
): Promise<Outcome> {
  try {
    return await act()
  }
  catch (error) {
    if (isRequestError(error) && error.isUnsent)
      throw error
    const reloaded = Promise.resolve(reload?.()).catch(() => {})
    // What the page says of its own failure comes first, and the outcome last.
    const [found] = mayBeDone(error) ? await Promise.all([find().catch(() => undefined), reloaded]) : []
    if (found)
      return found
    throw error
  }
}

/** Whether the service has nothing more to show of what was to be cancelled or deleted. */
export const isGone = (look: () => Promise<unknown>) => look().then(found => !found, error => isRequestError(error, 'refused'))
