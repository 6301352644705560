import { execFileSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'

/** The files in some folders and below them, named from the project's root. */
export const filesIn = (...folders: string[]) => folders.flatMap(folder => readdirSync(folder, { recursive: true, withFileTypes: true })
  .filter(entry => entry.isFile())
  .map(entry => `${entry.parentPath}/${entry.name}`.replaceAll('\\', '/'))
  .sort())

export const isCode = (file: string) => /\.(?:ts|vue)$/.test(file)
export const isUnitTest = (file: string) => file.endsWith('.test.ts')
export const codeFiles = () => filesIn('src', 'sandbox', 'tests', 'tools').filter(isCode)

const git = (...args: string[]) => execFileSync('git', args, { encoding: 'utf8' }).split('\0').filter(Boolean)

/** What this checkout has added, changed or deleted since it left a branch, committed or not. */
export const changedFiles = (base: string) => [
  ...git('diff', '-z', '--name-only', '--no-renames', '--merge-base', base),
  ...git('ls-files', '-z', '--others', '--exclude-standard'),
]

/** The name by which a file is imported. */
export const moduleName = (file: string) => file.replace(/(?:\/index)?\.ts$/, '')

/** The project's own modules that a file imports, be it only their types. */
export const importsOf = (file: string) => [...readFileSync(file, 'utf8').matchAll(/(?:from |import[ (])'(@\/[^']*|\.[^']*)'/g)]
  .map(([, name]) => name.startsWith('@/') ? `src/${name.slice(2)}` : posix.join(posix.dirname(file), name))

export function importersOf(files: string[]): string[] {
  const names = new Set(files.map(moduleName))
  return codeFiles().filter(file => importsOf(file).some(name => names.has(name)))
}

export const existing = (files: string[]) => [...new Set(files)].filter(file => existsSync(file))
