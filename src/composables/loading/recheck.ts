import { isRequestError, mayBeDone } from '@/request/error'

/**
 * Does what can't simply be done twice. When only the answer may have got lost, `find` asks the service what has come of it all
 * the same, if anything, and that counts as the answer. Otherwise it has failed, and `reload` has the page show how things stand.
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
    const found = mayBeDone(error) && await find().catch(() => undefined)
    if (found)
      return found
    const reloaded = Promise.resolve(reload?.()).catch(() => {})
    // What the page says of its own failure comes first, and the outcome last.
    if (mayBeDone(error))
      await reloaded
    throw error
  }
}
