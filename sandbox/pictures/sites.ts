import { createSites } from '../world/sites'
import { dark, light } from './kit/colour'
import { area, disc, group, line, parts, rect, sheet, slant, text } from './kit/svg'

const white = '#fff'

/** An invented mark for each site: a colour of its own, and a white symbol about 0 0 with details in that colour. */
const marks: Record<string, [colour: string, symbol: (colour: string) => string]> = {
  'mercari': ['#2fa8a0', colour => parts(
    area('M-58-16L-10-60Q-4-66 6-66H46Q60-66 60-52V-12Q60-2 54 4L6 52Q-6 62-18 52L-58 14Q-72 0-58-16z', white),
    disc(34, -40, 10, colour),
    line('M-30 4L4 36M-10-16L22 14', colour, 9),
  )],
  'yahoo-auctions': ['#7a5bd0', colour => parts(
    group(
      'rotate(-42)',
      rect(-34, -58, 68, 46, white, 10),
      rect(-42, -66, 10, 62, white, 5),
      rect(32, -66, 10, 62, white, 5),
      rect(-8, -12, 16, 76, white, 8),
      line('M-18-36h36', colour, 8),
    ),
    rect(-6, 48, 64, 15, white, 7),
  )],
  'rakuma': ['#f0708f', colour => parts(
    area('M0 56C-86 4-62-56-24-54Q-8-54 0-36Q8-54 24-54C62-56 86 4 0 56', white),
    line('M-28-10Q-26-26-12-28', colour, 8),
  )],
  'paypay': ['#f2a03d', colour => parts(
    area('M-60-18H60L46 50Q44 58 34 58H-34Q-44 58-46 50z', white),
    line('M-34-22L-10-58M34-22L10-58', white, 11),
    line('M-22 4V36M0 4V36M22 4V36', colour, 8),
  )],
  'rakuten': ['#4f7fe0', colour => parts(
    area('M-50-26H50L58 46Q58 58 46 58H-46Q-58 58-58 46z', white),
    line('M-24-10V-34a24 24 0 0 1 48 0V-10', white, 10),
    line('M-24-8V-24M24-8V-24', colour, 8),
    line('M-18 20Q0 38 18 20', colour, 8),
  )],
  'suruga': ['#39506f', colour => parts(
    area('M-40-36H40Q66-36 68 14Q70 48 50 48Q38 48 26 24H-26Q-38 48-50 48Q-70 48-68 14Q-66-36-40-36z', white),
    line('M-46-8H-22M-34-20V4', colour, 9),
    disc(28, -16, 7, colour),
    disc(44, 0, 7, colour),
  )],
  'animate': ['#3f9fe0', colour => parts(
    area('M-46-56H46Q64-56 64-38V20Q64 38 46 38H6L-24 62V38H-46Q-64 38-64 20V-38Q-64-56-46-56z', white),
    area('M0-44L10-20 36-18 16-2 22 24 0 10-22 24-16-2-36-18-10-20z', colour),
  )],
  'selfstore': ['#ff5c73', colour => parts(
    rect(-48, -8, 96, 64, white, 6),
    area('M-52-54H52L66-14a16 16 0 0 1-33 4a17 17 0 0 1-33 0a17 17 0 0 1-33 0a16 16 0 0 1-33-4z', white, `stroke="${colour}" stroke-width="5"`),
    rect(-32, 16, 28, 40, colour, 4),
    rect(10, 16, 24, 20, colour, 4),
  )],
  'zozotown': ['#4a4d5c', colour => parts(
    line('M0-20V-30Q16-34 14-48Q10-60-2-58Q-12-56-12-46', white, 9),
    area('M0-24L66 24Q72 38 56 40H-56Q-72 38-66 24z', white),
    area('M0-4L40 24H-40z', colour),
    line('M-34 56H34', white, 9),
  )],
  'bunjang': ['#35a46c', colour => parts(
    line('M-48-20H40M20-46L46-20 20 6', white, 15),
    line('M48 26H-40M-20 0L-46 26-20 52', colour, 25),
    line('M48 26H-40M-20 0L-46 26-20 52', white, 15),
  )],
  'magi': ['#c0549f', colour => parts(
    rect(-54, -44, 62, 88, white, 9, 'transform="rotate(-14)" opacity=".6"'),
    rect(-18, -50, 68, 96, white, 9, 'transform="rotate(9)"'),
    area('M16-26Q20-4 42 0Q20 4 16 26Q12 4-10 0Q12-4 16-26', colour),
  )],
  'amazon': ['#b9824a', colour => parts(
    area('M0-62L58-34V32L0 62-58 32V-34z', white),
    line('M-56-32L0-4 56-32M0-4V58', colour, 7),
    line('M-28-48L30-20V2', colour, 7),
  )],
  'hardoff': ['#2f62b8', colour => parts(
    rect(-46, -62, 92, 124, white, 12),
    disc(0, 20, 28, colour),
    disc(0, 20, 10, white),
    disc(0, -34, 12, colour),
  )],
  'lashinbang': ['#e2703a', colour => parts(
    disc(0, 0, 62, white),
    area('M32-32L11 11-32 32-11-11z', colour),
    disc(0, 0, 6, white),
  )],
  'purchaseagent': ['#18a0b8', colour => parts(
    rect(-46, -50, 92, 112, white, 12),
    rect(-22, -64, 44, 26, white, 8, `stroke="${colour}" stroke-width="6"`),
    line('M-26-8l8 8 14-16M-26 28l8 8 14-16M12-4h18M12 32h18', colour, 8),
  )],
}

/** A white symbol about 0 0 on its colour, 200 wide. */
export const emblem = (colour: string, symbol: string) => parts(
  rect(0, 0, 200, 200, slant(light(colour, 0.25), dark(colour, 0.12)), 46),
  disc(30, 20, 120, white, 'opacity=".08"'),
  `<g opacity=".16">${group('translate(103 107) scale(.96)', symbol.replaceAll(white, '#000').replaceAll(colour, '#000'))}</g>`,
  group('translate(100 100) scale(.96)', symbol),
)

function siteEmblem(key: string) {
  const [colour, symbol] = marks[key]
  return emblem(colour, symbol(colour))
}

export const sitePicture = (key: string) => Object.hasOwn(marks, key) ? sheet([200, 200], siteEmblem(key)) : undefined

/** Sign and name, for a tile. */
export function siteLogo(key: string) {
  const site = createSites().find(({ value }) => value.toLowerCase() === key)
  return site && sheet([380, 160], group('translate(142) scale(.48)', siteEmblem(key)), text(190, 150, 46, '#333', site.Text!, 'font-weight="700"'))
}
