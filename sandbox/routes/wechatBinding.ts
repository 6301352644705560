import type { Routes } from '.'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok } from '../envelope'

export const wechatBinding: Routes = (server, world) => {
  server.post<{ Body: { openId?: string, code?: string } }>('/wechat/bindingWeChat', (request) => {
    const { openId, code } = request.body
    const { identities } = world()
    identities.bind(identities.keyFor(`wechat:${openId ?? code}`), 'wechat', () => userOf(request, world()))
    return ok(true)
  })

  /** The login may have come from WeChat, so it ends; the next one stands in the message. */
  server.post('/wechat/unbindWeChatV2', (request) => {
    const user = userOf(request, world())
    world().identities.unbind(user, 'wechat')
    user.token = randomUUID()
    return { ...ok(null), message: user.token }
  })
}
