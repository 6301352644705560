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
const moduleName = (file: string) => file.replace(/(?:\/index)?\.ts$/, '')

/** The project's own modules that a file uses: what it imports, be it only types, and the kit's controls by their tags. */
function importsOf(file: string): string[] {
  const text = readFileSync(file, 'utf8')
  const imports = [...text.matchAll(/(?:from |import[ (])'(@\/[^']*|\.[^']*)'/g)]
    .map(([, name]) => name.startsWith('@/') ? `src/${name.slice(2)}` : posix.join(posix.dirname(file), name))
  const tags = file.endsWith('.vue') ? [...text.matchAll(/<([a-z]+-[\w-]+)/g)].map(([, tag]) => `src/components/${tag}/${tag}.vue`) : []
  return [...imports, ...tags]
}

/** Gives some files and all that use them, however many others stand between. */
export function withImporters(files: string[]): string[] {
  const importers = new Map<string, string[]>()
  for (const file of codeFiles())
    importsOf(file).forEach(name => importers.set(name, [...importers.get(name) ?? [], file]))
  const found = new Set(files)
  for (const file of found)
    importers.get(moduleName(file))?.forEach(importer => found.add(importer))
  return [...found]
}

export const existing = (files: string[]) => [...new Set(files)].filter(file => existsSync(file))
