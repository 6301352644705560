import { cpSync, readFileSync, rmSync } from 'node:fs'
import { relative, resolve } from 'node:path'
import process from 'node:process'
import { compile } from './build'
import { filesIn } from './files'
import { readLoginSettings, settingLengths } from './settings'

const folder = resolve('.out/release')

/** What is wrong with the settings. Those of this checkout won't do: no real service knows them. */
const problems = () => Object.entries(settingLengths).flatMap(([name, length]) => {
  const value = process.env[name]
  if (!value)
    return `${name} is missing. It has ${length} characters.`
  return value.length === length ? [] : `${name} has ${value.length} characters instead of ${length}.`
})

/** The parser would quote the passwords. */
function accountProblems() {
  try {
    readLoginSettings(true)
    return []
  }
  catch {
    return ['BRISOMA_REVIEW_ACCOUNTS is no JSON.']
  }
}

/** What only the owner of the apps knows is made up in the project: by its ending, or where a form is given, by its look. What doesn't look it says so. */
const madeUp = /[\w.:/@-]*[\w-]\.example\b|__UNI__BRISOMA|gh_brisoma|0{8}号|\/\/ to be filled in/

/** The lines that still hold made-up values; of long texts only the first value. */
const placeholders = () => filesIn('src').filter(file => !/\.test\.ts$|^src.app.gallery/.test(file)).flatMap((file) => {
  const lines = readFileSync(file, 'utf8').split('\n').map(text => text.trim())
  const found = lines.flatMap((text, index) => madeUp.test(text) ? [`${String(index + 1).padStart(7)}  ${text.length > 120 ? text.match(madeUp)![0] : text}`] : [])
  return found.length > 0 ? [`    ${file}`, ...found] : []
})

/** `npm run release`: the phone package, as it goes out to users. With `BRISOMA_SANDBOX_HOST` it is one to try on a phone. */
export default async function release() {
  const sandbox = process.env.BRISOMA_SANDBOX_HOST
  const wrong = [...sandbox ? [] : problems(), ...accountProblems()]
  if (wrong.length > 0) {
    console.error(['A release needs its settings in the environment:', ...wrong, 'README.md tells what they are.'].join('\n'))
    process.exitCode = 1
    return
  }

  console.log('Building the phone package …')
  rmSync(folder, { recursive: true, force: true })
  await compile('app', folder, { BRISOMA_RELEASE: sandbox ? '' : 'yes' })
  // The build leaves it out, and packing looks for it beside the manifest.
  cpSync('src/nativeResources', `${folder}/nativeResources`, { recursive: true })
  const left = sandbox ? [] : placeholders()
  console.log([
    `It lies in ${relative('.', folder)}.${sandbox ? ` It is for trials only, and talks to the stand-in service at ${sandbox}.` : ''}`,
    '',
    'Still to be done by hand, as README.md tells:',
    ...left.length > 0 ? ['- Put your own values where made-up ones stand, and build again:', ...left] : [],
    '- Pack it with the native plugins, the icons and what else README.md names for your way of packing, and sign it.',
  ].join('\n'))
}
