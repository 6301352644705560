/** An account for developers to test with. */
export interface TestAccount {
  /** What is typed for it: "@@", a short word, "@@". */
  code: string
  /** The account name, "|" and the password, in Base64. */
  value: string
}

/** What the build was told of the hidden ways in; none of it stands in the code. */
export const developerSettings = __DEVELOPER__
