/*
 * Keeps shared products under random keys and draws texts as QR codes. Posting a product stores it
 * and answers with a key, which the get route of the same path exchanges for the product again.
 */
import type { Routes } from '.'
import type { SharedProduct } from '@/api/sharing'
import { Buffer } from 'node:buffer'
import { randomUUID } from 'node:crypto'
import { renderSVG } from 'uqr'
import { ok, Refusal } from '../envelope'

export const sharing: Routes = (server, world) => {
  server.post<{ Body: SharedProduct }>('/qrcode/get', ({ body: { id, pid, originSite } }) => {
    if (!world().products.find(originSite, String(id)))
      throw new Refusal(500, '商品不存在或已下架')
    const key = randomUUID()
    // Just these three fields are kept, whatever else the body holds.
    world().shares.set(key, { id, pid, originSite })
    return ok({ key })
  })

  server.get<{ Querystring: { key: string } }>('/qrcode/get', ({ query }) => {
    const shared = world().shares.get(query.key)
    if (!shared)
      throw new Refusal(500, '分享链接已失效')
    return ok(shared)
  })

  server.post<{ Body: { text: string } }>('/qrcode/str2base64', ({ body }) =>
    ok({ code: `data:image/svg+xml;base64,${Buffer.from(renderSVG(body.text)).toString('base64')}` }))
}
