import { spawn } from 'node:child_process'
import { createServer } from 'node:net'
import process from 'node:process'
import { readSettings } from './settings'

async function freePort(): Promise<number> {
  const server = createServer()
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  const { port } = server.address() as { port: number }
  await new Promise(done => server.close(done))
  return port
}

/** `npm run dev`: the client reloads on change, the stand-in service beside it restarts on change. */
export default async function dev() {
  const port = await freePort()
  const env = { ...process.env, ...readSettings(), BRISOMA_SANDBOX: `http://127.0.0.1:${port}`, PORT: String(port) }
  const parts = [
    spawn(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'sandbox/main.ts'], { env, stdio: 'inherit' }),
    spawn(process.execPath, ['node_modules/@dcloudio/vite-plugin-uni/bin/uni.js'], { env: { ...env, UNI_OUTPUT_DIR: `.out/dev-${port}/h5` }, stdio: 'inherit' }),
  ]
  // Ctrl+C reaches them by itself; whoever ends only this process means them too.
  process.once('SIGTERM', () => parts.forEach(part => part.kill()))
  for (const part of parts) {
    part.once('exit', (code) => {
      parts.forEach(other => other.kill())
      process.exitCode = code ?? 0
    })
  }
}
