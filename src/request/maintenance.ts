/** Why the service turns the user away: in its own words, or because another mall is theirs. */
export interface Closure { message?: string, type?: 'hkmt' }

const page = 'subPackages/pagesB/maintenance/index'
let isOnTheWay = false
let closure: Closure | undefined

async function open(reason: Closure) {
  isOnTheWay = true
  closure = reason
  try {
    await uni.redirectTo({ url: `/${page}` })
    uni.hideLoading()
  }
  catch (error) {
    console.error(error)
  }
  isOnTheWay = false
}

/**
 * The service is closed, for all or for where the user is: a page that says so takes the place of this one. Who has
 * seen it and went on from there, to the customer service for one, stays where he is. Tells whether the page comes.
 */
export function showMaintenance(reason: Closure): boolean {
  if (!isOnTheWay && !getCurrentPages().some(({ route }) => route === page))
    open(reason)
  return isOnTheWay
}

/** What the page is to say, until it is left. Any link can open it, so its address says nothing; without this the service is open. */
export const getClosure = () => closure
export const forgetClosure = () => closure = undefined
