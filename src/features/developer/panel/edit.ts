/** What the one dialog of the developer tools asks for. */
export interface Edit {
  title: string
  value?: string
  /** With a field for a key above that for the value. */
  asksForKey?: boolean
  confirmText?: string
  /** Answers `false` to keep the dialog open. Without it the text can only be read. */
  save?: (value: string, key: string) => unknown
}
