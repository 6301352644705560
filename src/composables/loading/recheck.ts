import { isRequestError, mayBeDone } from '@/request/error'
import { sleep } from '@/utils/sleep'

/** The user waits no longer than this to hear of his failure, in ms. */
const longestSearch = 10_000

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
    const found = mayBeDone(error) && await Promise.race([find(), sleep(longestSearch)]).catch(() => undefined)
    if (found)
      return found
    Promise.resolve(reload?.()).catch(() => {})
    throw error
  }
}
