/*
 * Offers fixed hot keywords and keeps each user's own search history on the user object, newest
 * first. Reading the history works for an unknown caller, who gets an empty list; saving and
 * deleting need a known user.
 */
import type { Routes } from '.'
import type { HotKeywordGroup } from '@/api/searchWords'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'

/**
 * Site 0 stands for no single site, so isSite is false for it alone.
 */
function hotWords(siteId: number, siteValue: string, siteName: string, popular: string[], common: string[]): HotKeywordGroup {
  const listOf = (words: string[]) => words.map(searchKeyword => ({ searchKeyword }))
  return { status: true, isSite: siteId > 0, siteId, siteValue, siteName, popularSearchKeywordList: listOf(popular), commonSearchKeywordList: listOf(common) }
}

const hotGroups = [
  hotWords(0, '', '', ['手办', '相机'], ['耳机', '徽章', '运动鞋', '手提包', 'TCG', '茶壶']),
  hotWords(1, 'mercari', '煤炉', ['相机'], ['手办', '手提包']),
  hotWords(2, 'SURUGA', '骏河屋', ['手办'], ['TCG', '徽章']),
  hotWords(3, 'RAKUTEN', '乐天市场', ['抹茶'], ['香水', '键盘']),
  hotWords(4, 'ZOZOTOWN', 'ZOZOTOWN', ['运动鞋'], ['连衣裙', '钱包']),
]

export const searchWords: Routes = (server, world) => {
  // One counter serves all users, so an id is not used twice while these routes live, even after
  // deletions.
  let lastId = 0

  server.get('/search/returnHotKeywordList', () => ok(hotGroups))
  server.get('/search/keywordHistory', request => ok(callerOf(request, world())?.searched ?? []))

  server.get<{ Querystring: { keyword: string } }>('/search/saveKeyword', (request) => {
    const user = userOf(request, world())
    const { keyword } = request.query
    // Saving a word again moves it to the front under a new id: saving 'a', 'b', 'a' leaves 'a'
    // (3) and 'b' (2).
    user.searched = [{ id: ++lastId, keyword }, ...user.searched?.filter(entry => entry.keyword !== keyword) ?? []]
    return ok(true)
  })

  server.get<{ Querystring: { ids: string } }>('/search/deleteKeyword', (request) => {
    const user = userOf(request, world())
    // ids is a comma-separated list such as '3,5'. Ids are compared as text, and unknown ones are
    // passed over.
    user.searched = user.searched?.filter(({ id }) => !request.query.ids.split(',').includes(String(id)))
    return ok(true)
  })

  server.post('/search/deleteAllKeyword', (request) => {
    userOf(request, world()).searched = []
    return ok(true)
  })
}
