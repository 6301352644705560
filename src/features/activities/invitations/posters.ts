/*
 * Paints two campaign posters onto a canvas, each carrying a QR code for the given link and the
 * user's nickname. Both start with the same festive background and then lay panels, texts and the
 * code over it. Since every call paints over what is already there, the order of the calls is the
 * order of the layers. Positions are fixed numbers on a sheet 750 wide, with 375 as its middle.
 */
import type { Canvas } from '@/platform/canvas'
import { truncateName } from '@/domain/activities/names'
import { $t } from '@/locale'
import { drawQrCode } from '@/modules/sharing/qrCode'
import { handleBorderRect, write } from '@/platform/canvas'

/**
 * The paint functions don't read `width` and `height`; they repeat the height as a number, so a
 * new size has to be changed in both places.
 */
export interface Poster { width: number, height: number, paint: (canvas: Canvas, link: string, nickname: string) => void }

/** Rays that come from the title, and confetti at the edges. */
function paintFestive(canvas: Canvas, height: number, [top, bottom]: string[]) {
  const sky = canvas.createLinearGradient(0, 0, 0, height)
  sky.addColorStop(0, top)
  sky.addColorStop(1, bottom)
  // The cast only satisfies the setter's type; the gradient object itself is passed on.
  canvas.setFillStyle(sky as unknown as string)
  canvas.fillRect(0, 0, 750, height)
  canvas.setFillStyle('rgba(255, 255, 255, 0.09)')
  for (let ray = 0; ray < 18; ray++) {
    canvas.beginPath()
    canvas.moveTo(375, 260)
    // Each ray fills 10 of its 20 degrees, so 18 of them go round once with equal gaps. The radius
    // reaches past the farthest corner: 1138 against about 784 on the 948 poster.
    canvas.arc(375, 260, 1.2 * height, ray * Math.PI / 9, (ray + 0.5) * Math.PI / 9)
    canvas.closePath()
    canvas.fill()
  }
  for (let bit = 0; bit < 40; bit++) {
    canvas.setFillStyle(['#ffe08a', '#7ff0d8', '#ffc2e2'][bit % 3])
    // Worked out from the index rather than at random, so the confetti falls the same way each
    // time. Bit 1 gets inset 41 and lies on the left; bit 2 gets 17 and starts at 721 on the
    // right.
    const inset = 4 + bit * 37 % 61
    handleBorderRect(canvas, bit % 2 ? inset : 738 - inset, bit * 173 % height, 12, 12 + bit % 4 * 5, 5)
  }
}

/** Letters over their own shadow. */
function writeTitle(canvas: Canvas, text: string, y: number, size: number) {
  write(canvas, text, 375, y + 7, { size, color: 'rgba(90, 0, 20, 0.35)', align: 'center', weight: 'bold' })
  write(canvas, text, 375, y, { size, color: '#fff3c9', align: 'center', weight: 'bold' })
}

export const invitePoster: Poster = {
  width: 750,
  height: 948,
  paint(canvas, link, nickname) {
    paintFestive(canvas, 948, ['#7a2cf0', '#f3209f'])
    canvas.setFillStyle('#fff')
    handleBorderRect(canvas, 70, 100, 610, 748, 43)
    write(canvas, `【${truncateName(nickname, 10)}】`, 375, 185, { size: 43, color: '#FF41A8', align: 'center', weight: 'bold' })
    write(canvas, '邀请你一起逛 Brisoma', 375, 252, { size: 36, color: '#23163C', align: 'center' })
    canvas.setFillStyle('#ffbfe2')
    handleBorderRect(canvas, 245, 299, 260, 260, 26)
    canvas.setFillStyle('#fff')
    // Leaves 8 of the pink square showing as a frame, and 18 of white around the code.
    handleBorderRect(canvas, 253, 307, 244, 244, 18)
    drawQrCode(canvas, link, 271, 325, 208)
    write(canvas, '扫码注册 领新人好礼', 375, 680, { size: 52, color: '#F3209F', align: 'center', weight: 'bold' })
    write(canvas, '日本好物，一站代购', 375, 756, { size: 30, color: '#707070', align: 'center' })
  },
}

export const sharePoster: Poster = {
  width: 750,
  height: 1360,
  paint(canvas, link, nickname) {
    paintFestive(canvas, 1360, ['#ff3d58', '#ff9a4d'])
    writeTitle(canvas, $t('invitationActivity.shareTheTitle'), 290, 136)
    write(canvas, $t('invitationActivity.shareContent'), 375, 396, { size: 36, color: '#fff', align: 'center' })
    canvas.setFillStyle('#fff6e3')
    handleBorderRect(canvas, 86, 490, 578, 430, 40)
    write(canvas, '新人最高领', 375, 600, { size: 48, color: '#8a2a00', align: 'center' })
    write(canvas, '400日元', 375, 750, { size: 118, color: '#FF3D58', align: 'center', weight: 'bold' })
    canvas.setFillStyle('#FF3D58')
    handleBorderRect(canvas, 235, 806, 280, 68, 34)
    write(canvas, '无门槛优惠券', 375, 852, { size: 34, color: '#fff', align: 'center' })
    canvas.setFillStyle('#fff')
    handleBorderRect(canvas, 56, 1024, 638, 238, 28)
    drawQrCode(canvas, link, 489, 1064, 158)
    write(canvas, nickname, 92, 1105, { size: 28, color: '#FF3D58' })
    write(canvas, $t('invitationActivity.codeIntoExperience'), 92, 1190, { size: 40, color: '#282828', weight: 'bold' })
  },
}
