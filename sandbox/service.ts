import type { AddressInfo } from 'node:net'
import type { Envelope } from './envelope'
import type { Fault } from './faults'
import { setTimeout as sleep } from 'node:timers/promises'
import Fastify from 'fastify'
import { adPlatform } from './adPlatform'
import { clientFiles } from './clientFiles'
import { Refusal } from './envelope'
import { Faults } from './faults'
import { files } from './files'
import { forwarding } from './forwarding'
import { pictures } from './pictures'
import { provider } from './provider'
import { loadRoutes } from './routes'
import { searchLibraries } from './searchLibraries'
import { signatureCheck } from './signature'
import { statistics } from './statistics'
import { ticketService } from './ticketService'
import { webPages } from './webPages'
import { createWorld } from './world'

const apiRoot = '/api/front/'

interface Options {
  /** The folder of the built client to serve on the same port; the service alone when absent. */
  client?: string
  /** What the client signs its calls with; calls aren't checked when absent. */
  signKey?: string
  port?: number
  host?: string
}

/** Starts a stand-in for the service: the same API over a small world kept in memory. */
export async function startService({ client, signKey, port = 0, host = '127.0.0.1' }: Options = {}) {
  const faults = new Faults()
  const struck = new WeakMap<object, Fault>()
  const unknownCalls: string[] = []
  const current = { world: createWorld() }
  const server = Fastify({
    forceCloseConnections: true,
    bodyLimit: 32 * 1024 ** 2,
    // Paths of pictures keep their first "/" behind that of the host.
    rewriteUrl: ({ url = '' }) => url.replace(/^\/\/(?=mp|pictures)/, '/'),
  })

  server.addHook('onRequest', async (request, reply) => {
    reply.header('access-control-allow-origin', '*')
    if (!request.url.startsWith(apiRoot))
      return
    current.world.clock.catchUp()
    const fault = faults.strike(request.url.slice(apiRoot.length).split('?')[0])
    if (!fault)
      return
    struck.set(request, fault)
    if (fault.delay)
      await sleep(fault.delay)
    if (fault.drop) {
      request.raw.socket.destroy()
      return reply.hijack()
    }
    if (fault.code)
      throw new Refusal(fault.code, fault.message ?? '')
  })
  // Not ended yet, or the work would be called off.
  server.addHook('preHandler', async (request, reply) => {
    const { doneLate } = struck.get(request) ?? {}
    if (!doneLate)
      return
    reply.raw.writeHead(504, { 'access-control-allow-origin': '*', 'connection': 'close', 'content-length': 0 }).flushHeaders()
    await sleep(doneLate)
  })
  server.addHook('preSerialization', async (request, _reply, answer: Envelope) => {
    const { change } = struck.get(request) ?? {}
    return change ? { ...answer, data: change(answer.data) } : answer
  })
  // The headers go out first, or browsers would make the call again by themselves.
  server.addHook('onSend', (request, reply, _payload, done) => {
    const { loseAnswer, doneLate } = struck.get(request) ?? {}
    if (!loseAnswer && !doneLate)
      return done()
    if (doneLate)
      reply.raw.end()
    else
      reply.raw.writeHead(200, { 'content-length': 2 }).write('{', () => request.raw.socket.destroy())
  })
  if (signKey) {
    const check = signatureCheck(signKey)
    // A call that finds no endpoint passes here a second time, after it found no file either.
    server.addHook('preHandler', async request => request.url.startsWith(apiRoot) && !request.is404 && check(request))
  }
  server.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_, body, done) => done(null, Object.fromEntries(new URLSearchParams(body as string))))
  server.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, (_, body, done) => done(null, body))
  server.setErrorHandler((error, _request, reply) => {
    if (error instanceof Refusal)
      return reply.send({ code: error.code, message: error.message, data: error.data, errorCode: error.errorCode })
    console.error(error)
    return reply.send({ code: 500, message: '服务器开小差了，请稍后再试', data: null })
  })
  server.setNotFoundHandler((request, reply) => {
    if (!request.url.startsWith(apiRoot))
      return reply.code(404).send()
    unknownCalls.push(`${request.method} ${request.url.slice(apiRoot.length).split('?')[0]}`)
    return reply.send({ code: 404, message: `没有这个接口：${request.method} ${request.url}`, data: null })
  })

  for (const register of await loadRoutes())
    await server.register(async scope => register(scope, () => current.world), { prefix: apiRoot })
  await server.register(pictures)
  forwarding(server, () => current.world)
  statistics(server, () => current.world)
  adPlatform(server, () => current.world)
  provider(server, () => current.world)
  files(server, () => current.world)
  ticketService(server, () => current.world)
  // Shared links name a page by its path, which the client in a browser knows after the "#".
  server.get('/subPackages/pagesOther/goods_details/:page', ({ url }, reply) => reply.redirect(`/#${url}`))
  searchLibraries(server, () => current.world)
  webPages(server)
  if (client)
    clientFiles(server, client)

  await server.listen({ port, host })
  return {
    address: `http://${host}:${(server.server.address() as AddressInfo).port}`,
    faults,
    /** The calls that found no route, as "GET cart/list". */
    unknownCalls,
    get world() { return current.world },
    /** Everything as on the first day. */
    reset() {
      current.world = createWorld()
      faults.clear()
      unknownCalls.length = 0
    },
    close: () => server.close(),
  }
}

export type Service = Awaited<ReturnType<typeof startService>>
