import type { Outcome } from './node'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import process from 'node:process'
import { runNode } from './node'
import { inSlot } from './slots'

/** A step that runs tests counts them; any other counts as one. */
export interface StepResult extends Outcome {
  passed?: number
  failed?: number
  /** Said even when all went well. */
  notes?: string[]
}

export const lint = (files = ['.'], ...options: string[]) => inSlot(() =>
  runNode(['node_modules/eslint/bin/eslint.js', '--max-warnings', '0', '--no-warn-ignored', ...options, ...files]))

export const types = (files: string[] = []) => inSlot(() => runNode(['--import', 'tsx', 'tools/typeCheck/main.ts', ...files]))

/** Reads and removes what a test runner wrote; there is nothing when it broke down. */
export function takeReport<T>(file: string): T | undefined {
  if (!existsSync(file))
    return
  const report = JSON.parse(readFileSync(file, 'utf8'))
  rmSync(file)
  return report
}

export async function unitTests(files: string[] = []): Promise<StepResult> {
  const reportFile = `.out/unit-${process.pid}.json`
  const options = ['--reporter=dot', '--reporter=json', `--outputFile=${reportFile}`, `--maxWorkers=${files.length > 0 ? 2 : 3}`]
  const outcome = await inSlot(() => runNode(['node_modules/vitest/vitest.mjs', 'run', ...options, ...files]))
  const report = takeReport<{ numPassedTests: number, numFailedTests: number }>(reportFile)
  return { ...outcome, passed: report?.numPassedTests, failed: report?.numFailedTests }
}

async function runStep(name: string, step: () => Promise<StepResult>) {
  const begun = Date.now()
  const result = await step().catch((error: Error): StepResult => ({ ok: false, output: error.message }))
  if (!result.ok)
    console.log(`\n── ${name} ──\n${result.output.trim()}\n`)
  console.log(`${result.ok ? '✓' : '✗'} ${name} (${Math.round((Date.now() - begun) / 1000)} s)`)
  return result
}

/** Runs steps side by side, shows what the failed ones said, and sums up. */
export async function runSteps(steps: Record<string, (() => Promise<StepResult>) | false>) {
  const results = await Promise.all(Object.entries(steps).flatMap(([name, step]) => step ? [runStep(name, step)] : []))
  const passed = results.reduce((sum, { ok, passed }) => sum + (passed ?? Number(ok)), 0)
  const failed = results.reduce((sum, { ok, failed }) => sum + (ok ? 0 : failed || 1), 0)
  console.log([...results.flatMap(({ notes = [] }) => notes), '', `${passed} passed, ${failed} failed`].join('\n'))
  process.exitCode = failed > 0 ? 1 : 0
}
