import type { PointParams } from '../pointReport'
import { pointReport } from '../pointReport'

/** An event for each of the first three levels of a `fromChain`: "a__b" is "a" too. */
export function emitChainEvents(prefix: string, fromChain = '', ...params: [PointParams?]) {
  const levels = fromChain ? fromChain.split('__', 3) : []
  levels.forEach((_, depth) => pointReport.event(prefix + levels.slice(0, depth + 1).join('__'), ...params))
}

/** Tells that a block of the home page was seen. */
export const reportShowChain = (fromChain?: string) => emitChainEvents('show_chain_', fromChain)
