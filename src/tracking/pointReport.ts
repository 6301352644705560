import type { App } from 'vue'
import type { Segments } from './eventNames'
import { reportToPlatform } from '@/platform/statistics'
import { isRecord } from '@/utils/isRecord'
import { textOf, trace } from './chains/trace'
import { buildGsChainEventName } from './eventNames'
import { getPathName } from './pageNames'
import { statCollect } from './statistics/collector'

export type PointParams = Record<string, unknown>

declare module 'vue' {
  interface ComponentCustomProperties { $pointReport: typeof pointReport }
}

const SOURCE_IDENTITY_KEY = '来源标识'
const SOURCE_IDENTITY_DEFAULT = '推荐'

const longestKey = 100
const longestValue = 500

const isText = (value: unknown) => typeof value === 'string' && value.trim() !== ''

/** Parameters as the statistics expect them: nothing is absent, and what led to a product is "推荐" unless somebody knows better. */
export function normalizeParams(params: unknown): PointParams {
  if (!isRecord(params))
    return {}
  const normal = Object.fromEntries(Object.entries(params).map(([key, value]) => [key, value ?? '']))
  if (SOURCE_IDENTITY_KEY in normal && !isText(normal[SOURCE_IDENTITY_KEY]))
    normal[SOURCE_IDENTITY_KEY] = SOURCE_IDENTITY_DEFAULT
  return normal
}

const recordOf = (name: string, params: PointParams) => ({
  e: name || 'unknown',
  ex: Object.entries(params).map(([key, value]) => ({
    k: key.slice(0, longestKey) || 'unknown',
    v: textOf(value).slice(0, longestValue),
  })),
})

function attempt(work: () => void) {
  try {
    work()
  }
  catch {
    // An event less is better than a failing page.
  }
}

/** The one door through which the client tells what its users do. Nothing here fails or delays its caller. */
export const pointReport = {
  /** Has every page find the reporter as `$pointReport`. */
  init(app: App) {
    app.config.globalProperties.$pointReport = pointReport
  },

  /** Reports an event; a text in place of the parameters is its `type`. */
  event(name = '', params: PointParams | string = {}) {
    attempt(() => {
      const normal = normalizeParams(typeof params === 'string' ? { type: params } : params)
      // The rest waits until the caller has answered the tap that he reports.
      setTimeout(() => attempt(() => {
        trace(name, normal)
        reportToPlatform(name, normal)
      }), 1)
      statCollect.addStatLog('ev', recordOf(name, normal))
    })
  },

  gsChainEventName: buildGsChainEventName,

  /** Reports a funnel's step. */
  gsChainReport(segments: Partial<Segments> | undefined, params?: PointParams) {
    if (segments?.event)
      pointReport.event(buildGsChainEventName(segments), params)
  },

  /** Reports what happened on the page in front, under the page's name. */
  pageReport(type = '', message = '', more: PointParams = {}) {
    pointReport.event(getPathName(), { type, ...message && { msg: message }, ...more })
  },

  getPathName,
}
