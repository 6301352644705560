/*
 * Builds the drawn parts of tutorials, such as headings, posters and tables, as SVG sheets. The
 * slogan and the parcel are lists of shapes rather than sheets, set at a height that the caller
 * gives, so that several pictures can share them. The width of a pill is reckoned from its title,
 * not measured: 28 for each character and 24 at either end.
 */
import { across, area, disc, down, rect, sheet, text } from './kit/svg'

const red = '#ff3d58'
const bold = 'font-weight="700"'
const left = 'text-anchor="start"'

/** The shapes that tutorials are drawn with, 750 wide unless they say otherwise. */
export const pill = (title: string, width = title.length * 28 + 48) => sheet(
  [width, 56],
  rect(0, 0, Math.min(width, title.length * 28 + 48), 56, across(red, '#ff8a6b'), 28),
  text(24, 38, 28, '#fff', title, `${left} ${bold}`),
)

/** Takes the shape of whatever it is stretched over. */
export const fill = (from: string, to = from) => sheet([100, 100], rect(0, 0, 100, 100, down(from, to))).replace('<svg', '<svg preserveAspectRatio="none"')

export const marker = () => sheet([48, 22], area('M0 22L20 2Q24-1 28 2L48 22z', '#f8f8f8'))

/**
 * y is the baseline of the title; that of the note lies 56 below.
 */
const slogan = (y: number, title: string, note: string) =>
  [text(40, y, 56, '#282828', title, `${left} ${bold}`), text(42, y + 56, 26, '#6b4a4f', note, left)]

/**
 * y is the middle of the disc behind the box. The lid and the two sides come next, and the red
 * tape must stay last to lie over them.
 */
const parcel = (y: number) => [
  disc(630, y, 84, '#fff', 'opacity=".6"'),
  area(`M630 ${y - 54}l52 26-52 26-52-26z`, '#ffcf99'),
  area(`M578 ${y - 28}l52 26v58l-52-26z`, '#f5a85c'),
  area(`M682 ${y - 28}l-52 26v58l52-26z`, '#e58f3c'),
  area(`M598 ${y - 38}l14-7 52 26v24l-14 7v-24z`, red),
]

export const tipsPicture = (title: string, note: string) => sheet([750, 230], slogan(96, title, note), parcel(106))

export const hero = (title: string, note: string) =>
  sheet([750, 340], rect(0, 0, 750, 340, down('#ffd0d6', '#f8f8f8')), slogan(170, title, note), parcel(180))

/** Of a film; the sign that plays it lies over the middle. */
export const poster = (title: string, note: string) => sheet(
  [750, 422],
  rect(0, 0, 750, 422, down(red, '#ff8a6b')),
  text(375, 92, 52, '#fff', title, bold),
  text(375, 138, 26, '#fff', note),
  parcel(310),
)

export const caption = (title: string) => sheet([750, 90], text(375, 62, 34, '#282828', `— ${title} —`, bold))

export const signpost = (title: string, note: string) => sheet(
  [750, 160],
  rect(24, 12, 702, 136, across(red, '#ff8a6b'), 24),
  text(56, 72, 32, '#fff', title, `${left} ${bold}`),
  text(56, 114, 24, '#fff', note, left),
  disc(666, 80, 28, '#fff'),
  area('M658 66l20 14-20 14z', red),
)

/**
 * Sets the height of the whole picture too: four rows make 320.
 */
const ROW_HEIGHT = 80

/** A table; a row of one cell is a heading. */
export function chart(rows: string[][], { margin = 0, hasHead = false } = {}) {
  // The margin comes off both sides, and the cells of a row share the rest equally: without a
  // margin, the words of three cells are centred at 125, 375 and 625.
  const width = 750 - 2 * margin
  return sheet([750, rows.length * ROW_HEIGHT], rows.flatMap((cells, row) => {
    // A single cell makes a heading wherever its row stands; a first row of several cells is one
    // only with hasHead.
    const isHead = cells.length === 1 || (hasHead && row === 0)
    return [
      rect(margin, row * ROW_HEIGHT, width, ROW_HEIGHT, isHead ? '#ffe6ea' : row % 2 ? '#fff' : '#fffafa'),
      ...cells.map((words, at) =>
        text(margin + width * (at + 0.5) / cells.length, row * ROW_HEIGHT + 50, 26, isHead ? red : '#444', words, isHead ? bold : '')),
    ]
  }))
}
