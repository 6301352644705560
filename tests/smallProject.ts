import type { Target } from '../tools/build'
import { execFile } from 'node:child_process'
import { resolve } from 'node:path'
import process from 'node:process'
import { promisify } from 'node:util'

/** Builds one of the projects that the client is measured against into a folder, and gives that. */
export async function buildSmallProject(name: 'empty' | 'bare', folder: string, target: Target = 'h5') {
  const compiler = resolve('node_modules/@dcloudio/vite-plugin-uni/bin/uni.js')
  await promisify(execFile)(process.execPath, [compiler, 'build', '-p', target], {
    cwd: `tests/${name}`,
    env: { ...process.env, NODE_ENV: 'production', UNI_OUTPUT_DIR: folder },
  })
  return folder
}
