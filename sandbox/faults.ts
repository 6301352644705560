/** What a test, or a curious developer, can make the service do wrong. */
export interface Fault {
  /** The endpoint it strikes, as the client writes it ("products"), or a pattern; every call when absent. */
  path?: string | RegExp
  /** Answers only after so many milliseconds. */
  delay?: number
  /** Cuts the connection without an answer. */
  drop?: boolean
  /** Does what was asked, and then cuts the connection. */
  loseAnswer?: boolean
  /** A gateway gives up at once, and what was asked is done only after so many milliseconds. */
  doneLate?: number
  /** Does what was asked, and gives this in place of the data that it would answer with. */
  change?: (data: any) => unknown
  /** Answers with this code in the envelope instead of doing what was asked. */
  code?: number
  message?: string
  /** Strikes so many calls, then heals; stays when absent. */
  times?: number
}

export class Faults {
  private list: Fault[] = []

  add(fault: Fault) {
    this.list.push({ ...fault })
  }

  clear() {
    this.list = []
  }

  /** The fault that strikes this call, if any; counts it. */
  strike(path: string): Fault | undefined {
    const fault = this.list.find(({ path: where, times }) =>
      times !== 0 && (where === undefined || (typeof where === 'string' ? where === path : where.test(path))))
    if (fault?.times)
      fault.times--
    return fault
  }
}
