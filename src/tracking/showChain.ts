import { pointReport } from './pointReport'

/** Tells that a block of the home page was seen, for each of the first three levels of its `fromChain`: "a__b" is "a" too. */
export function reportShowChain(fromChain = '') {
  const levels = fromChain ? fromChain.split('__', 3) : []
  levels.forEach((_, depth) => pointReport.event(`show_chain_${levels.slice(0, depth + 1).join('__')}`))
}
