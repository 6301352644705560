import type { FastifyInstance } from 'fastify'
import { readFile } from 'node:fs/promises'

/** The web pages that the client opens in its own browser. One page, which uses the bridge, stands for them all. */
export function webPages(server: FastifyInstance) {
  for (const url of ['/web/*', '/public/openFun', '/h5/', '/calculator/*', '/chs/*', '/reg/*'])
    server.get(url, async (_, reply) => reply.type('text/html').send(await readFile(new URL('webPage.html', import.meta.url))))
}
