import type { StepResult } from './steps'
import { parseArgs } from 'node:util'
import { changedFiles, existing, isCode, isUnitTest, withImporters } from './files'
import { lint, runSteps, types, unitTests } from './steps'

/** Tests that are about files which they don't import. */
const watchers = {
  'sandbox/service.test.ts': /^sandbox\/(?:routes|records|world)\//,
  'src/locale/chs.test.ts': /^src\/locale\/chs/,
  'src/pages.test.ts': /^src\/pages\.json/,
}

/** `npm run check`: lint of what differs from main, and types and unit tests of that and of all that uses it. */
export default async function check(args: string[]) {
  const { positionals, values } = parseArgs({ args, allowPositionals: true, options: { base: { type: 'string', default: 'main' } } })
  const changed = changedFiles(values.base).filter(file => positionals.length === 0 || positionals.some(path => file.startsWith(path)))
  const touched = existing(withImporters(changed)).filter(isCode)
  const watching = Object.entries(watchers).filter(([, pattern]) => changed.some(file => pattern.test(file))).map(([test]) => test)
  const tests = existing([...touched.filter(isUnitTest), ...watching])
  const lintable = existing(changed).filter(file => /\.(?:ts|vue|m?js|json)$/.test(file))

  // The others must not read a file while it is being fixed.
  const linted = lintable.length > 0 ? lint(lintable, '--fix', '--cache', '--cache-location', '.out/eslint/') : undefined
  const afterLint = (step: () => Promise<StepResult>) => () => Promise.resolve(linted).then(step)
  await runSteps({
    [`lint of ${lintable.length} files`]: !!linted && (() => linted),
    [`types of ${touched.length} files`]: touched.length > 0 && afterLint(() => types(touched)),
    [`${tests.length} files of unit tests`]: tests.length > 0 && afterLint(() => unitTests(tests)),
  })
}
