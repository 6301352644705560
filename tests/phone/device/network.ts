/*
 * Carries the logic's requests to one host by the test process's own fetch, and counts the open
 * ones so that the phone can tell when it is at rest.
 */
import type { Callback, Engine } from './engine'

interface Request { method: string, url: string, headers: Record<string, string>, body?: string }

/** The phone's line, which reaches the stand-in service and nothing else. */
export function createNetwork(engine: Engine, host: string) {
  let open = 0

  async function send({ url, ...request }: Request) {
    // The slash matters: without it a host ending in port 80 would also admit port 8000.
    if (!url.startsWith(`${host}/`))
      throw new Error(`${url} is out of reach`)
    const response = await fetch(url, request)
    return { ok: response.ok, status: response.status, headers: Object.fromEntries(response.headers), data: await response.text() }
  }

  return {
    isBusy: () => open > 0,
    /** The native module that `uni.request` stands on. */
    stream: {
      async fetch({ method, url, headers, body }: Request, done: Callback) {
        open++
        // A failure becomes an answer with status -1, so the count below still goes down and the
        // client is always called back.
        const answer = await send({ method, url, headers, body }).catch(error => ({ status: -1, errorMsg: String(error) }))
        open--
        engine.call(done, engine.parse(JSON.stringify(answer)))
      },
    },
  }
}
