import { TRANSFER_SITE } from '@/config/hosts'

/** A link that is printed in a picture, drawn again over its place. Sides are in rpx from the picture's edges; 0 is not set. */
export interface Overlay { top: number, bottom: number, left: number, right: number, letterval: number, name: string, url: string }

const overlay = (top: number, left: number, right: number, letterval: number, name: string, url = name): Overlay =>
  ({ top, bottom: 0, left, right, letterval, name, url })

const market = (url: string, siteTop: number) => [overlay(658, 143, 297, 1.8, `(${url})`, url), overlay(siteTop, 80, 304, 2, TRANSFER_SITE)]

const lines: [top: number, path: string][] = [
  [1375, '/chs/japan-post-ems-line.html'],
  [1446, '/chs/dhl/693766864175173.html'],
  [1504, '/chs/cainiao.html'],
  [1628, '/chs/htyf/zfjkrx/762842210754629.html'],
  [1699, '/chs/htyf/hgyzemsxl/766032324599877.html'],
]
const allLines = [...lines.map(([, path]) => path), '/chs/japan-post-air-line.html', '/chs/japan-post-sea-line.html']

/** By "article_picture", which differs between the test service and the others. The places go with the service's present pictures. */
const pictures: [test: string, production: string, overlays: Overlay[]][] = [
  ['48_1', '16_1', market('https://mercari.example', 6689)],
  ['22_1', '11_1', market('https://rakuma.example', 5200)],
  ['217_1', '65_1', market('https://paypay.example', 5200)],
  ['218_1', '9_1', [overlay(1200, 80, 0, 0.8, TRANSFER_SITE)]],
  ['107_1', '18_1', [overlay(420, 244, 0, 0.2, 'mall.brisoma.example', 'https://mall.brisoma.example')]],
  ['107_2', '18_2', [
    ...lines.map(([top, path]) => overlay(top, 516, 96, 2, '点击查看', TRANSFER_SITE + path)),
    overlay(2710, 244, 0, 2, '增值服务详情,点击查看', `${TRANSFER_SITE}/chs/value-added-services.html`),
  ]],
  ['21_1', '5_1', allLines.map((path, index) => overlay(900 + index * 160, 60, 60, 0.1, TRANSFER_SITE + path))],
  ['73_2', '92_2', [overlay(1200, 80, 0, 0.1, 'https://animate.example/terms')]],
  ['26_1', '1355_1', [overlay(2966, 405, 129, 0, 'Quorvel物流服务条款', `${TRANSFER_SITE}/reg/rule`)]],
]

interface Setting {
  /** A developer's own service has neither's pictures. */
  service?: 'test' | 'production'
  transferDomain: string
}

/** The links on a picture of an article, counted from 1. Those to the forwarding service lead to the host of the user's line. */
export function getCoverNatoUrlData(id: number | string, num: number, { service, transferDomain }: Setting): Overlay[] {
  const [, , overlays = []] = pictures.find(([test, production]) => service && { test, production }[service] === `${id}_${num}`) ?? []
  const applyTransferDomain = (text: string) => text.replaceAll(TRANSFER_SITE, transferDomain)
  return overlays.map(entry => ({ ...entry, name: applyTransferDomain(entry.name), url: applyTransferDomain(entry.url) }))
}
