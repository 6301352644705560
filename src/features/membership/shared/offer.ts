/** What a gift or a task offers at present. Without an action it only tells of a state. */
export interface Offer {
  text: string
  action?: () => unknown
  /** It leads somewhere, and gives nothing. */
  isQuiet?: boolean
}
