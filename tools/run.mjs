// The entry of every command. It needs nothing but Node: it brings the packages up to date with the
// lock file, then hands over to the TypeScript tool of the given name beside it.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import process from 'node:process'
import { setTimeout as sleep } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const lockHash = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const stamp = `node_modules/.installed-${lockHash.slice(0, 16)}`
const isInstalled = () => existsSync(stamp)

/** Two commands started at once on a fresh clone: one installs, the other waits for it. */
async function install() {
  const busy = '.out/installing'
  mkdirSync('.out', { recursive: true })
  const staleAfter = 10 * 60_000
  while (true) {
    try {
      mkdirSync(busy)
      break
    }
    catch {
      if (existsSync(busy) && Date.now() - statSync(busy).mtimeMs > staleAfter)
        rmSync(busy, { recursive: true, force: true })
      await sleep(500)
    }
  }
  const free = () => rmSync(busy, { recursive: true, force: true })
  process.once('exit', free)
  process.once('SIGINT', () => process.exit(130))
  if (!isInstalled()) {
    console.log('Installing packages …')
    const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit', shell: process.platform === 'win32' })
    if (status !== 0)
      process.exit(status ?? 1)
    writeFileSync(stamp, '')
  }
  free()
}

if (!isInstalled())
  await install()

const { register } = await import('tsx/esm/api')
register()
const { writeTagTypes } = await import('./tags.ts')
writeTagTypes()
const [command, ...args] = process.argv.slice(2)
const { default: run } = await import(`./${command}.ts`)
await run(args)
