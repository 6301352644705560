import type { Segments } from '../eventNames'
import type { PointParams } from '../pointReport'
import { buildGsChainEventName } from '../eventNames'
import { normalizeParams } from '../pointReport'
import { enqueue } from './queue'
import { textOf } from './trace'

/** A row of a funnel's table. */
export interface GsChainStep {
  action: string
  event: string
  behavior: string
  /** Its place in the chain; "-" for an event that belongs to no order. */
  step: string
}

export interface GsChain {
  chain: string
  steps: readonly GsChainStep[]
}

export type Target = Required<Segments>

/** Where each action stands in a funnel's chains. */
export function buildActionTargetMap(chains: readonly GsChain[]): Record<string, Target[]> {
  const targets: Record<string, Target[]> = {}
  for (const { chain, steps } of chains) {
    for (const { action, ...step } of steps)
      (targets[action] ??= []).push({ chain, ...step })
  }
  return targets
}

/** What each action is called, for those who read the console. */
export const buildActionLabels = (targets: Record<string, Target[]>): Record<string, string> =>
  Object.fromEntries(Object.entries(targets).map(([action, places]) => [action, [...new Set(places.map(({ behavior }) => behavior))].join(' / ')]))

let debugEnabled = false

function debug(write: () => string) {
  if (debugEnabled)
    console.log(write())
}

/** Has all funnels tell the console what they report and skip. */
export function setGsChainDebug(on: boolean) {
  debugEnabled = on
  console.log(`[gsChain] 调试日志已${on ? '开启' : '关闭'}`)
}

const isExposure = (action: string) => /(?:item|list|entry|notice)_?view$/i.test(action)

const eventNameOf = (segments: Segments) => segments.step === '-' ? segments.event : buildGsChainEventName(segments)

interface Options {
  /** Where an action stands in the funnel's chains. */
  getTargets?: (action: string) => readonly Target[] | undefined
  actionLabels?: Record<string, string>
  allActions?: readonly string[]
}

/** The reporter of one funnel: what users do goes in, the steps of all its chains come out. None of it disturbs the reporting page. */
export function createGsChainReporter({ getTargets, actionLabels = {}, allActions = [] }: Options) {
  const counts = new Map<string, number>()

  const called = (action: string) => actionLabels[action] ? `${action}「${actionLabels[action]}」` : action

  const logSkip = (scene: string, reason: string) => debug(() => `[gsChain] 跳过上报 · ${scene} · ${reason}`)

  const logContext = (operation: string, scene: string, data?: unknown) =>
    debug(() => `[gsChain] 上下文${operation} · ${scene} ${data ? textOf(data) : '(空)'}`)

  function logFire(action: string, targets: readonly Segments[], params: PointParams) {
    counts.set(action, (counts.get(action) ?? 0) + 1)
    debug(() => [
      `[gsChain] ${called(action)} → 扇出 ${targets.length} 条`,
      ...targets.map(target => `├ ${eventNameOf(target)}`),
      `└ 参数 ${textOf(params, 2)}`,
    ].join('\n'))
  }

  /** Reports an action as a step of every chain that it stands in. */
  function track(action: string, params: PointParams = {}) {
    try {
      const targets = getTargets?.(action) ?? []
      if (targets.length === 0) {
        logSkip('track', `动作「${action}」没有对应链路配置，请检查模块 chainConfig`)
        return
      }
      const normal = normalizeParams(params)
      logFire(action, targets, normal)
      for (const target of targets)
        enqueue({ name: eventNameOf(target), params: normal }, isExposure(action))
    }
    catch {}
  }

  function trackBatch(action: string, list: readonly PointParams[]) {
    if (Array.isArray(list))
      list.forEach(params => track(action, params))
  }

  /** Reports an event that stands in no table: by its name, or as the step that the segments describe. */
  function trackEvent(event: string | Segments, params: PointParams = {}) {
    try {
      if (!event) {
        logSkip('trackEvent', '未传入事件名，无法上报')
        return
      }
      const segments = typeof event === 'string' ? undefined : event
      const key = segments ? segments.event : event as string
      if (!key || typeof key !== 'string') {
        logSkip('trackEvent', '事件名入参类型非法，仅支持字符串或 {event,behavior,step,chain} 对象')
        return
      }
      const normal = normalizeParams(params)
      logFire(key, segments ? [segments] : [], normal)
      enqueue({ name: segments ? eventNameOf(segments) : key, params: normal }, isExposure(key))
    }
    catch {}
  }

  /** Tells the console, and the caller, which of the funnel's actions were reported since the last reset. */
  function printCoverage() {
    const fired = allActions.filter(action => counts.has(action))
    const notFired = allActions.filter(action => !counts.has(action))
    const total = allActions.length
    console.log([
      `[gsChain] 埋点覆盖度：${fired.length}/${total}`,
      '── 已触发 ──',
      ...fired.map(action => `${called(action)} × ${counts.get(action)} 次`),
      '── 未触发 ──',
      ...notFired.length > 0 ? notFired.map(called) : [`全部 ${total} 个动作都已触发`],
      '',
    ].join('\n'))
    return { total, fired, notFired }
  }

  function resetCoverage() {
    counts.clear()
    console.log('[gsChain] 覆盖记录已清空，可以开始新一轮验证')
  }

  return { track, trackBatch, trackEvent, logFire, logSkip, logContext, printCoverage, resetCoverage }
}

export { createChainContext } from './chainContext'
export * from './chainModules'
