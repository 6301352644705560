import type { Canvas } from '@/platform/canvas'
import { canvasWraptitleText, exportCanvas, handleBorderRect, setLetters, write } from '@/platform/canvas'
import { textByteLength } from '@/utils/text'
import { drawQrCode } from './qrCode'

const theme = '#FF3D58'

/** The `picture` as it can be drawn: from this device, or from where the page comes. Its code leads to `link`. */
interface Poster { picture: string, link: string, title: string }

/** Draws on a canvas of the page, and gives the file. */
async function draw(canvasId: string, width: number, height: number, paint: (canvas: Canvas) => Promise<void>): Promise<string> {
  const canvas = uni.createCanvasContext(canvasId)
  await paint(canvas)
  return exportCanvas(canvas, canvasId, width, height)
}

/** The picture as large as the square at the top allows, in its middle. */
async function drawProduct(canvas: Canvas, picture: string) {
  const { path, width, height } = await uni.getImageInfo({ src: picture })
  const scale = 750 / Math.max(width, height)
  const [shownWidth, shownHeight] = [width * scale, height * scale]
  canvas.drawImage(path, (750 - shownWidth) / 2, (750 - shownHeight) / 2, shownWidth, shownHeight)
}

/** How wide a price is; some phones measure wrongly. */
function priceWidth(canvas: Canvas, price: string): number {
  const estimate = 25.2 * price.length
  const { width } = canvas.measureText(price)
  return width < 25.2 || Math.abs(width - estimate) > 0.3 * estimate ? estimate : width
}

/** The poster by which a product is shared, drawn on "firstCanvas", 750 × 1042. */
export const PosterCanvas = ({ picture, link, title, price, yuan }: Poster & { price: string, yuan: string }) => draw('firstCanvas', 750, 1042, async (canvas) => {
  canvas.setFillStyle('#fff')
  handleBorderRect(canvas, 0, 0, 750, 1042, 24)
  canvas.clip()
  if (picture)
    await drawProduct(canvas, picture)
  drawQrCode(canvas, link, 512, 772, 216)

  const [, lines] = textByteLength(title, 26)
  const shown = lines.length > 2 ? [lines[0], `${lines[1]}...`] : lines
  setLetters(canvas, { size: 36, color: '#333' })
  shown.forEach((line, index) => canvas.fillText(line, 38, 826 + 54 * index, 440))

  const priceLine = 826 + 54 * shown.length + 12
  write(canvas, price, 38, priceLine, { size: 42, color: theme })
  write(canvas, '日元', 38 + priceWidth(canvas, price) + 6, priceLine, { size: 38, color: theme })
  write(canvas, `约${yuan}人民币`, 38, priceLine + 46, { size: 28, color: '#999' })
  write(canvas, '长按或扫描查看', 620, 1016, { size: 24, color: '#999', align: 'center' })
})

interface ActivityPoster extends Poster { background: string, price: string, badge: string, note: string, noteOffset: number }

/** The poster of an activity, drawn on "activityCanvas", 594 × 850. */
export const activityCanvas = ({ background, picture, link, title, price, badge, note, noteOffset }: ActivityPoster) => draw('activityCanvas', 594, 850, async (canvas) => {
  canvas.setFillStyle('#fff')
  canvas.fillRect(0, 0, 594, 850)
  const { path } = await uni.getImageInfo({ src: background })
  canvas.drawImage(path, 0, 0, 594, 850)
  setLetters(canvas, { size: 28, color: '#333333' })
  canvasWraptitleText(canvas, title, 220, 220, 460, 60, 1)
  drawQrCode(canvas, link, 136, 388, 320)
  write(canvas, '￥', 314, 290, { size: 28, color: theme })
  write(canvas, price, 340, 290, { size: 48, color: theme })
  write(canvas, badge, 236, 286, { size: 20, color: '#fff' })
  write(canvas, note, 2 * (167 - noteOffset), 332, { size: 24, color: '#666666', align: 'center' })
  handleBorderRect(canvas, 54, 188, 150, 150, 12)
  canvas.clip()
  canvas.drawImage(picture, 54, 188, 150, 150)
})
