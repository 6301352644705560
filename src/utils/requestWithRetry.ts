const timedOut = Symbol('timed out')

/** Gives each try of a call so many milliseconds, and repeats it only when that wasn't enough. */
export async function requestWithRetry<Answer>(ask: () => Promise<Answer>, { timeout = 5000, maxRetries = 3 } = {}): Promise<Answer> {
  for (let retries = 0; retries <= maxRetries; retries++) {
    let timer: ReturnType<typeof setTimeout>
    const deadline = new Promise<typeof timedOut>(done => timer = setTimeout(done, timeout, timedOut))
    const answer = await Promise.race([ask(), deadline]).finally(() => clearTimeout(timer))
    if (answer !== timedOut)
      return answer
  }
  throw new Error(`请求超时，已重试 ${maxRetries} 次`)
}
