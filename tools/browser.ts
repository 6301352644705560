import { execFileSync, spawnSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import process from 'node:process'

const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function onPath(name: string): string | undefined {
  return process.env.PATH?.split(delimiter).map(folder => join(folder, name)).find((file) => {
    try {
      accessSync(file, constants.X_OK)
      return true
    }
    catch {
      return false
    }
  })
}

const findChromium = () => process.env.BRISOMA_CHROMIUM || names.map(onPath).find(Boolean)
const hasChineseFont = () => !onPath('fc-list') || spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout.trim() !== ''

/** The Chromium that tests and pictures use; installs it and a Chinese font where this user may. */
export function chromium(): string {
  const missing = [...findChromium() ? [] : ['chromium-headless-shell'], ...hasChineseFont() ? [] : ['fonts-noto-cjk']]
  if (missing.length > 0 && onPath('apt-get') && process.getuid?.() === 0) {
    console.log(`Installing ${missing.join(' and ')} …`)
    const options = { stdio: ['ignore', 'ignore', 'inherit'] as const, env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    execFileSync('apt-get', ['update', '-q'], { ...options, stdio: [...options.stdio] })
    execFileSync('apt-get', ['install', '-yq', '--no-install-recommends', ...missing], { ...options, stdio: [...options.stdio] })
  }
  const found = findChromium()
  if (!found || !hasChineseFont())
    throw new Error('The browser tests need Chromium (on the PATH, or named by BRISOMA_CHROMIUM) and a font with Chinese characters: please install them.')
  return found
}
