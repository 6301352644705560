import { removeHtmlComments } from '@/utils/html'

/** A tag whose quotes are in pairs; any other tag; a sign that begins none. */
const signs = /(<[/!?]?[a-z][^\s<>/]*(?:\s+[^\s"'<>/=]+(?:\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'<>]+))?)*\s*\/?>)|<([/!?]?[a-z][^<>]*)>|</gi

const aroundBreaks = /\n?(<\/?(?:br|hr|p|div|block|h\d|ul|ol|li|dl|dt|dd|table|thead|tbody|tfoot|tr|td|th|section|article|center|blockquote)\b[^<>]*>)\n?/gi

/** Markup as people write it, made such that a parser finds all words: it takes those behind a broken tag for a part of it. */
export const mended = (html: string) => removeHtmlComments(html).replace(signs, (_, whole?: string, broken?: string) =>
  whole ?? (broken ? `<${broken.replace(/["']/g, ' ')}>` : '&lt;'))

/** Line breaks and rows of blanks begin a new line, where no element does so already. */
export const withLines = (html: string) => html
  .trim()
  .replace(/\s{2,}|[\r\n]/g, '\n')
  .replace(aroundBreaks, '$1')
  .replace(/<[^<>]*>|\n/g, found => found === '\n' ? '<br>' : found)
