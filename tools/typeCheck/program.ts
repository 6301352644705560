import { resolve } from 'node:path'
import process from 'node:process'
import { proxyCreateProgram } from '@volar/typescript'
import { createParsedCommandLine, createVueLanguagePlugin } from '@vue/language-core'
import ts from 'typescript'

/** The compiler's view of some files and of all that they import, Vue files included, as `vue-tsc` has it. */
export function createProgram(files: string[]): ts.Program {
  const configFile = resolve('tsconfig.json').replaceAll('\\', '/')
  const { config } = ts.readConfigFile(configFile, ts.sys.readFile)
  const options = { ...ts.parseJsonConfigFileContent(config, ts.sys, process.cwd(), {}, configFile).options, allowNonTsExtensions: true }
  const { vueOptions } = createParsedCommandLine(ts, ts.sys, configFile)
  const create = proxyCreateProgram(ts, ts.createProgram, () => [createVueLanguagePlugin<string>(ts, options, vueOptions, id => id)])
  const host = ts.createCompilerHost(options)
  host.jsDocParsingMode = ts.JSDocParsingMode.ParseForTypeErrors
  return create({ rootNames: files.map(file => resolve(file)), options, host })
}
