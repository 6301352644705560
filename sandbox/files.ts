import type { FastifyInstance, FastifyRequest } from 'fastify'
import type { World } from './world'
import { randomUUID } from 'node:crypto'

/** The form of an upload, whose fields are texts and files. */
export const formOf = ({ body, headers }: FastifyRequest) =>
  new Response(body as Uint8Array<ArrayBuffer>, { headers: { 'content-type': headers['content-type'] ?? '' } }).formData()

/** What lies beside the API: files that users sent, and the ticket service, which another company runs. */
export function files(server: FastifyInstance, world: () => World) {
  server.get<{ Params: { name: string } }>('/pictures/uploads/:name', async ({ params }, reply) => {
    const file = world().files.get(params.name)
    return file ? reply.type(file.type).send(file.content) : reply.callNotFound()
  })

  server.post('/api/tickets/files', async (request) => {
    const form = await formOf(request)
    return form.get('voucher') === world().ticketVoucher && form.get('file') instanceof File
      ? { echatFileId: randomUUID() }
      : { errcode: 40001, errmsg: '上传凭证无效' }
  })
}
