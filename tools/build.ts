import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs'
import { join, resolve } from 'node:path'
import process from 'node:process'
import { readSettings } from './settings'

export type Target = 'h5' | 'app'

const builds = '.out/builds'
const keepFor = 24 * 3600_000

/** What a build is made of; the same inputs give the same folder, so that nothing is built twice. */
function fingerprint(target: Target): string {
  const hash = createHash('sha256').update(JSON.stringify([target, readSettings(), process.env.BRISOMA_SANDBOX_HOST, process.env.BRISOMA_GALLERY]))
  const files = ['index.html', 'vite.config.ts', 'tools/frame.ts', 'tools/gallery.ts', 'tools/icons.ts', 'tools/signTables.ts', 'tools/splitRuntime.ts', 'tools/texts.ts', 'package-lock.json', ...(readdirSync('src', { recursive: true }) as string[]).map(name => join('src', name)).sort()]
  for (const file of files) {
    if (statSync(file).isFile())
      hash.update(`\0${file}\0`).update(readFileSync(file))
  }
  return hash.digest('hex').slice(0, 16)
}

function dropOldBuilds() {
  for (const name of readdirSync(builds)) {
    const folder = join(builds, name)
    if (Date.now() - statSync(folder).mtimeMs > keepFor)
      rmSync(folder, { recursive: true, force: true })
  }
}

/** Builds the client for the browser or for phones, unless that very build exists; gives its folder. */
export async function build(target: Target): Promise<string> {
  const folder = resolve(builds, `${target}-${fingerprint(target)}`)
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date())
    return folder
  }
  mkdirSync(builds, { recursive: true })
  dropOldBuilds()

  const making = `${folder}.${process.pid}`
  const compiler = spawn(process.execPath, ['node_modules/@dcloudio/vite-plugin-uni/bin/uni.js', 'build', '-p', target], {
    env: { ...process.env, NODE_ENV: 'production', UNI_OUTPUT_DIR: making },
    stdio: ['ignore', 'pipe', 'pipe'],
  })
  let said = ''
  compiler.stdout.on('data', text => said += text)
  compiler.stderr.on('data', text => said += text)
  const code = await new Promise(done => compiler.once('close', done))
  if (code !== 0 || !existsSync(making)) {
    rmSync(making, { recursive: true, force: true })
    throw new Error(`The ${target} build failed:\n${said}`)
  }
  try {
    renameSync(making, folder)
  }
  catch {
    // A command beside this one finished the same build first.
    rmSync(making, { recursive: true, force: true })
  }
  return folder
}
