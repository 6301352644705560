import type { Icon } from '../src/components/app-icon/icons'
import { readFileSync } from 'node:fs'
import { icons } from '../src/components/app-icon/icons'

const filled = '-filled'

function draw(name: Icon): string {
  const file = new URL(`../node_modules/lucide-static/icons/${name.replace(filled, '')}.svg`, import.meta.url)
  const shapes = readFileSync(file, 'utf8').match(/<svg[^>]*>(.*)<\/svg>/s)![1].replace(/\s+/g, ' ').trim()
  const fill = name.endsWith(filled) ? 'black' : 'none'
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="${fill}" stroke="black" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${shapes}</svg>`
  return `data:image/svg+xml,${svg.replaceAll('"', '\'').replaceAll('<', '%3C').replaceAll('>', '%3E')}`
}

/** Each icon's drawing as a data address, since the web view of a phone masks with nothing else. */
export const drawIcons = () => Object.fromEntries(icons.map(name => [name, draw(name)]))
