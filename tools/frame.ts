import type { Plugin, Rollup } from 'vite'
import { readFileSync } from 'node:fs'
import { compile } from 'sass'
import { drawIcons } from './icons'

const folder = 'src/app/frame'
const homeScreen = '/src/features/home/HomeScreen.vue'

/** The home page's chunk and all that it imports. */
function homeChunks(bundle: Rollup.OutputBundle) {
  const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
  const needed = new Set(chunks.filter(({ moduleIds }) => moduleIds.some(id => id.includes(homeScreen))))
  for (const { imports } of needed)
    chunks.filter(({ fileName }) => imports.includes(fileName)).forEach(chunk => needed.add(chunk))
  return [...needed]
}

/** Left to itself the client asks for them in three waves, when it has started: styles, the page, what that imports. */
const homeFiles = (bundle: Rollup.OutputBundle) => homeChunks(bundle).filter(({ isEntry }) => !isEntry).flatMap(({ fileName, viteMetadata }) => [
  { rel: 'modulepreload', href: fileName },
  ...[...viteMetadata!.importedCss].map(href => ({ rel: 'preload', as: 'style', crossOrigin: '', href })),
])

function frameHtml(bundle: Rollup.OutputBundle) {
  const drawings = drawIcons()
  const { css } = compile(`${folder}/frame.scss`, { style: 'compressed' })
  const markup = readFileSync(`${folder}/frame.html`, 'utf8')
    .replace(/<i data-icon="([\w-]+)">/g, (_, name) => `<i>${drawings[name]}`)
    .replace('[/* home files */]', JSON.stringify(homeFiles(bundle)))
  return `<style>${css}</style>${markup}`
}

/** Has a browser compile a file beside the page's thread while it loads, in place of each function when it is first called. */
const compileAhead = '//# allFunctionsCalledOnLoad\n'

/**
 * A browser's launch screen: the frame of the home page, which stands in the document itself and so needs no script.
 * While it is shown, the home page's code is fetched and compiled.
 */
export const frame = (): Plugin => ({
  name: 'frame',
  transformIndexHtml: (html, { bundle = {} }) => html.replace('<!-- frame -->', () => frameHtml(bundle)),
  // Last of all: the line has to stay the first of its file.
  generateBundle: { order: 'post', handler: (_, bundle) => homeChunks(bundle).forEach(chunk => chunk.code = compileAhead + chunk.code) },
})
