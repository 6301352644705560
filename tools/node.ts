import { spawn } from 'node:child_process'
import process from 'node:process'

/** Compilers hold the whole client in memory, and make so much short-lived garbage that more room for it saves time. */
const heap = ['--max-old-space-size=6144', '--max-semi-space-size=64']

export interface Outcome { ok: boolean, output: string }

/** Runs a script in a process of its own, quietly. */
export function runNode(args: string[], env: NodeJS.ProcessEnv = {}): Promise<Outcome> {
  const child = spawn(process.execPath, [...heap, ...args], { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] })
  let output = ''
  for (const stream of [child.stdout, child.stderr])
    stream.setEncoding('utf8').on('data', text => output += text)
  return new Promise(done => child.once('close', code => done({ ok: code === 0, output })))
}
