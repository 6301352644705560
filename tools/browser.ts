import { execFileSync, spawnSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import process from 'node:process'

const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Macs and Windows don't have it on the path. */
const usualPlaces = [
  ...['Google Chrome', 'Chromium'].map(name => `/Applications/${name}.app/Contents/MacOS/${name}`),
  ...['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map(folder => join(process.env[folder] ?? '', 'Google/Chrome/Application/chrome.exe')),
]

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  }
  catch {
    return false
  }
}

const onPath = (name: string) => process.env.PATH?.split(delimiter).map(folder => join(folder, name)).find(isProgram)
const findChromium = () => process.env.BRISOMA_CHROMIUM || names.map(onPath).find(Boolean) || usualPlaces.find(isProgram)

/** Without one, browsers draw boxes in place of texts. Only Linux may lack it. */
export const hasChineseFont = () => !onPath('fc-list') || spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout.trim() !== ''

function installPackages(packages: string[]) {
  console.log(`Installing ${packages.join(' and ')} …`)
  const options = { stdio: ['ignore', 'ignore', 'inherit'] as ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  execFileSync('apt-get', ['update', '-q'], options)
  execFileSync('apt-get', ['install', '-yq', '--no-install-recommends', ...packages], options)
}

/** The Chromium that tests and pictures use, installed where there is none; nothing stands for the test runner's own. */
export function chromium(): string | undefined {
  const missing = [...findChromium() ? [] : ['chromium-headless-shell'], ...hasChineseFont() ? [] : ['fonts-noto-cjk']]
  if (missing.length > 0 && onPath('apt-get') && process.getuid?.() === 0)
    installPackages(missing)
  const found = findChromium()
  // It needs no root, and ends at once when it is there.
  if (!found && spawnSync(process.execPath, ['node_modules/@playwright/test/cli.js', 'install', '--only-shell', 'chromium'], { stdio: 'inherit' }).status !== 0)
    throw new Error('The browser tests need Chrome or Chromium: please install one, or name it by BRISOMA_CHROMIUM.')
  return found
}
