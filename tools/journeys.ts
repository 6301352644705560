import type { JSONReport, JSONReportSuite } from '@playwright/test/reporter'
import type { StepResult } from './steps'
import { availableParallelism } from 'node:os'
import process from 'node:process'
import { chromium, hasChineseFont } from './browser'
import { build } from './build'
import { runNode } from './node'
import { allPages } from './pages'
import { inSlot } from './slots'
import { takeReport } from './steps'
import { pagesFor } from './visits'

const secondTries = ({ specs, suites = [] }: JSONReportSuite): string[] => [
  ...specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky')).map(({ file, line, title }) => `Needed a second try: tests/${file}:${line} ${title}`),
  ...suites.flatMap(secondTries),
]

/** Runs browser tests on the client as it is released, or on a draft of some pages. The phone package is always whole. */
export async function inBrowser(args: string[], pages?: string[], withPhone = false): Promise<StepResult> {
  const [client, phoneClient] = await Promise.all([build('h5', pages), withPhone ? build('app') : undefined])
  const executable = chromium()
  const canRead = hasChineseFont()
  const reportFile = `.out/journeys-${process.pid}.json`
  const env = {
    BRISOMA_CHROMIUM: executable,
    BRISOMA_CLIENT: client,
    BRISOMA_PHONE_CLIENT: phoneClient,
    BRISOMA_PAGES: pages && JSON.stringify(pages),
    BRISOMA_RUN: String(process.pid),
    PLAYWRIGHT_JSON_OUTPUT_FILE: reportFile,
  }
  const outcome = await inSlot(() => runNode(['node_modules/@playwright/test/cli.js', 'test', '--reporter=dot,json', ...canRead ? [] : ['--grep-invert=@pictures'], ...args], env))
  const report = takeReport<JSONReport>(reportFile)
  if (!report)
    return outcome
  const { expected, flaky, unexpected } = report.stats
  const notes = canRead ? [] : ['Left out what looks at the pictures of pages: this machine has no font with Chinese characters, such as Noto Sans CJK.']
  return { ...outcome, passed: expected + flaky, failed: unexpected, notes: [...notes, ...report.suites.flatMap(secondTries)] }
}

/** A journey that fails is tried once more, and then leaves a trace. */
export const allJourneys = () => inBrowser(['--retries=1', `--workers=${Math.max(2, Math.round(availableParallelism() * 0.75))}`], undefined, true)

/**
 * Runs some journeys on a draft with the pages that they are thought to need. One that opens another page is cut short
 * (see tests/brisoma.ts) and runs again on a draft with all pages.
 */
export async function chosenJourneys(specs: string[], args: string[]): Promise<StepResult> {
  const options = ['--workers=2', ...args]
  const webSpecs = specs.filter(spec => !spec.startsWith('tests/phone/'))
  const withPhone = webSpecs.length < specs.length
  const pages = [...new Set(webSpecs.flatMap(pagesFor))]
  const first = await inBrowser(options, pages, withPhone)
  if (first.ok || webSpecs.flatMap(pagesFor).every(page => pages.includes(page)))
    return first
  const again = await inBrowser([...options, '--last-failed'], allPages, withPhone)
  return { ...again, passed: (first.passed ?? 0) + (again.passed ?? 0) }
}
