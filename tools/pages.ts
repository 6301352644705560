import type { Plugin } from 'vite'
import { readFileSync } from 'node:fs'
import process from 'node:process'

interface Table { pages: { path: string }[], subPackages: { root: string, pages: { path: string }[] }[] }

const table: Table = JSON.parse(readFileSync('src/pages.json', 'utf8'))

/** Every page of the client, as "pages/index/index". The first is the home page. */
export const allPages = [...table.pages.map(({ path }) => path), ...table.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`))]

/** The page that a browser shows at a URL, if it is one of the client's. */
export function pageAt(url: string): string | undefined {
  const path = url.match(/#\/([^?]*)/)?.[1]
  return path === '' ? allPages[0] : allPages.find(page => page === path)
}

/** The pages of the draft that is being built or tested; nothing for a whole client. */
export const draftPages = (): string[] | undefined => process.env.BRISOMA_PAGES ? JSON.parse(process.env.BRISOMA_PAGES) : undefined

const blank = 'virtual:blank-page'

/** In a draft all other pages keep their addresses but are blank, so that what only they import isn't compiled. */
export function onlyPages(pages: string[]): Plugin {
  const leftOut = new Set(allPages.filter(page => !pages.includes(page)).map(page => `./${page}.vue`))
  return {
    name: 'only-pages',
    enforce: 'pre',
    resolveId: { order: 'pre', handler: (source, importer) => importer?.endsWith('pages-json-js') && leftOut.has(source) ? blank : undefined },
    load: id => id === blank ? 'export default { render: () => null }' : undefined,
  }
}
