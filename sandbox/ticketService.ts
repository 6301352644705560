/*
 * Answers two routes of the sandbox server: one keeps an uploaded file in the world under a new
 * random id, the other renders a stored ticket as an HTML page. Both call `world()` anew for each
 * request, so they work on whichever world is current then.
 */
import type { FastifyInstance } from 'fastify'
import type { World } from './world'
import { Buffer } from 'node:buffer'
import { randomUUID } from 'node:crypto'
import { formOf } from './files'
import { chinaTime } from './world/time'

/**
 * A single pass, so the ampersands it writes aren't escaped again: `<b>` becomes `&#60;b&#62;`.
 * The quote is covered because picture addresses stand inside a `src` attribute.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** The ticket service, which another company runs: it takes files against a voucher, and shows a ticket. */
export function ticketService(server: FastifyInstance, world: () => World) {
  server.post('/api/tickets/files', async (request) => {
    const form = await formOf(request)
    const file = form.get('file')
    // A missing field is null and a plain text field is a string, so `instanceof` turns both away.
    if (form.get('voucher') !== world().ticketVoucher || !(file instanceof File))
      return { errcode: 40001, errmsg: '上传凭证无效' }
    const echatFileId = randomUUID()
    world().files.set(echatFileId, { type: file.type, content: Buffer.from(await file.arrayBuffer()) })
    return { echatFileId }
  })

  server.get<{ Querystring: { id: string } }>('/tickets/view', ({ query }, reply) => {
    const ticket = world().tickets.find(query.id)
    if (!ticket)
      return reply.callNotFound()
    return reply.type('text/html; charset=utf-8').send(
      `<!doctype html><meta name="viewport" content="width=device-width"><title>工单详情</title>
      <body style="padding:12px;font:15px/1.7 sans-serif"><h3>工单 ${ticket.id}</h3><small>${chinaTime(ticket.time)}</small>
      <p style="white-space:pre-wrap">${escaped(ticket.form.description)}</p>
      ${ticket.pictures.map(picture => `<img width="100" src="${escaped(picture)}">`).join(' ')}`,
    )
  })
}
