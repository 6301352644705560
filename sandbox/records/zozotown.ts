/*
 * Builds the product record of one site from a sandbox offer. The variants are grouped by their
 * second value, the colour, and each group becomes one entry of `sizeList` with parallel arrays.
 * Stock and release date together decide the status texts and the reservation fields.
 */
import type { Offer } from '../world/offer'
import type { ZozotownProduct } from '@/domain/product/product'
import { placeOf } from '../world/catalogue'
import { toYuan, yuanPerYen } from '../world/money'
import { japanTime } from '../world/time'
import { purchaseOf } from './peculiarities'
import { beforeCut } from './terms'

/** This site's record is flat and lists sizes by colour. */
export function zozotownProduct(offer: Offer): ZozotownProduct {
  const { id, site, number, kind, title, description, pictures, price, cut, variants, release = 0 } = offer
  const { shelf, category, department, departmentName } = placeOf(kind)
  // An offer without `release` gets 0, which lies in the past, so it is never reserved.
  const reserved = release > Date.now()
  const colours = [...new Set(variants.map(({ values: [, colour] }) => colour))]
  // `purchaseOf` is spread near the end, so its fields win over any of the same name set before
  // it. Pictures are dealt to colours in turn: with 2 pictures the third colour gets the first
  // again, and with none the image is an empty string.
  return {
    href: id,
    originSite: site,
    name: title,
    description,
    price,
    convertPrice: toYuan(price),
    proper: cut ? beforeCut(offer) : undefined,
    discount: cut || undefined,
    rate: yuanPerYen,
    sex: number % 2 ? 'レディース' : 'メンズ',
    freight: price >= 8000 ? '送料無料' : '送料330円',
    img: pictures[0] ?? '',
    dataImg: [
      ...colours.map((alt, place) => ({ img: pictures[place % pictures.length] ?? '', alt, goodId: `${number}${place}` })),
      ...pictures.map(img => ({ img, alt: '' })),
    ],
    sizeList: colours.map((goodsAlt, place) => {
      // `size`, `sizeStatus`, `gdid` and `cartStatus` all map this one list, so the same index
      // means the same variant in each. Stock 0 outranks a reservation; otherwise 3 left shows the
      // count and 4 shows plain availability.
      const skus = variants.filter(({ values: [, colour] }) => colour === goodsAlt)
      return {
        goodsAlt,
        goodsImage: pictures[place % pictures.length] ?? '',
        size: skus.map(({ values: [size] }) => size),
        sizeStatus: skus.map(({ stock }) => !stock ? '在庫なし' : reserved ? '予約可能' : stock < 4 ? `残り${stock}点` : '在庫あり'),
        gdid: skus.map(({ code }) => code),
        cartStatus: skus.map(({ stock }) => !stock ? '再入荷お知らせ' : reserved ? '予約する' : 'カートに入れる'),
      }
    }),
    linkedId: String(category),
    linkedIdParent: String(department),
    linkedName: shelf.name[1],
    linkedNameParent: departmentName[1],
    reservation: reserved,
    reservationDate: reserved ? japanTime(release).slice(0, 10) : null,
    general: false,
    kid: false,
    isPlaceAnOrder: false,
    shopDelivery: number % 5 === 0,
    identifying: reserved ? 1 : 0,
    dangerPromptObjList: [],
    ...purchaseOf(offer),
    localTime: japanTime(Date.now()),
  }
}
