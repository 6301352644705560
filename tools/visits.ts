import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs'
import { tmpdir, userInfo } from 'node:os'
import { join } from 'node:path'
import { allPages } from './pages'

// Which pages each file of journeys has opened on this machine, in any checkout. It is only a hint for the next draft.
const folder = join(tmpdir(), `brisoma-visits-${userInfo().username}`)
const recordOf = (spec: string) => join(folder, spec.replace(/\W/g, '_'))

const visitsOf = (spec: string) => existsSync(recordOf(spec)) ? readFileSync(recordOf(spec), 'utf8').split('\n') : []

export function recordVisit(spec: string, page: string) {
  mkdirSync(folder, { recursive: true })
  if (!visitsOf(spec).includes(page))
    appendFileSync(recordOf(spec), `${page}\n`)
}

/** What a file of journeys will probably open: what it did before, what it names and its feature's pages. At first, anything. */
export function pagesFor(spec: string): string[] {
  const visits = visitsOf(spec)
  if (visits.length === 0)
    return allPages
  const text = readFileSync(spec, 'utf8')
  const feature = `@/features/${spec.split('/')[1]}/`
  const isOfFeature = (page: string) => readFileSync(`src/${page}.vue`, 'utf8').includes(feature)
  return allPages.filter(page => visits.includes(page) || text.includes(page) || isOfFeature(page))
}
