import type { FastifyInstance, FastifyRequest } from 'fastify'
import type { World } from './world'

/** The form of an upload, whose fields are texts and files. */
export const formOf = ({ body, headers }: FastifyRequest) =>
  new Response(body as Uint8Array<ArrayBuffer>, { headers: { 'content-type': headers['content-type'] ?? '' } }).formData()

/** What lies beside the API: files that users sent. */
export function files(server: FastifyInstance, world: () => World) {
  server.get<{ Params: { name: string } }>('/pictures/uploads/:name', async ({ params }, reply) => {
    const file = world().files.get(params.name)
    return file ? reply.type(file.type).send(file.content) : reply.callNotFound()
  })
}
