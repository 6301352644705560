import type { FastifyInstance, FastifyRequest } from 'fastify'
import type { World } from './world'
import { countries } from './world/regions'

/** The form of an upload, whose fields are texts and files. */
export const formOf = ({ body, headers }: FastifyRequest) =>
  new Response(body as Uint8Array<ArrayBuffer>, { headers: { 'content-type': headers['content-type'] ?? '' } }).formData()

/** What lies beside the API: files that users sent, and the forwarding service. */
export function files(server: FastifyInstance, world: () => World) {
  server.get<{ Params: { name: string } }>('/pictures/uploads/:name', async ({ params }, reply) => {
    const file = world().files.get(params.name)
    return file ? reply.type(file.type).send(file.content) : reply.callNotFound()
  })

  server.get('/api/h5/home/queryTransFee', () => ({
    data: countries.map(({ countryId, code, name_cn }) => ({ value: countryId, countryCode: code, label: name_cn, name_cn, name_tw: name_cn })),
  }))
}
