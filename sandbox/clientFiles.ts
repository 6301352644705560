/*
 * Serves the built client from memory: the folder is read when the routes are set up and requests
 * are answered from that copy, so a rebuilt client shows only after a new start.
 */
import type { FastifyInstance } from 'fastify'
import { readdirSync, readFileSync } from 'node:fs'
import { extname, join, relative } from 'node:path'

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
}

/** The built client, read once: a start asks for dozens of its files, and the journeys start it a thousand times. */
export function clientFiles(server: FastifyInstance, folder: string) {
  const paths = readdirSync(folder, { recursive: true, withFileTypes: true }).filter(entry => entry.isFile()).map(entry => join(entry.parentPath, entry.name))
  // Keys are relative and have forward slashes, as addresses do; on Windows the backslashes of a
  // path are turned first.
  const contents = new Map(paths.map(path => [relative(folder, path).replaceAll('\\', '/'), readFileSync(path)]))

  server.get<{ Params: { '*': string } }>('/*', ({ params }, reply) => {
    const path = params['*'] || 'index.html'
    const content = contents.get(path)
    // An empty file still passes, since an empty Buffer is truthy.
    if (!content)
      return reply.callNotFound()
    const extension = extname(path)
    // Pages are asked for again at each use, while other files may be kept for an hour.
    return reply.type(types[extension] ?? 'application/octet-stream').header('cache-control', extension === '.html' ? 'no-cache' : 'max-age=3600, immutable').send(content)
  })
}
