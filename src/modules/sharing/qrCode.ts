import type { Canvas } from '@/platform/canvas'
import { encode, renderSVG } from 'uqr'

/** Draws a text as a QR code of about `size`. Its cells are whole pixels, all alike, or long links couldn't be read from a small picture. */
export function drawQrCode(canvas: Canvas, text: string, left: number, top: number, size: number) {
  const { data: rows } = encode(text, { ecc: 'L', border: 0 })
  const cell = Math.max(1, Math.floor(size / rows.length))
  const margin = Math.round((size - cell * rows.length) / 2)
  canvas.setFillStyle('#000')
  // One path, since each call crosses to the view on phones and is drawn there by itself.
  canvas.beginPath()
  rows.forEach((row, y) => row.forEach((isDark, x) => isDark && canvas.rect(left + margin + x * cell, top + margin + y * cell, cell, cell)))
  canvas.fill()
}

/** The code as the address of a picture, for a page to show. */
export const qrCodePicture = (text: string) => `data:image/svg+xml,${encodeURIComponent(renderSVG(text))}`
