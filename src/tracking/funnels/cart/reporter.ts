import { setGsChainDebug } from '../../chains/engine'
import { createFunnelReporter } from '../shared'
import { chains } from './chains'

export const reporter = createFunnelReporter(chains)

/** For developers at the console: what was reported so far, and every report as it is made. */
Object.assign(globalThis, {
  $gsChainDebug: {
    coverage: reporter.printCoverage,
    reset: reporter.resetCoverage,
    on: () => setGsChainDebug(true),
    off: () => setGsChainDebug(false),
  },
})
