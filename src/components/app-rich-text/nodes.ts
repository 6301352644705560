import type { Attributes } from './attributes'
import { Parser } from 'htmlparser2'
import { harmlessAttributes } from './attributes'
import { mended, withLines } from './markup'

/** What the framework's `<rich-text>` draws. */
export type RichNode = { type: 'text', text: string } | RichElement
export interface RichElement { name: string, attrs: Attributes, children: RichNode[] }

const drawn = new Set((
  'a abbr address article aside b big blockquote br caption center cite code col colgroup dd del div dl dt em fieldset font footer '
  + 'h1 h2 h3 h4 h5 h6 header hr i img ins label legend li mark nav ol p pre q rt ruby s section small source span strong sub sup '
  + 'table tbody td tfoot th thead tr u ul video'
).split(' '))

/** Only what tells of taps becomes a link, whatever it was. */
const drawnAs: Record<string, string> = { a: 'span', block: 'div', text: 'span', strike: 's' }

/** They go, with all that is in them. */
const hidden = new Set(['script', 'style', 'iframe', 'object', 'audio', 'noscript', 'template'])

/** They go, and what is in them stays. */
const plain = new Set((
  'html head title body main form button select option textarea svg g figure figcaption picture details summary time kbd samp var tt wbr nobr'
).split(' '))

/** An element as it is drawn, if it is. */
function elementOf(tag: string, given: Record<string, string>): RichElement | undefined {
  const name = drawnAs[tag] ?? tag
  const attrs = harmlessAttributes(given)
  if (!drawn.has(name) || (name === 'img' && !attrs.src))
    return
  return { name: attrs.href || attrs['data-action'] ? 'a' : name, attrs, children: [] }
}

/** People write words in angle brackets too. */
const isWord = (tag: string, given: Record<string, string>) =>
  ![drawn, hidden, plain].some(names => names.has(tag)) && !tag.includes(':') && !Object.values(given).some(Boolean)

/** Deeper ones are drawn flat, since drawing calls itself for each level. */
const maxDepth = 60

/** What is harmless of HTML from outside, with all its words. */
export function richNodes(html: string, keepLines = false): RichNode[] {
  const source = keepLines ? withLines(mended(html)) : mended(html)
  const root: RichNode[] = []
  const open = [root]

  function addText(text: string) {
    // The framework decodes it once more.
    open[open.length - 1].push({ type: 'text', text: text.replace(/&/g, '&amp;') })
  }

  const parser: Parser = new Parser({
    ontext: addText,
    onopentag(tag, given) {
      const inside = open[open.length - 1]
      const element = open.length < maxDepth ? elementOf(tag, given) : undefined
      if (element)
        inside.push(element)
      else if (isWord(tag, given))
        addText(source.slice(parser.startIndex, parser.endIndex + 1))
      open.push(hidden.has(tag) ? [] : element?.children ?? inside)
    },
    onclosetag(tag, isImplied) {
      const inside = open.pop()!
      // Nobody closed it, so that all the rest seemed to be in it.
      if (hidden.has(tag) && isImplied)
        open[open.length - 1].push(...inside)
    },
  })
  parser.end(source)
  return root
}
