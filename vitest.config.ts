import process from 'node:process'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { splitSignKey } from './tools/signTables'
import { texts } from './tools/texts'

// Far from the service's own zones: no text of its is to be read by the phone's clock.
process.env.TZ = 'America/New_York'

export default defineConfig({
  plugins: [texts()],
  define: {
    __PHONE__: 'false',
    __SANDBOX__: '""',
    __DEVELOPER__: JSON.stringify({ debugCode: '##tested##', accounts: [] }),
    __SIGN_KEY_TABLES__: JSON.stringify(splitSignKey('a key for the tests')),
  },
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  test: {
    testTimeout: 30_000,
    hookTimeout: 60_000,
    setupFiles: 'tests/framework.ts',
    unstubGlobals: true,
    restoreMocks: true,
    projects: [
      // Each file has globals and modules of its own in a thread that stays: a new thread for each costs five times as much.
      { extends: true, test: { name: 'client', include: ['src/**/*.test.ts'], pool: 'vmThreads' } },
      // Objects of Node itself are of another make there, which the service and the linter can't bear.
      { extends: true, test: { name: 'tools', include: ['{sandbox,tools}/**/*.test.ts'], pool: 'threads' } },
    ],
  },
})
