/** The service's time. It runs with the real one, and tests can put it forward. */
export function createClock(start: number) {
  let offset = start - Date.now()
  let timers: { time: number, action: () => void }[] = []
  let frozenAt: number | undefined

  const now = () => frozenAt ?? Date.now() + offset

  /** Does something as if it were that time: for what happened before the first day, and for what was due meanwhile. */
  function during<Result>(time: number, action: () => Result): Result {
    const before = frozenAt
    frozenAt = time
    try {
      return action()
    }
    finally {
      frozenAt = before
    }
  }

  /** Runs what has become due, the oldest first. The service does so before it answers a call. */
  function catchUp() {
    while (timers.length > 0 && timers[0].time <= now()) {
      const { time, action } = timers.shift()!
      during(time, action)
    }
  }

  return {
    now,
    during,
    catchUp,
    /** The action must look whether it is still wanted. */
    after(delay: number, action: () => void) {
      timers = [...timers, { time: now() + delay, action }].sort((one, other) => one.time - other.time)
    },
    advance(duration: number) {
      offset += duration
      catchUp()
    },
  }
}

export type Clock = ReturnType<typeof createClock>
