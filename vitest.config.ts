import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { splitSignKey } from './tools/signTables'
import { texts } from './tools/texts'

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
    // A thread for each file costs far less than a process, and keeps them apart as well.
    pool: 'threads',
    testTimeout: 30_000,
    hookTimeout: 60_000,
    setupFiles: 'tests/framework.ts',
    include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'tools/**/*.test.ts'],
    unstubGlobals: true,
    restoreMocks: true,
  },
})
