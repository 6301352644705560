import { filesIn, isUnitTest } from './files'
import { allJourneys, chosenJourneys } from './journeys'
import { lint, runSteps, types, unitTests } from './steps'

const everything = () => runSteps({
  'journeys': allJourneys,
  'unit tests': unitTests,
  'types': types,
  'lint': () => lint(['.']),
})

/** `npm test`: everything that proves the client, side by side. With paths, only the tests there; options go to the journeys. */
export default async function test(args: string[]) {
  if (args.length === 0)
    return everything()

  const isChosen = (file: string) => args.some(arg => file.startsWith(arg.replace(/^\.\/|:\d+$/g, '')))
  const chosen = filesIn('src', 'sandbox', 'tests', 'tools').filter(isChosen)
  const specs = chosen.filter(file => file.endsWith('.spec.ts'))
  const units = chosen.filter(isUnitTest)
  if (specs.length + units.length === 0)
    throw new Error(`There are no tests in ${args.join(' ')}.`)
  await runSteps({
    'journeys': specs.length > 0 && (() => chosenJourneys(specs, args)),
    'unit tests': units.length > 0 && (() => unitTests(units)),
  })
}
