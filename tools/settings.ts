import { randomBytes } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import process from 'node:process'
import { parseEnv } from 'node:util'

/**
 * Build settings that are never committed: they come from the environment, else from `.env.local`,
 * which is made on first use with values that only this checkout and its stand-in service know.
 */
interface BuildSettings {
  /** The key of 19 characters that signs every call. */
  BRISOMA_SIGN_KEY: string
  /** Six characters; typed into a search box between "##" and "##", they open the hidden developer pages. */
  BRISOMA_DEVELOPER_CODE: string
}

/** How many characters each has. */
export const settingLengths: Record<keyof BuildSettings, number> = { BRISOMA_SIGN_KEY: 19, BRISOMA_DEVELOPER_CODE: 6 }

const file = '.env.local'

const fresh = (): BuildSettings => ({
  BRISOMA_SIGN_KEY: randomBytes(15).toString('base64url').slice(0, 19),
  BRISOMA_DEVELOPER_CODE: randomBytes(3).toString('hex'),
})

export function readSettings(): BuildSettings {
  if (!existsSync(file)) {
    const text = Object.entries(fresh()).map(([name, value]) => `${name}=${value}\n`).join('')
    try {
      writeFileSync(file, text, { flag: 'wx', mode: 0o600 })
    }
    catch {
      // Another command made it in the same moment.
    }
  }
  const stored = parseEnv(readFileSync(file, 'utf8')) as Partial<BuildSettings>
  const settings = {} as BuildSettings
  for (const name of Object.keys(settingLengths) as (keyof BuildSettings)[]) {
    const value = process.env[name] || stored[name]
    if (!value)
      throw new Error(`The build setting ${name} is missing: set it in the environment or in ${file}.`)
    settings[name] = value
  }
  return settings
}

function optionalSetting(name: string): string {
  const stored = existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) as Partial<Record<string, string>> : {}
  return process.env[name] || stored[name] || ''
}

/** The `LoginSettings` of the client. Phones sign in to Google by its SDK, and carry nothing of the web's way. */
export const readLoginSettings = (isPhone: boolean) => ({
  googleClientId: isPhone ? '' : optionalSetting('BRISOMA_GOOGLE_CLIENT_ID'),
  googleClientSecret: isPhone ? '' : optionalSetting('BRISOMA_GOOGLE_CLIENT_SECRET'),
  reviewLoginAccounts: JSON.parse(optionalSetting('BRISOMA_REVIEW_ACCOUNTS') || '[]') as unknown,
})

/**
 * What the client knows of the hidden ways in. `BRISOMA_TEST_ACCOUNTS` is a JSON list of `TestAccount`s, and may be
 * absent; a release carries none, as anybody can read what stands in it.
 */
export function readDeveloperSettings() {
  const debugCode = `##${readSettings().BRISOMA_DEVELOPER_CODE}##`
  const accounts = process.env.BRISOMA_RELEASE === 'yes' ? '' : optionalSetting('BRISOMA_TEST_ACCOUNTS')
  return { debugCode, accounts: JSON.parse(accounts || '[]') as unknown }
}
