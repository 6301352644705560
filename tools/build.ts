import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs'
import { join, resolve } from 'node:path'
import process from 'node:process'
import { filesIn } from './files'
import { runNode } from './node'
import { hostPlaceholder } from './phoneHost'
import { readLoginSettings, readSettings } from './settings'
import { inSlot } from './slots'

export type Target = 'h5' | 'app'

const builds = '.out/builds'
const keepFor = 24 * 3600_000
const keepDraftsFor = 1800_000

/** What a build is made of; the same inputs give the same folder, so that nothing is built twice. */
function fingerprint(pages?: string[]): string {
  const hash = createHash('sha256').update(JSON.stringify([pages && [...pages].sort(), readSettings(), readLoginSettings(false), process.env.BRISOMA_GALLERY]))
  for (const file of ['index.html', 'vite.config.ts', 'package-lock.json', ...filesIn('tools', 'src')]) {
    if (!/\.(?:test\.ts|md)$/.test(file))
      hash.update(`\0${file}\0`).update(readFileSync(file))
  }
  return hash.digest('hex').slice(0, 16)
}

function dropOldBuilds() {
  for (const name of readdirSync(builds)) {
    const folder = join(builds, name)
    const usedAt = statSync(folder, { throwIfNoEntry: false })?.mtimeMs ?? 0
    if (Date.now() - usedAt > (name.includes('draft') ? keepDraftsFor : keepFor))
      rmSync(folder, { recursive: true, force: true })
  }
}

/** Compiles the client into a folder, quietly. */
export async function compile(target: Target, folder: string, env: NodeJS.ProcessEnv) {
  const compiler = ['node_modules/@dcloudio/vite-plugin-uni/bin/uni.js', 'build', '-p', target]
  const { ok, output } = await inSlot(() => runNode(compiler, { ...env, NODE_ENV: 'production', UNI_OUTPUT_DIR: folder }))
  if (ok && existsSync(folder))
    return
  rmSync(folder, { recursive: true, force: true })
  throw new Error(`The ${target} build failed:\n${output}`)
}

/**
 * Builds the client for the browser or for phones, unless that very build exists; gives its folder.
 * With `pages` it is a draft: only those are compiled, and nothing is minified.
 */
export async function build(target: Target, pages?: string[]): Promise<string> {
  const folder = resolve(builds, `${target}-${pages ? 'draft-' : ''}${fingerprint(pages)}`)
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date())
    return folder
  }
  mkdirSync(builds, { recursive: true })
  dropOldBuilds()

  const making = `${folder}.${process.pid}`
  await compile(target, making, { BRISOMA_SANDBOX_HOST: hostPlaceholder, BRISOMA_PAGES: pages && JSON.stringify(pages) })
  try {
    renameSync(making, folder)
  }
  catch {
    // A command beside this one finished the same build first.
    rmSync(making, { recursive: true, force: true })
  }
  return folder
}
