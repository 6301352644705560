import type { UserInfo } from '@/domain/account/user'

/** The client of the service stands below the shared state; this is what it has to tell it. */
export interface SharedState {
  isLoggedIn: () => boolean
  /** A kept login was found to hold. */
  restoreLogin: (token: string, user?: UserInfo) => void
  logout: () => void
}

let state: SharedState | undefined

export function connectSharedState(connected: SharedState) {
  state = connected
}

export const sharedState = () => state
