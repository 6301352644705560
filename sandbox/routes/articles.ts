/*
 * Serves the articles, the beginner's tree and the agreements, and keeps each user's likes.
 * Reading an article uses `callerOf` and also works without a user; liking needs `userOf`. Likes
 * are a set of numeric ids on the user record.
 */
import type { Routes } from '.'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { agreementArticleId, articleOf } from '../world/articleTexts'

export const articles: Routes = (server, world) => {
  server.get<{ Querystring: { page?: string, limit?: string } }>('/recommendArticle', request => ok(pageOf(world().articles, request.query)))

  server.get<{ Querystring: { id: string } }>('/article/info', (request) => {
    const id = Number(request.query.id)
    // The host of the request is passed along as the base address for the article.
    const article = articleOf(id, world().articles, `${request.protocol}://${request.host}`)
    if (!article)
      throw new Refusal(500, '文章不存在')
    // Every third of the recommended ones is about something from the own store.
    const product = id > 3000 && id % 3 === 1 ? world().products.offers.find(({ site }) => site === 'SELFSTORE') : undefined
    // By the test above, 3001 and 3004 get a product and 3002 gets none, which is sent as 0.
    return ok({ ...article, productId: product?.number ?? 0, isLike: callerOf(request, world())?.likedArticles?.has(id) ?? false })
  })

  // The id is only echoed; the two branches share out the first ten articles, four and six.
  server.get<{ Params: { id: string } }>('/article/tree/:id', ({ params: { id } }) => ok({
    id,
    child: [
      { name: '新手入门', articles: world().articles.slice(0, 4) },
      { name: '站点指南', child: [{ extra: '/pictures/tiles/1.svg', articles: world().articles.slice(4, 10) }] },
    ],
  }))

  server.post<{ Querystring: { articleId: string } }>('/user/article/like/addOrRemove', (request) => {
    const liked = userOf(request, world()).likedArticles ??= new Set()
    const id = Number(request.query.articleId)
    // `delete` returns true if the id was there, so one call both removes a like and tells whether
    // to add it instead.
    if (!liked.delete(id))
      liked.add(id)
    return ok(null)
  })

  server.get<{ Querystring: { id: string } }>('/agreement/info', ({ query }) => ok({ article: { id: agreementArticleId(Number(query.id)) } }))
}
