/*
 * Stores uploaded pictures in the world's files and answers with their path. Both upload routes go
 * through keep and differ only in the shape of the answer; the last route tells where ticket files
 * go and gives the voucher for them.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import { Buffer } from 'node:buffer'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { formOf } from '../files'

/** What users send; it can be had from then on where the answer says. */
export const uploads: Routes = (server, world) => {
  async function keep(request: FastifyRequest) {
    userOf(request, world())
    // The first file of the form is taken, whatever its field is called, and later ones are
    // ignored. A form without a file gets the same refusal as one whose file is no image.
    const file = [...(await formOf(request)).values()].find(value => value instanceof File)
    if (!file?.type.startsWith('image/'))
      throw new Refusal(500, '请选择图片')
    const { files } = world()
    const name = String(files.size + 1)
    files.set(name, { type: file.type, content: Buffer.from(await file.arrayBuffer()) })
    return `/pictures/uploads/${name}`
  }

  server.post('/upload/image', async (request) => {
    const url = await keep(request)
    return ok({ url, localPath: url })
  })
  server.post('/order/upload', async request => ok(await keep(request)))

  server.get('/echat/uploadFile', ({ protocol, host }) =>
    ok({ uploadUrl: `${protocol}://${host}/api/tickets/files`, formMap: { voucher: world().ticketVoucher } }))
}
