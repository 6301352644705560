export type Canvas = UniApp.CanvasContext

interface Letters { size: number, color: string, align?: 'left' | 'center', weight?: 'normal' | 'bold' }

/** How the next texts look. */
export function setLetters(canvas: Canvas, { size, color, align = 'left', weight = 'normal' }: Letters) {
  canvas.font = `${weight} ${size}px sans-serif`
  canvas.setFillStyle(color)
  canvas.setTextAlign(align)
}

export function write(canvas: Canvas, text: string, x: number, y: number, letters: Letters) {
  setLetters(canvas, letters)
  canvas.fillText(text, x, y)
}

/** Fills a rectangle with round corners, which is the path to clip to from then on. */
export function handleBorderRect(canvas: Canvas, x: number, y: number, width: number, height: number, radius: number) {
  const [right, bottom] = [x + width, y + height]
  canvas.beginPath()
  canvas.moveTo(x + radius, y)
  canvas.arcTo(right, y, right, bottom, radius)
  canvas.arcTo(right, bottom, x, bottom, radius)
  canvas.arcTo(x, bottom, x, y, radius)
  canvas.arcTo(x, y, right, y, radius)
  canvas.closePath()
  canvas.fill()
}

/** Writes a text in lines of at most `maxWidth`; what is too long for `maxLines` ends in "...". */
export function canvasWraptitleText(canvas: Canvas, text: string, x: number, y: number, maxWidth: number, lineHeight: number, maxLines: number) {
  let line = ''
  let top = y
  for (const character of text) {
    const isFull = line !== '' && canvas.measureText(line + character).width > maxWidth
    if (isFull && top === y + (maxLines - 1) * lineHeight)
      return canvas.fillText(`${(line + character).slice(0, -9)}...`, x, top)
    if (isFull) {
      canvas.fillText(line, x, top)
      top += lineHeight
      line = ''
    }
    line += character
  }
  canvas.fillText(line, x, top)
}

/** Draws what was asked for, and gives it as a PNG file. */
export const exportCanvas = (canvas: Canvas, canvasId: string, width: number, height: number) => new Promise<string>((done, fail) => {
  canvas.draw(false, () => uni.canvasToTempFilePath({
    canvasId,
    width,
    height,
    destWidth: width,
    destHeight: height,
    fileType: 'png',
    success: ({ tempFilePath }) => done(tempFilePath),
    fail,
  }))
})
