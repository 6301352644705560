const looks = new Set((
  'color background background-color opacity font font-family font-size font-style font-weight line-height letter-spacing '
  + 'text-align text-decoration text-indent text-shadow vertical-align white-space word-break word-wrap overflow-wrap '
  + 'display float clear flex flex-direction flex-wrap align-items justify-content gap box-sizing '
  + 'width min-width max-width height min-height max-height margin padding border border-radius border-collapse border-spacing box-shadow '
  + 'list-style list-style-type table-layout'
).split(' '))
const side = /^(?:margin|padding|border)-(?:top|right|bottom|left)(?:-(?:color|style|width))?$/

/** Any other function may fetch: `url`, `image-set`, and whatever browsers learn next. */
const harmlessCall = /^(?:rgba?|hsla?|calc|var|(?:-webkit-|repeating-)?(?:linear|radial)-gradient)\($/i
const isHarmlessValue = (value: string) => !value.includes('\\') && (value.match(/[^\s,(]+\(/g) ?? []).every(call => harmlessCall.test(call))

/** What an inline style says of the look of its element, and no more: it covers nothing and fetches nothing. */
const harmlessStyle = (style: string) => Object.fromEntries(style.split(';')
  .map((declaration) => {
    const [property, ...value] = declaration.split(':')
    return [property.trim().toLowerCase(), value.join(':').trim()]
  })
  .filter(([property, value]) => value && (looks.has(property) || side.test(property)) && isHarmlessValue(value)))

/** A web address or a page of the client: there is nothing else to open. */
function harmlessAddress(address = ''): string {
  const trimmed = address.trim().replace(/^\/\//, 'https://')
  return /^(?:https?:\/\/[^/\s]|\/(?:pages|subPackages|public)\/)/i.test(trimmed) ? trimmed : ''
}

const harmlessSource = (address = '') => /^data:image\/(?:png|jpeg|gif|webp);base64,/.test(address) ? address : harmlessAddress(address)

/** The framework's classes hold on every page, and make toasts and dialogs of what has them. */
const harmlessClasses = (names: string) => names.split(/\s+/).filter(name => !/^uni[-_]/i.test(name)).join(' ')

const kept = ['alt', 'width', 'height', 'colspan', 'rowspan', 'start', 'type', 'data-action']

export interface Attributes {
  'style': Record<string, string>
  'class'?: string
  'href'?: string
  'src'?: string
  'poster'?: string
  'data-action'?: string
}

/** The attributes that an element may keep, as the framework's `<rich-text>` takes them. */
export function harmlessAttributes(given: Record<string, string>): Attributes {
  const { color, bgcolor, align, style = '', href, src, poster } = given
  // Old pages dress their elements by attributes.
  const dress = [color && `color:${color}`, bgcolor && `background:${bgcolor}`, align && `text-align:${align}`]
  return {
    ...(given.class && { class: harmlessClasses(given.class) }),
    ...Object.fromEntries(kept.filter(attribute => given[attribute]).map(attribute => [attribute, given[attribute]])),
    style: harmlessStyle([...dress, style].join(';')),
    ...(href && { href: harmlessAddress(href) }),
    ...(src && { src: harmlessSource(src) }),
    ...(poster && { poster: harmlessSource(poster) }),
  }
}
