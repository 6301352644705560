import process from 'node:process'
import { defineConfig } from '@playwright/test'

export default defineConfig({
  testDir: 'tests',
  outputDir: `.out/tests-${process.env.BRISOMA_RUN ?? 'own'}`,
  // What measures runs only by `npm run bench`.
  grepInvert: process.env.BRISOMA_BENCH ? undefined : /@measure/,
  fullyParallel: true,
  workers: 4,
  // Only a failing test waits so long; a busy machine may need it.
  timeout: 120_000,
  expect: { timeout: 25_000 },
  reporter: [['list']],
  use: {
    actionTimeout: 30_000,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    trace: 'on-first-retry',
    launchOptions: { executablePath: process.env.BRISOMA_CHROMIUM },
  },
})
