import type { Icon } from '../src/components/app-icon/icons'
import { readFileSync } from 'node:fs'
import { icons } from '../src/components/app-icon/icons'

const filled = '-filled'

export function drawIcon(name: Icon): string {
  const file = new URL(`../node_modules/lucide-static/icons/${name.replace(filled, '')}.svg`, import.meta.url)
  const shapes = readFileSync(file, 'utf8').match(/<svg[^>]*>(.*)<\/svg>/s)![1].replace(/\s+/g, ' ').trim()
  const fill = name.endsWith(filled) ? 'currentColor' : 'none'
  return `<svg viewBox="0 0 24 24" fill="${fill}" stroke="currentColor" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${shapes}</svg>`
}

/** Each icon's drawing as markup. As a picture or a mask each would be a document of its own, which takes milliseconds. */
export const drawIcons = () => Object.fromEntries(icons.map(name => [name, drawIcon(name)]))
