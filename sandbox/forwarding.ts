import type { FastifyInstance } from 'fastify'
import type { World } from './world'
import type { TransferEntry } from '@/api/transfer'

/** The forwarding service is another house, of which only the door is played: it knows the user, and names the screen that he asked for. */
export function forwarding(server: FastifyInstance, world: () => World) {
  server.post<{ Body: TransferEntry }>('/admin-api/crms/user/shop/system', ({ body, protocol, host }) => world().users.byToken(body.token)
    ? { code: 200, data: `${protocol}://${host}/forwarding?warehouse=${body.warehouseCode}&tab=${body.tabIndex}` }
    : { code: 401, msg: '请先登录' })

  server.get<{ Querystring: { warehouse: string } }>('/forwarding', ({ query }, reply) => reply.type('text/html; charset=utf-8').send(
    `<!doctype html><meta name="viewport" content="width=device-width"><title>国际包裹</title>
    <body style="padding:30vh 24px;font:16px sans-serif;text-align:center"><h3>${query.warehouse === 'KOREA_01' ? '韩国仓' : '日本仓'}</h3>转运服务的页面（演示）`,
  ))
}
