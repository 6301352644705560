/*
 * Runs the page's script and the client's bridge against each other, without a phone. `connect`
 * gives each side a context of its own, and a message crosses as script text that the other side
 * evaluates, so quoting, replies and timeouts are tested along the real path. The cases cover
 * repeated injection, listeners, requests both ways and pictures sent in chunks.
 */
import type { Operation } from './appSide'
import type { AppInfo } from './scripts'
import { createContext, runInContext } from 'node:vm'
import { expect, it, vi } from 'vitest'
import { createBridge } from './appSide'
import { pictureOperations } from './savePicture'
import { jsFunCode, messageScript, onlyAt } from './scripts'

const origin = 'https://mall.example'

/** Both sides, joined as on a phone: each evaluates script in the other. */
function connect(operations: Record<string, Operation> = {}) {
  // The injected script takes `log` and `error` from the console when it installs, so both have to
  // exist.
  const silent = { log() {}, error() {} }
  const page = createContext({ location: { origin }, console: silent, setTimeout })
  const run = (script: string) => runInContext(script, page)
  const app = createBridge(message => run(messageScript(message)), operations)
  // The way from page to client: the page finds a web view through `plus` and has it evaluate
  // `$sendMsgToApp(...)`, a name that only this context knows.
  const relay = createContext({ $sendMsgToApp: app.handleH5Msg })
  page.plus = { webview: { getWebviewById: () => ({ evalJS: (script: string) => runInContext(script, relay) }) } }
  // The `appWebviewId` makes the page send through `plus`; without one it would post to a parent
  // window, which isn't there. No `ownOrigins` are given, so no click listener is added either.
  const inject = (info: Partial<AppInfo>, at = origin) => run(onlyAt(at, jsFunCode({ appWebviewId: '2', ...info } as AppInfo, false)))
  // Has to come before the first injection, which writes to `window`.
  run('var window = globalThis, heard = []')
  inject({})
  return { app, run, inject }
}

it('texts arrive as they were sent, whatever they hold', async () => {
  // Quotes, a backslash, line ends, a closing tag and a backtick: each could end a string or a
  // script early. The text goes in with the login, out in a request and back in the reply.
  const text = `'"\\\n\u2028</script>\`); throw 1; ("`
  const { run, inject } = connect({ echo: ({ data, callback }) => callback(data) })
  inject({ userInfo: JSON.stringify({ nickname: text }) })
  expect(await run('$callAppTypeSync("echo", JSON.parse($__APP_INFO__.userInfo).nickname)')).toBe(text)
})

it('a second injection changes the login and keeps the listeners; one meant for another origin changes nothing', () => {
  const { app, run, inject } = connect()
  run('$UniJsBridge.on("news", data => heard.push(data))')
  inject({ token: 'new' })
  inject({ token: 'secret' }, 'https://next.example')
  app.$wvEmit('news', false)
  // The false that was sent arrives as an empty text, since the page puts that in place of falsy
  // data.
  expect(run('[$__APP_INFO__.token, ...heard]')).toEqual(['new', ''])
})

it('a page\'s listeners count once by their text, and a one-time listener that throws stops nobody', () => {
  const { app, run } = connect()
  run(`$UniJsBridge.on('news', data => heard.push(data))
    $UniJsBridge.on('news', data => heard.push(data))
    $UniJsBridge.once('news', () => { heard.push('once'); throw new Error('broken') })`)
  app.$wvEmit('news', 1)
  app.$wvEmit('news', 2)
  run('$UniJsBridge.off("news")')
  app.$wvEmit('news', 3)
  // The one-time listener comes first and its error is caught, so the 1 still arrives. The 3 was
  // sent after `off`.
  expect(run('heard')).toEqual(['once', 1, 2])
  expect(run('$getUniqueId("")')).toBe('1505')
})

it('the client hears events, asks the page, and answers nothing that is no operation', async () => {
  const ping = vi.fn()
  const listener = vi.fn()
  const { app, run } = connect({ ping })
  app.$wvOnce('news', listener)
  // A message with both a `funName` and a `type` counts as an event, so `ping` isn't called. The 2
  // finds the one-time listener gone.
  run('$__sendMsgToApp__({ funName: "news", type: "ping", data: 1 }); $UniJsBridge.emit("news", 2)')
  expect([listener.mock.calls, ping.mock.calls]).toEqual([[[1]], []])

  // `constructor` is inherited by any plain object, but it is no key of the operations. It gets no
  // answer, and the wait of 1 ms runs out.
  await expect(run('$callAppTypeSync("constructor", null, 1)')).rejects.toBe('$callAppTypeSync(): timeout')
  await expect(app.$callWebTypeSync('double', 2, 1)).rejects.toThrow('$callWebTypeSync(): timeout')
  run('window.webviewEvent = { double: ({ data, callback }) => callback(data * 2) }')
  expect(await app.$callWebTypeSync('double', 2)).toBe(4)
})

// Order doesn't matter, but a gap does: the second 1 replaces the first, and 3 lies outside 0 to
// 2, so both leave two chunks of three.
it.each([
  [[2, 0, 1], { success: true }, [['012']]],
  [[0, 1], { success: false, error: '数据传输不完整' }, []],
  [[0, 1, 1], { success: false, error: '数据传输不完整' }, []],
  [[0, 1, 3], { success: false, error: '数据传输不完整' }, []],
])('a picture of three chunks sent as %j ends with %j', async (indexes, reply, saved) => {
  const save = vi.fn(async () => {})
  const { run } = connect(pictureOperations(save))
  const ask = (type: string, data = {}) => run(`$callAppTypeSync('${type}', ${JSON.stringify({ sessionId: 'a', ...data })})`)
  await ask('saveImageInit', { totalChunks: 3 })
  for (const chunkIndex of indexes)
    await ask('saveImageChunk', { chunkIndex, chunkData: String(chunkIndex) })
  expect(await ask('saveImageComplete')).toEqual(reply)
  expect(save.mock.calls).toEqual(saved)
  // Completing ends the session whether or not the picture was whole, so a late chunk is refused.
  expect(await ask('saveImageChunk', { chunkIndex: 0, chunkData: '0' })).toEqual({ success: false, error: '会话不存在' })
})
