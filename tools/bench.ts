import process from 'node:process'
import { inBrowser } from './journeys'

/** `npm run bench`: the browser tests that measure, one by one, with what they found. */
export default async function bench(args: string[]) {
  process.env.BRISOMA_BENCH = 'yes'
  const { ok, output } = await inBrowser(['--grep=@measure', '--workers=1', ...args], undefined, true)
  console.log(output)
  process.exitCode = ok ? 0 : 1
}
