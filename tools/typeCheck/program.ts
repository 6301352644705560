import { resolve } from 'node:path'
import process from 'node:process'
import { proxyCreateProgram } from '@volar/typescript'
import { createParsedCommandLine, createVueLanguagePlugin } from '@vue/language-core'
import ts from 'typescript'
import { siteProblems } from './sites'

/** The compiler, which also reads the client's comparisons of sites. */
function createStrictProgram(options: ts.CreateProgramOptions): ts.Program {
  const program = ts.createProgram(options)
  const ownProblems = program.getSemanticDiagnostics
  program.getSemanticDiagnostics = (source, ...rest) =>
    [...ownProblems(source, ...rest), ...source && /\/src\/(?!.*\.test\.ts$)/.test(source.fileName) ? siteProblems(program.getTypeChecker(), source) : []]
  return program
}

/** The compiler's view of some files and of all that they import, Vue files included, as `vue-tsc` has it. */
export function createProgram(files: string[]): ts.Program {
  const configFile = resolve('tsconfig.json').replaceAll('\\', '/')
  const { config } = ts.readConfigFile(configFile, ts.sys.readFile)
  const options = { ...ts.parseJsonConfigFileContent(config, ts.sys, process.cwd(), {}, configFile).options, allowNonTsExtensions: true }
  const { vueOptions } = createParsedCommandLine(ts, ts.sys, configFile)
  const create = proxyCreateProgram(ts, createStrictProgram as typeof ts.createProgram, () => [createVueLanguagePlugin<string>(ts, options, vueOptions, id => id)])
  const host = ts.createCompilerHost(options)
  host.jsDocParsingMode = ts.JSDocParsingMode.ParseForTypeErrors
  return create({ rootNames: files.map(file => resolve(file)), options, host })
}
