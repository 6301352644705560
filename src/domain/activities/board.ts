/** Lengths are in rpx. */
export const TRACK_TOP = 372
export const TRACK_HEIGHT = 836
export const FOOTER_HEIGHT = 392

const columns = [0, 0, 0, 1, 1, 1, 0, 0, 0, 0, 1, 2, 3, 4, 4, 4, 3, 3, 3, 4, 5, 5, 5, 5, 4, 4, 3, 2, 2, 1]
const rows = [7, 6, 5, 5, 4, 3, 3, 2, 1, 0, 0, 0, 0, 0, 1, 2, 2, 3, 4, 4, 4, 5, 6, 7, 7, 6, 6, 6, 7, 7]

/** The top left corners of the cells along the closed path. */
export const pathList = columns.map((column, index) => ({ x: 112 * column, y: 100 * rows[index] }))

/** Cells count from 1; a piece at 0 waits below the first. */
export const nextCell = (cell: number) => cell % pathList.length + 1

export function piecePosition(cell: number) {
  const corner = pathList[cell - 1]
  return corner ? { x: corner.x, y: corner.y - 64 } : { x: 1, y: 792 }
}

/** What the footer leaves free of the board's room. */
const visibleHeight = (screenHeight: number) => screenHeight - TRACK_TOP - FOOTER_HEIGHT

/** Whether a screen shows the whole board; one of unknown height does. */
export const showsWholeBoard = (screenHeight: number) => !screenHeight || visibleHeight(screenHeight) >= TRACK_HEIGHT

/** How far a screen of this height scrolls the board to have the piece in the middle of what the footer leaves free. */
export function followOffset(cell: number, screenHeight: number): number {
  const visible = visibleHeight(screenHeight)
  if (showsWholeBoard(screenHeight))
    return 0
  return Math.min(Math.max(piecePosition(cell).y + 80 - visible / 2, 0), TRACK_HEIGHT - visible)
}

/** The wheel has each point twice, 30° apart. Its next angle lies four turns or more ahead, with one of the two at the top. */
export function wheelAngle(angle: number, point: number, random = Math.random()): number {
  const segment = point - 1 + (random < 0.5 ? 0 : 6)
  return angle + 1440 + (720 - 30 * segment - angle % 360) % 360
}
