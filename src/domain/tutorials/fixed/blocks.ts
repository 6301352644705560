/**
 * What the fixed fee tutorials are written in. In any text `{words}` are red, `*words*` bold, and `【words】(target)` is a link.
 * A target is a `Link`, or a path of the forwarding web site.
 */
export type Link = 'storage' | 'services' | 'logistics' | 'lines' | 'photoRules' | 'service' | 'crossFees'

export type Block
  = | string
    | { list: string[], circled?: boolean }
    /** The first cell of each row names it. */
    | { table: string[][], hasHead?: boolean }
    /** On the image host. */
    | { picture: string, label: string }
    | { box: string, lines: string[] }
    /** The whole line leads on. */
    | { line: string, link: Link, hasIcon?: boolean }

export interface Section {
  title?: string
  /** The title as a picture on the image host, with its width in rpx. */
  art?: [path: string, width: number]
  /** Wears the badge "限时免费". */
  isFree?: boolean
  blocks: Block[]
}

export interface Topic { title: string, sections: Section[] }

/** Three tabs, and a fourth with a sub-tab for each service. */
export interface Edition { firstTabWidth: string, overview: Section[], details: Section[], storage: Section[], services: Topic[] }

export const costPicture = (name: string) => `mp/static/images/cost/${name}`
export const servicePicture = (name: string) => `mp/static/new_images/${name}`

export const headed = (title: string, picture: string, width: number, ...blocks: Block[]): Section =>
  ({ title, art: [costPicture(picture), width], blocks })

export const tips = (...list: string[]): Block[] => ['*温馨提示：*', { list, circled: true }]

export interface Span { text: string, look?: 'red' | 'bold' | 'link', target?: string }

function spanOf(text: string): Span {
  const [, words, target] = /^(【[^】]+】)\((.+)\)$/.exec(text) ?? []
  if (words)
    return { text: words, look: 'link', target }
  if (/^[{*]/.test(text))
    return { text: text.slice(1, -1), look: text[0] === '{' ? 'red' : 'bold' }
  return { text }
}

export const spansOf = (text: string) => text.split(/(\{[^}]+\}|\*[^*]+\*|【[^】]+】\([\w/.]+\))/).filter(Boolean).map(spanOf)
