/**
 * A call that everyone shares who makes it while it is under way. When it is made anew meanwhile, the answer of the
 * newer one holds, whichever comes last.
 */
export function sharedCall<Answer>(ask: () => Promise<Answer>) {
  let underWay: Promise<void> | undefined
  let started = 0
  let taken = 0

  function start(takeOver: (answer: Answer) => unknown) {
    const turn = ++started
    const own = ask()
      .then(async (answer) => {
        if (turn <= taken)
          return
        taken = turn
        await takeOver(answer)
      })
      .finally(() => {
        if (underWay === own)
          underWay = undefined
      })
    underWay = own
    return own
  }

  return {
    /** Resolves once the answer has been taken over. */
    make: (takeOver: (answer: Answer) => unknown, { anew = false } = {}) => (!anew && underWay) || start(takeOver),
    /** What is under way is out of date. */
    drop() {
      taken = started
      underWay = undefined
    },
  }
}
