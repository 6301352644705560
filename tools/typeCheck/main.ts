// Checks the types of the given files, or of all. What they import is read but not checked, which is most of the saving.
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import process from 'node:process'
import ts from 'typescript'
import { codeFiles } from '../files'
import { createProgram } from './program'
import { routeProblems } from './routes'

const all = [...codeFiles(), ...ts.sys.readDirectory('.', ['.ts'], undefined, ['*'])]
const chosen = process.argv.length > 2 ? process.argv.slice(2) : all

/** Such files tell of names that others use without importing them. */
const isAmbient = (file: string) => file.endsWith('.d.ts') || /^declare (?:module|global)/m.test(readFileSync(file, 'utf8'))

const isApi = (file: string) => file.startsWith('src/api/')
const isRoute = (file: string) => file.startsWith('sandbox/routes/')
const routes = (chosen.some(isApi) ? all : chosen).filter(isRoute)
const api = routes.length > 0 ? all.filter(isApi) : []

const program = createProgram([...chosen, ...routes, ...api, ...all.filter(isAmbient)])
const sourcesOf = (files: string[]) => files.map(file => program.getSourceFile(resolve(file))!)
const problems = [
  ...program.getOptionsDiagnostics(),
  ...sourcesOf(chosen).flatMap(source => [...program.getSyntacticDiagnostics(source), ...program.getSemanticDiagnostics(source)]),
  ...routeProblems(program.getTypeChecker(), sourcesOf(api), sourcesOf(routes)),
]

console.log(ts.formatDiagnostics(problems, { getCurrentDirectory: process.cwd, getCanonicalFileName: name => name, getNewLine: () => '\n' }))
process.exitCode = problems.length > 0 ? 1 : 0
