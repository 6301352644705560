/*
 * Turns a description into plain text by joining the words of its nodes depth first, with a
 * separator after each block or cell.
 */
import type { RichNode } from '@/components/app-rich-text/nodes'
import { richNodes } from '@/components/app-rich-text/nodes'

const endsLine = /^(?:br|p|div|li|tr|h[1-6])$/

function wordsOf(node: RichNode): string {
  if ('text' in node)
    return node.text.replaceAll('&amp;', '&')
  // A row with the cells 色 and 赤 ends in a space and a newline, which the final trim removes.
  const after = endsLine.test(node.name) ? '\n' : /^t[dh]$/.test(node.name) ? ' ' : ''
  return node.children.map(wordsOf).join('') + after
}

/** A description as it reads on the screen, for the clipboard. */
export const plainText = (html: string) => richNodes(html.replaceAll('\\n', ' '), true).map(wordsOf).join('').trim()
