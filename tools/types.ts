import { runSteps, types } from './steps'

/** `npm run types`: the types of the given files, or of all. */
export default (files: string[]) => runSteps({ types: () => types(files) })
