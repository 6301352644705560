/*
 * Serves a user's messages and the site's notices, with their unread counts. boxOf finds the
 * user's box and messagesOf narrows it to one kind of message, and most endpoints build on these
 * two. Messages carry their own isRead mark, whereas unread notices are a set of ids in the box,
 * so the two are marked as read in different ways.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'

export const inbox: Routes = (server, world) => {
  const boxOf = (request: FastifyRequest) => world().inbox.of(userOf(request, world()))
  // The kind may come from a query or a path as text, so it is made a number before the strict
  // comparison.
  const messagesOf = (request: FastifyRequest, kind: number | string) => boxOf(request).messages.filter(({ msgType }) => msgType === Number(kind))

  server.get('/unReadMessage/count', request => ok(world().inbox.unreadCount(userOf(request, world()))))

  server.get('/article/listNotice', request => ok(world().inbox.notices(callerOf(request, world()))))
  // delete tells whether the notice was still unread, so reading it a second time answers false.
  server.post<{ Params: { id: string } }>('/index/news/read/:id', request => ok(boxOf(request).unreadNotices.delete(Number(request.params.id))))
  server.post('/index/news/batchRead', (request) => {
    boxOf(request).unreadNotices.clear()
    return ok(null)
  })

  server.get('/msg/record/newestTitle', (request) => {
    // The order of the kinds must match the names on the left: 1 is order, 2 is service, 4 is
    // ticket.
    const [order, service, ticket] = [1, 2, 4].map(kind => messagesOf(request, kind))
    const unread = (messages: typeof order) => messages.filter(({ isRead }) => !isRead).length
    // The first notice is read without a check, so the world must have at least one. A kind
    // without messages gives an undefined title and a count of 0.
    return ok({
      noticeTitle: world().inbox.notices()[0].info,
      noticeUnreadCount: boxOf(request).unreadNotices.size,
      orderTitle: order[0]?.title,
      orderUnreadCount: unread(order),
      serviceTitle: service[0]?.title,
      serviceUnreadCount: unread(service),
      ticketTitle: ticket[0]?.title,
      ticketUnreadCount: unread(ticket),
    })
  })
  server.get<{ Querystring: { page: string, limit: string, msgType: string } }>('/msg/record/list', (request) => {
    const page = pageOf(messagesOf(request, request.query.msgType), request.query)
    const origin = `${request.protocol}://${request.host}`
    // Stored links are paths, so the origin of the request is put in front. Each message is
    // copied, which keeps the origin out of the stored one, and an empty link stays empty.
    return ok({ ...page, list: page.list.map(message => ({ ...message, externalUrl: message.externalUrl && origin + message.externalUrl })) })
  })
  server.put<{ Querystring: { id: string } }>('/msg/record', (request) => {
    // filter hands back the stored message objects themselves, so setting isRead here changes the
    // box.
    boxOf(request).messages.filter(({ id }) => id === Number(request.query.id)).forEach(message => message.isRead = 1)
    return ok(null)
  })
  server.put<{ Params: { kind: string } }>('/msg/record/batchUpdateMessageIsRead/:kind', (request) => {
    messagesOf(request, request.params.kind).forEach(message => message.isRead = 1)
    return ok(null)
  })
}
