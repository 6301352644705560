/*
 * Draws two fixed help sheets as SVG, built from white cards of text. Names other than '1' and '2'
 * give undefined. All places are plain numbers, so longer text pushes nothing below it down.
 */
import { parts, rect, sheet, text } from './kit/svg'

const words = (x: number, y: number, line: string) => text(x, y, 26, '#575757', line, 'style="text-anchor:start"')

/**
 * Baselines start 150 below `top` and go on in steps of 60: a card at 400 has them at 550, 610 and
 * 670. The height does not grow with the lines.
 */
const section = (top: number, height: number, title: string, ...lines: string[]) => parts(
  rect(30, top, 690, height, '#fff', 24),
  text(375, top + 76, 34, '#ff3d58', title, 'font-weight="700"'),
  lines.map((line, at) => words(80, top + 150 + at * 60, line)),
)

/**
 * Tops within the card at 1220, which gets no lines of its own because these are unevenly spaced:
 * 124 from 1504 to 1628, else 58 to 71.
 */
const shippingLines = [[1375, '日本邮政 EMS'], [1446, 'DHL'], [1504, '经济专线'], [1628, '直邮专线'], [1699, '韩国邮政 EMS']] as const

/** The two sheets of an article that is drawn as pictures, with room where the client draws its links. */
export function guidePicture(name: string) {
  if (name === '1')
    return sheet([750, 520], rect(0, 0, 750, 520, '#ffe6ea'), text(375, 130, 60, '#282828', '国际转运指南', 'font-weight="700"'), section(200, 300, '从哪里开始', '商品到仓后，在订单页申请发货。'), words(80, 446, '商城网址：'))
  if (name !== '2')
    return undefined
  return sheet(
    [750, 2840],
    rect(0, 0, 750, 2840, '#ffe6ea'),
    section(10, 360, '第一步 入库', '仓库签收后称重、登记。', '入库的商品可免费保管 90 天。', '需要验货时，请加购拍照服务。'),
    section(400, 360, '第二步 合箱', '多件商品可以合成一个包裹。', '去掉多余的外箱，运费更低。', '易碎品建议加固。'),
    section(790, 400, '第三步 付运费', '打包完成后会收到消息。', '按实际重量支付国际运费。', '付款后 1 至 2 个工作日寄出。'),
    section(1220, 570, '可选线路'),
    shippingLines.map(([top, line]) => words(80, top + 26, line)),
    section(1820, 360, '清关与收货', '包裹可能被海关抽查征税。', '收货时请当面检查外箱。', '如有破损，请保留包装联系客服。'),
    section(2210, 590, '增值服务', '合箱、分箱', '加固、防水', '清理杂物', '包裹保价', '寄出前均可申请。'),
  )
}
