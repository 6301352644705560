import type { Size } from './kit/svg'
import { banners, decors, display } from './banners'
import { dark, light } from './kit/colour'
import { group, rect, sheet, slant, text } from './kit/svg'

interface Layout {
  size: Size
  /** Where the ornament and the goods of a banner are moved to. */
  decor: string
  goods: string
  /** The line of the title, and its room. */
  title: { y: number, width: number }
}

/** The places among the marketing pictures: across the page, half of that, and the carousel. */
const layouts = {
  strip: { size: [1404, 240], decor: 'translate(0 -200) scale(1.88)', goods: 'translate(650 -26) scale(.95)', title: { y: 112, width: 800 } },
  tile: { size: [686, 240], decor: 'translate(0 -30) scale(.92)', goods: 'translate(130 22) scale(.74)', title: { y: 108, width: 380 } },
  block: { size: [686, 500], decor: 'translate(-560 0) scale(1.67)', goods: 'translate(-300 108) scale(1.28)', title: { y: 104, width: 620 } },
} satisfies Record<string, Layout>

/** A banner's subject, drawn for a place of another shape. */
export function marketingPicture(shape: keyof typeof layouts, number: number) {
  const banner = banners[number - 1]
  if (!banner)
    return undefined
  const { title, note, colours: [from, to], goods, decor } = banner
  const layout: Layout = layouts[shape]
  const { y, width } = layout.title
  const size = Math.min(70, width / title.length)
  return sheet(
    layout.size,
    rect(0, 0, ...layout.size, slant(from, to)),
    group(layout.decor, decors[decor](light(to, 0.55))),
    group(layout.goods, display(goods, number)),
    text(37, y + 3, size, dark(from, 0.5), title, 'font-weight="900" opacity=".35" text-anchor="start"'),
    text(34, y, size, '#fff', title, 'font-weight="900" text-anchor="start"'),
    text(36, y + 60, Math.min(38, width / note.length), '#fff', note, 'opacity=".95" text-anchor="start"'),
  )
}
