export function removeHtmlComments(text: string): string {
  // Behind it none is closed; looking for their ends would take long in a text full of them.
  const end = text.lastIndexOf('-->') + 3
  return text.slice(0, end).replace(/<!--[\s\S]*?-->/g, '') + text.slice(end)
}

/** HTML in one size of letters: without styles of its own, and with paragraphs in place of headings. */
export function formatFontSize(html: string, size = '16rpx'): string {
  if (!html)
    return ''
  const plain = html
    .replace(/<[a-z][^>]*>/gi, tag => tag.replace(/\sstyle\s*=\s*(?:"[^"]*"|'[^']*'|[^\s>]+)/gi, ''))
    .replace(/(<\/?)h[1-6]\b/gi, '$1p')
  return `<div style="font-size: ${size} !important">${plain}</div>`
}
