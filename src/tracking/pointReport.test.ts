/*
 * Checks what an event looks like when it reaches the statistics collector, the framework and the
 * console tags. The collector is replaced by a list that receives records at once, while the
 * framework is called from a timer. Page names come from a faked page stack.
 */
import type { PointParams } from './pointReport'
import { beforeEach, expect, it, vi } from 'vitest'
import { registerIndependentEvents, tagsOf } from './chains/trace'
import { pointReport } from './pointReport'
import { statCollect } from './statistics/collector'

const records: unknown[] = []

/**
 * Each address becomes one page, the last being in front, with its query as the page's options.
 * Without addresses no page is open.
 */
function open(...addresses: string[]) {
  vi.stubGlobal('getCurrentPages', () => addresses.map((address) => {
    const [route, query] = address.split('?')
    return { route, $page: { options: Object.fromEntries(new URLSearchParams(query)) } }
  }))
}

beforeEach(() => {
  records.length = 0
  vi.spyOn(statCollect, 'addStatLog').mockImplementation((_, record) => records.push(record))
  open()
})

/**
 * An object that contains itself can't be written as JSON, so its value must become a fixed text
 * instead of losing the whole event.
 */
const cycle: PointParams = {}
cycle.self = cycle

it.each<[PointParams | string, [string, string][]]>([
  ['点击', [['type', '点击']]],
  [{ 商品数量: 0, 勾选: false, 列表: [1, 2], 详情: { a: 1 } }, [['商品数量', '0'], ['勾选', 'false'], ['列表', '[1,2]'], ['详情', '{"a":1}']]],
  [{ 来源标识: '  ', 商品品类: null }, [['来源标识', '推荐'], ['商品品类', '']]],
  [{ 来源标识: '手办', 站点: undefined }, [['来源标识', '手办'], ['站点', '']]],
  [{ cycle, 'text': 'x'.repeat(600), ['k'.repeat(120)]: 1, '': 2 }, [['cycle', '(jsonDecodeError)'], ['text', 'x'.repeat(500)], ['k'.repeat(100), '1'], ['unknown', '2']]],
])('an event with %o is recorded with these parameters', (params, recorded) => {
  pointReport.event('', params)
  // Zero and false survive as text, null and undefined become empty, and a blank 来源标识 becomes 推荐.
  // Values are cut at 500 characters and keys at 100; an empty key or event name turns into
  // "unknown".
  expect(records).toEqual([{ e: 'unknown', ex: recorded.map(([k, v]) => ({ k, v })) }])
})

it.each([
  [['pages/order_addcart/index'], 'cart'],
  [['pages/index/index', 'subPackages/pagesB/agreement/index'], 'subPackages/pagesB/agreement/index'],
  [[], 'unknown'],
])('with %j open a page reports as %s', (pages, name) => {
  open(...pages)
  // The empty message adds no `msg` parameter, so `type` stands alone.
  pointReport.pageReport('x', '', { type: 'y' })
  expect(records).toEqual([{ e: name, ex: [{ k: 'type', v: 'y' }] }])
})

it('an event goes to the framework in full, after the caller has finished', () => {
  vi.useFakeTimers()
  const report = vi.fn()
  vi.stubGlobal('uni', { report })
  pointReport.event('首页-领券中心', { text: 'x'.repeat(600) })
  // The framework's call waits in a timer of one millisecond, so nothing has arrived yet. It later
  // gets all 600 characters, as only the collector's record is cut.
  expect(report).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(report).toHaveBeenCalledWith('首页-领券中心', { text: 'x'.repeat(600) })
  vi.useRealTimers()
})

it('the console tells whose an event is', () => {
  // `favorite_page_view` is registered by both modules and keeps both tags. `search_result_view`
  // shows a label of its own instead of the module that registered it.
  registerIndependentEvents('个人中心', ['favorite_page_view', 'search_result_view'])
  registerIndependentEvents('搜索', ['search_hot_word_click', 'favorite_page_view'])
  const chained = (chain: string) => pointReport.gsChainEventName({ event: 'cart_page_view', behavior: '进入购物车', step: '1', chain })
  expect(Object.fromEntries([chained('凑单链路-【去逛逛】'), chained('识图搜索-结算链路漏斗'), 'gs_chain@@a@@b@@1', 'favorite_page_view', 'search_result_view', 'index'].map(name => [name, tagsOf(name)]))).toEqual({
    'gs_chain@@cart_page_view@@进入购物车@@1@@凑单链路-【去逛逛】': ['购物车埋点'],
    'gs_chain@@cart_page_view@@进入购物车@@1@@识图搜索-结算链路漏斗': ['搜索埋点'],
    'gs_chain@@a@@b@@1': ['链路埋点'],
    'favorite_page_view': ['独立事件·搜索', '独立事件·个人中心'],
    'search_result_view': ['独立事件·搜索结果页曝光'],
    'index': [],
  })
})
