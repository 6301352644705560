import { mask } from '@/utils/mask'
import { statCollect } from '../statistics/collector'
import { devTools } from './panel'
import { logReport, stayReport } from './reports'
import { shrink } from './shrink'
import { injectWebConsoles } from './webConsoles'

type Query = Record<string, unknown>
type Page = Page.PageInstance & { $page?: { options?: Query } }

interface PageRecord {
  /** Absent on the developers' own page. */
  route?: string
  /** When it was last shown, as long as it is. */
  shownAt?: number
}

/** By the page's instance; only what has been loaded as a page has a record, the root of the client has none. */
const records = new WeakMap<object, PageRecord>()

const longestLine = 2000

const withSlash = (route: string) => route.replace(/^\/?/, '/')

function load(page: object, query?: Query) {
  const stack = getCurrentPages()
  const top = stack[stack.length - 1]
  const below = stack[stack.length - 2]
  if (__PHONE__)
    injectWebConsoles(top)
  if (top.route === devTools.options.devRoute) {
    records.set(page, {})
  }
  else {
    records.set(page, { route: withSlash(top.route || 'unknown') })
    logReport(`onLoad>${top.route}>${query ? shrink(query, longestLine) : ''}`)
  }
  statCollect.pageOnLoad(query, top, below ? withSlash(below.route ?? '') : '')
  devTools.pageStack = stack.map(({ route = '', $page }: Page) => ({ route, options: mask($page?.options) }))
}

function show(record: PageRecord) {
  record.shownAt = Date.now()
  statCollect.addStatLog('lf', { t: 'pageOnShow', p: record.route })
  statCollect.pageOnShow(record.route)
}

function hide(record: PageRecord) {
  if (record.route && record.shownAt)
    stayReport(record.route, Math.floor((Date.now() - record.shownAt) / 1000))
  record.shownAt = undefined
  statCollect.addStatLog('lf', { t: 'pageOnHide', p: record.route })
}

function unload({ route = '' }: PageRecord) {
  logReport(`onUnload>${route}`)
  statCollect.addStatLog('lf', { t: 'pageOnUnload', p: route || undefined })
}

function guard(hook: string, work: () => void) {
  try {
    work()
  }
  catch (error) {
    console.log(`devTools mixin ${hook} error `, error)
  }
}

const withRecord = (hook: string, work: (record: PageRecord) => void) => function (this: object) {
  const record = records.get(this)
  if (record)
    guard(hook, () => work(record))
}

/** Tells the statistics and the developer tools of every page's life. */
export const pageRecordMixin = {
  onLoad(this: object, query?: Query) {
    guard('onLoad', () => load(this, query))
  },
  onShow: withRecord('onShow', show),
  onHide: withRecord('onHide', hide),
  onUnload: withRecord('onUnload', unload),
}
