/*
 * Runs three contexts over one fake event bus to show that calls of two screens are made by the
 * main one and that answers settle by `taskId`. All listeners share one array, so both screens
 * hear all three answers.
 */
import { expect, it, vi } from 'vitest'

/** The event bus of the framework, which reaches all contexts. */
const listeners: [string, (message: unknown) => void][] = []
const bus = {
  $on: (event: string, listen: (message: unknown) => void) => void listeners.push([event, listen]),
  // The JSON copy keeps only plain data: an error passed whole would lose its class and `message`,
  // so the test relies on `pack` and `unpack`.
  $emit: (event: string, message: unknown) => listeners.filter(([name]) => name === event).forEach(([, listen]) => listen(JSON.parse(JSON.stringify(message)))),
}

/** Each context loads the client's code for itself. */
async function openContext() {
  // Without the reset, all imports would share one `ajaxResultMap`.
  vi.resetModules()
  const { eventBusRequest, answerBusCalls } = await import('./bus')
  eventBusRequest.init()
  return { eventBusRequest, answerBusCalls, ...await import('./error') }
}

it('screens in other contexts reach the service through the main one, and hear only their own answers', async () => {
  vi.stubGlobal('uni', { ...uni, ...bus })
  const [main, one, other] = [await openContext(), await openContext(), await openContext()]
  // The class must be the main context's own, since `pack` turns failures of another class into
  // "offline".
  const post = vi.fn(async (path: string) => path === 'closed' ? Promise.reject(new main.RequestError('refused', path)) : { code: 200, data: path })
  main.answerBusCalls({ post } as unknown as Parameters<typeof main.answerBusCalls>[0])

  const results = await Promise.allSettled([
    one.eventBusRequest.post('a', { id: 1 }, { noAuth: true }, true),
    other.eventBusRequest.post('b'),
    other.eventBusRequest.post('closed'),
  ])
  expect(results).toEqual([
    { status: 'fulfilled', value: { code: 200, data: 'a' } },
    { status: 'fulfilled', value: { code: 200, data: 'b' } },
    { status: 'rejected', reason: expect.objectContaining({ kind: 'refused', message: 'closed' }) },
  ])
  expect(post).toHaveBeenCalledWith('a', { id: 1 }, { noAuth: true }, true)
})
