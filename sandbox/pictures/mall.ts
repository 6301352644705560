/*
 * Draws the store's banners and the codes of chat groups as finished SVG text. A banner takes its
 * words, colours, goods and ornament from the shared `banners` table, while a code is computed
 * from the group's name.
 */
import { encode } from 'uqr'
import { banners, decors, display } from './banners'
import { light } from './kit/colour'
import { group, rect, sheet, slant, text } from './kit/svg'

/** A banner of the self-operated store, with room for the header that lies over its top. */
export function mallBannerPicture(number: number) {
  // Numbers count from 1, so 0 and numbers past the end find nothing.
  const banner = banners[number - 1]
  if (!banner)
    return undefined
  const { title, note, colours: [from, to], goods, decor } = banner
  return sheet(
    [750, 430],
    rect(0, 0, 750, 430, slant(from, to)),
    group(
      'translate(0 130)',
      decors[decor](light(to, 0.55)),
      group('translate(-20 -20)', display(goods, number)),
      text(48, 110, Math.min(56, 330 / title.length), '#fff', title, 'font-weight="900" text-anchor="start"'),
      text(48, 162, 26, '#fff', note, 'text-anchor="start"'),
    ),
  )
}

/** The code of a chat group. */
export function codePicture(name: string) {
  const { data: rows, size } = encode(`https://chat.example/groups/${name}`, { border: 2 })
  // Each dark cell becomes a square of side 1 in one shared path, and the sheet measures `size`
  // units, so cells and units match.
  const cells = rows.flatMap((row, y) => row.map((isDark, x) => isDark ? `M${x} ${y}h1v1h-1z` : ''))
  return sheet([size, size], rect(0, 0, size, size, '#fff'), `<path d="${cells.join('')}" shape-rendering="crispEdges"/>`)
}
