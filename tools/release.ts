import { readFileSync, rmSync } from 'node:fs'
import { relative, resolve } from 'node:path'
import process from 'node:process'
import { compile } from './build'
import { filesIn } from './files'
import { settingLengths } from './settings'

const folder = resolve('.out/release')

/** What is wrong with the settings. Those of this checkout won't do: no real service knows them. */
const problems = () => Object.entries(settingLengths).flatMap(([name, length]) => {
  const value = process.env[name]
  if (!value)
    return `${name} is missing.`
  return value.length === length ? [] : `${name} has ${value.length} characters instead of ${length}.`
})

/** The files that still name made-up hosts, with how many. */
const placeholders = () => filesIn('src').flatMap((file) => {
  const found = /\.test\.ts$|^src.app.gallery/.test(file) ? 0 : readFileSync(file, 'utf8').match(/\.example\b/g)?.length
  return found ? `  ${file} (${found})` : []
})

/** `npm run release`: the phone package, as it goes out to users. With `BRISOMA_SANDBOX_HOST` it is one to try on a phone. */
export default async function release() {
  const sandbox = process.env.BRISOMA_SANDBOX_HOST
  const missing = sandbox ? [] : problems()
  if (missing.length > 0) {
    console.error(['A release needs its settings in the environment:', ...missing, 'README.md tells what they are.'].join('\n'))
    process.exitCode = 1
    return
  }

  console.log('Building the phone package …')
  rmSync(folder, { recursive: true, force: true })
  await compile('app', folder, { BRISOMA_RELEASE: sandbox ? '' : 'yes' })
  const left = sandbox ? [] : placeholders()
  console.log([
    `It lies in ${relative('.', folder)}.${sandbox ? ` It is for trials only, and talks to the stand-in service at ${sandbox}.` : ''}`,
    '',
    'Still to be done by hand, as README.md tells:',
    ...left.length > 0 ? ['- Name the real hosts where placeholders stand, and build again:', ...left] : [],
    '- Sign the package, and wrap it with the native plugins.',
  ].join('\n'))
}
