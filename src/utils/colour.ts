/** A colour like "#ff3d58" or "#f35", seen through; any other notation counts as black. */
export function withOpacity(colour: string, opacity: number): string {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i
  const [, ...parts] = colour.replace(short, '#$1$1$2$2$3$3').match(/^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i) ?? ['', '0', '0', '0']
  return `rgba(${parts.map(part => Number.parseInt(part, 16)).join(', ')}, ${opacity})`
}
