import { spawn } from 'node:child_process'
import process from 'node:process'
import { chromium } from './browser'
import { build } from './build'

interface Result { name: string, passed: boolean, seconds: number }

const modules = 'node_modules/'

/** Runs one tool quietly; what it said is shown when it fails, or when it is the last to speak. */
function run(script: string, args: string[], env: NodeJS.ProcessEnv = {}): Promise<void> {
  return new Promise((done, fail) => {
    const tool = spawn(process.execPath, [modules + script, ...args], { env: { ...process.env, ...env } })
    let said = ''
    tool.stdout.on('data', text => said += text)
    tool.stderr.on('data', text => said += text)
    tool.once('close', code => code === 0 ? done() : fail(new Error(said)))
  })
}

/** `npm test`: everything that proves the client, side by side; words after it choose browser tests. */
export default async function test(words: string[]) {
  const results: Result[] = []

  async function step(name: string, work: () => Promise<unknown>) {
    const begun = Date.now()
    let passed = true
    await work().catch((error) => {
      passed = false
      console.error(`\n── ${name} ──\n${error.message}`)
    })
    const seconds = Math.round((Date.now() - begun) / 1000)
    results.push({ name, passed, seconds })
    console.log(`${passed ? '✓' : '✗'} ${name} (${seconds} s)`)
  }

  // A chosen file may have journeys or measures only.
  const chosen = words.length > 0 ? [...words, '--pass-with-no-tests'] : []
  const inBrowser = async (...choice: string[]) => run('@playwright/test/cli.js', ['test', ...chosen, ...choice], {
    BRISOMA_CHROMIUM: chromium(),
    BRISOMA_CLIENT: await build('h5'),
    BRISOMA_RUN: `${process.pid}-${results.length}`,
  })

  await Promise.all([
    step('lint', () => run('eslint/bin/eslint.js', ['.', '--cache', '--cache-location', '.out/eslint/', '--max-warnings', '0'])),
    step('types', () => run('vue-tsc/bin/vue-tsc.js', ['--noEmit'])),
    step('unit tests', () => run('vitest/vitest.mjs', ['run'])),
    step('phone build', () => build('app')),
    step('browser tests', () => inBrowser('--grep-invert', '@measure')),
  ])
  // What compares times has the machine to itself.
  await step('measures', () => inBrowser('--grep', '@measure', '--workers', '1'))

  const failed = results.filter(({ passed }) => !passed).length
  console.log(`\n${results.length - failed} passed, ${failed} failed`)
  process.exitCode = failed ? 1 : 0
}
