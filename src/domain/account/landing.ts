const home = '/pages/index/index'
const loginPage = '/pages/users/newLogin/index'

/** Where a new user begins. */
export const AFTER_REGISTRATION = '/pages/my/index?trackEvent=register_success&active=true'
export const AFTER_BINDING = '/pages/my/index?active=true'

export interface Departure {
  /** Another page lies below the login. */
  hasPageBelow: boolean
  /** Those pages were opened by somebody else, and may still show what is his. */
  isSomebodyElse?: boolean
  /** What the page that asked for the login left to return to. */
  backUrl?: string
  /** What the address of the login page said. */
  goURL?: string
  /** An account was made just now; a form that was only opened doesn't count. */
  hasRegistered?: boolean
}

/**
 * Where a user lands who leaves the login, logged in or not: "back", or the address to begin anew at. A page below always
 * wins, since it is the one to go on with what was interrupted: the browser reopens its web page, the home page follows its link.
 * Only who isn't the user that opened it begins anew.
 */
export function landing({ hasPageBelow, isSomebodyElse, backUrl, goURL, hasRegistered }: Departure): string {
  if (hasPageBelow && !isSomebodyElse)
    return 'back'
  if (hasRegistered)
    return AFTER_REGISTRATION
  if (goURL)
    return goURL
  return backUrl && !backUrl.includes(loginPage) ? backUrl : home
}
