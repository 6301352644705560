/**
 * Shows one notice card over a dimmed screen. `Notify` works out the card's place and its two
 * lines in plain numbers, and one of two drawers turns them into native views or page elements.
 * Each drawer returns the function that takes its drawing away; the module keeps it in `close`,
 * which is how `Notify.hide` reaches the card.
 */
interface Notice { title?: string, message?: string }
interface Line { text: string, top: number, height: number, size: number, color: string, weight: 'bold' | 'normal' }
interface Place { top: string, left: string, width: string, height: string }

/** The published types leave out what the view is made of. */
type NativeView = new (id: string, styles: Place & { backgroundColor?: string }) => PlusNativeObjView

const maskColor = 'rgba(0,0,0,0.4)'
const cardWidth = 347
const cardHeight = 71
const textLeft = 10

const place = (top: number, left: number, width: number, height: number): Place =>
  ({ top: `${top}px`, left: `${left}px`, width: `${width}px`, height: `${height}px` })

/** Views of the phone itself, which stand above every page and beside its own dialogs. */
function drawOnPhone(card: Place, lines: Line[]) {
  const View = plus.nativeObj.View as unknown as NativeView
  const mask = new View('notice-mask', { top: '0px', left: '0px', width: '100%', height: '100%', backgroundColor: maskColor })
  const paper = new View('notice-card', card)
  // What is drawn into a view is placed from the view's own corner, so the paper starts at 0, 0
  // wherever the card stands.
  paper.drawRect({ color: '#FFFFFF', radius: '8px' }, place(0, 0, cardWidth, cardHeight))
  for (const { text, top, height, size, color, weight } of lines)
    paper.drawText(text, place(top, textLeft, cardWidth - 2 * textLeft, height), { size: `${size}px`, color, weight, align: 'left' })
  // The mask is shown first so that the card lies above it.
  mask.show()
  paper.show()
  return () => [paper, mask].forEach(view => view.close())
}

function drawInBrowser(card: Place, lines: Line[]) {
  const mask = document.createElement('div')
  Object.assign(mask.style, { position: 'fixed', inset: '0', zIndex: '10000', background: maskColor })
  // The card is a child of the mask, so removing the mask removes both.
  const paper = mask.appendChild(document.createElement('div'))
  Object.assign(paper.style, { ...card, position: 'absolute', background: '#FFFFFF', borderRadius: '8px' })
  for (const { text, top, height, size, color, weight } of lines) {
    const line = paper.appendChild(document.createElement('div'))
    line.textContent = text
    // A line is as high as its box, which centres the text; what doesn't fit is cut off.
    Object.assign(line.style, { ...place(top, textLeft, cardWidth - 2 * textLeft, height), position: 'absolute', overflow: 'hidden', font: `${weight} ${size}px/${height}px sans-serif`, color })
  }
  document.body.append(mask)
  return () => mask.remove()
}

let close: (() => void) | undefined

/** Explains something in a card under the status bar while the rest of the screen is dimmed, until `Notify.hide`. */
export function Notify({ title = '', message = '' }: Notice) {
  // Otherwise the earlier card's `close` would be overwritten below, and nothing could remove that
  // card.
  Notify.hide()
  const { statusBarHeight = 0, windowWidth } = uni.getSystemInfoSync()
  // In a window 375 wide under a status bar of 20, the card stands at left (375 - 347) / 2 = 14
  // and top 30.
  const card = place(statusBarHeight + 10, (windowWidth - cardWidth) / 2, cardWidth, cardHeight)
  const lines: Line[] = [
    { text: title, top: 14, height: 23, size: 15, color: '#333333', weight: 'bold' },
    { text: message, top: 39, height: 18, size: 12, color: '#666666', weight: 'normal' },
  ]
  close = __PHONE__ ? drawOnPhone(card, lines) : drawInBrowser(card, lines)
}

Notify.hide = () => {
  close?.()
  close = undefined
}
