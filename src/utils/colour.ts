/** A colour like "#ff3d58", "#f35" or "rgb(255, 61, 88)", seen through; any other notation counts as black. */
export function withOpacity(colour: string, opacity: number): string {
  const [, channels] = /^rgb\((.+)\)$/.exec(colour) ?? []
  if (channels)
    return `rgba(${channels}, ${opacity})`
  const short = /^#([\da-f])([\da-f])([\da-f])$/i
  const [, ...parts] = colour.replace(short, '#$1$1$2$2$3$3').match(/^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i) ?? ['', '0', '0', '0']
  return `rgba(${parts.map(part => Number.parseInt(part, 16)).join(', ')}, ${opacity})`
}

/** A colour as people type it, "ff3d58", "#f35" or "rgba(255, 61, 88, 0.5)", without what lets things shine through; undefined for other texts. */
export function opaque(colour: unknown): string | undefined {
  const text = String(colour ?? '').trim()
  const [, ...parts] = /^rgb\D*(\d+)\D+(\d+)\D+(\d+)/.exec(text) ?? []
  if (parts.length)
    return `rgb(${parts.join(', ')})`
  const [, digits] = /^#?([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.exec(text) ?? []
  return digits && `#${digits.slice(0, digits.length < 6 ? 3 : 6)}`
}
