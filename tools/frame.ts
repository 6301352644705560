import type { Plugin } from 'vite'
import { readFileSync } from 'node:fs'
import { compile } from 'sass'
import { drawIcons } from './icons'

const folder = 'src/app/frame'

function frameHtml() {
  const drawings = drawIcons()
  const { css } = compile(`${folder}/frame.scss`, { style: 'compressed' })
  const markup = readFileSync(`${folder}/frame.html`, 'utf8')
    .replace(/data-icon="([\w-]+)"/g, (_, name) => `style="--drawing: url(&quot;${drawings[name]}&quot;)"`)
  return `<style>${css}</style>${markup}`
}

/** A browser's launch screen: the frame of the home page, which stands in the document itself and so needs no script. */
export const frame = (): Plugin => ({
  name: 'frame',
  transformIndexHtml: html => html.replace('<!-- frame -->', frameHtml),
})
