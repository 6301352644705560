/*
 * Turns what a user watches into subscription records: a seller, a product or a search by
 * keywords. Products and category names are looked up in the world at the time of the call, so a
 * record shows the present price and stock next to what was stored when the watch was last
 * updated.
 */
import type { World } from '../world'
import type { KeywordWatch } from '../world/keywordWatches'
import type { Watch } from '../world/subscriptions'
import type { Subscription } from '@/api/subscriptions'
import { placeOf } from '../world/catalogue'
import { toYuan } from '../world/money'
import { isSoldOut } from '../world/products'
import { chinaTime } from '../world/time'

export function watchRecord({ id, product, seller, isRead }: Watch, { products }: World): Subscription<string> {
  // A watch with a seller is done here; the code below counts on `product` being there.
  if (seller)
    return { id, sellerSubscribeVo: { sellerId: seller.sellerId, sellerName: seller.sellerName, sellerImg: seller.sellerImg, verification: seller.validate, upNew: !isRead } }
  const offer = products.find('mercari', product.mid)
  // A product that can't be found keeps its last known price, which makes the drop below 0.
  const productPrice = offer?.price ?? product.lastPrice
  // The drop is positive when the price fell: 5000 before and 4200 now give 800, and a rise gives
  // a negative number. A missing or refused offer has status 1, tested first because `isSoldOut`
  // needs an offer.
  return {
    id,
    productSubscribeVo: {
      mid: product.mid,
      imgUrl: product.productImg,
      productName: product.productName,
      price: Number(product.subscribePrice),
      productPrice,
      productConvertPrice: toYuan(productPrice),
      downPriceScale: product.lastPrice - productPrice,
      productStatus: !offer || offer.refused ? 1 : isSoldOut(offer) ? 2 : 0,
    },
  }
}

export function categoryNames({ wanted }: KeywordWatch, { products }: World) {
  // Names are derived from the goods found in the first category, not from a list of categories.
  // If none are found, the first name is empty and the second undefined.
  const places = products.search({ site: 'mercari', category: wanted.firstCateId }).map(({ kind }) => placeOf(kind))
  return { firstCateName: places[0]?.departmentName[1] ?? '', secondCateName: places.find(({ category }) => category === wanted.secondCateId)?.shelf.name[1] }
}

export function keywordRecord(watch: KeywordWatch, world: World): Subscription<string> {
  const { id, wanted, invoice, start, end, suspend, updateNum } = watch
  const { firstCateName, secondCateName } = categoryNames(watch, world)
  // A missing or zero time becomes an empty text; others are cut to 16 characters.
  const minuteOf = (time?: number) => time ? chinaTime(time).slice(0, 16) : ''
  return {
    id,
    status: world.keywordWatches.statusOf(watch),
    keywordSubscribeVo: {
      keyword: JSON.stringify(wanted.keywords),
      subscribeOrderNo: invoice.orderNo,
      firstCategory: { name: firstCateName },
      secondCategory: secondCateName ? { name: secondCateName } : null,
      subscribeStartPrice: wanted.subscribeStartPrice,
      subscribeEndPrice: wanted.subscribeEndPrice,
      price: invoice.amount,
      convertPrice: toYuan(invoice.amount),
      createTime: chinaTime(invoice.created),
      subscribeStartTime: minuteOf(start),
      subscribeEndTime: minuteOf(end),
      updateNum,
      suspend,
      canRenewal: true,
    },
  }
}
