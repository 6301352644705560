export interface ReviewAccount { account: string, password: string }

/** Build settings of the login. They are empty unless a build is given them, and what needs one is off then. */
export interface LoginSettings {
  googleClientId: string
  googleClientSecret: string
  /** What reviewers of the app store are logged in to when they come with a new Apple ID. */
  reviewLoginAccounts: ReviewAccount[]
}

export const loginSettings = (): LoginSettings => __LOGIN_SETTINGS__
