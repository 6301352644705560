/*
 * Builds, for each site but ZOZOTOWN, the fields in which its product record departs from the
 * common one. A builder gets the offer, the common record and the requested id, and returns a
 * partial record. Many invented details hang on the offer's number, through remainders or through
 * dice made from it, while auction states and reservations are measured against the present time.
 * Builders of sites where private people sell share the shipping fields, and the template-driven
 * sites have theirs in a module of their own.
 */
import type { SiteKey } from '../world/markets'
import type { Offer } from '../world/offer'
import type { Text } from '../world/translation'
import type { DetailLine, ProductDetail, ProductInfo, ProductSku } from '@/domain/product/product'
import { diceOf } from '../pictures/kit/dice'
import { toYuan } from '../world/money'
import { isOfficial } from '../world/offer'
import { merchant } from '../world/sellers'
import { chinaTime, day, japanTime } from '../world/time'
import { say } from '../world/translation'
import { gradeText } from '../world/wording'
import { mercariAuctionOf } from './auction'
import { reviewsOf } from './comments'
import { isUsedAtSuruga } from './conditions'
import { amazon, hardoff, lashinbang } from './templates'
import { beforeCut, isReserved, mapSkus, releaseText } from './terms'

/**
 * Everything is optional, since a builder tells only what differs. `productInfo` is typed apart
 * because it too comes back with just a few of its fields; it is no full description of the
 * product.
 */
export type Special = Omit<Partial<ProductDetail>, 'productInfo'> & { productInfo?: ProductInfo }

const prefectures: readonly Text[] = [['東京都', '东京都'], ['大阪府', '大阪府'], ['北海道', '北海道'], ['福岡県', '福冈县'], ['愛知県', '爱知县'], ['京都府', '京都府']]
const durations: readonly Text[] = [['1~2日で発送', '1~2天内发货'], ['2~3日で発送', '2~3天内发货'], ['4~7日で発送', '4~7天内发货']]
/**
 * The order matters: `shippingOf` takes the third entry as the one without tracking, so a new
 * method may not push it from that place.
 */
const methods: readonly Text[] = [['匿名配送', '匿名配送'], ['宅配便', '快递'], ['普通郵便（追跡なし）', '普通邮寄（无物流追踪）']]

/** How a private seller sends things; plain post can't be traced. */
function shippingOf({ number }: Offer): Special {
  const dice = diceOf('shipping', number)
  // Drawn ahead of the record because two fields must agree on it: the name that is shown and
  // whether the parcel is insured against loss of trace. The comparison is by identity, which
  // works as long as the dice hand back the array's own entry.
  const method = dice.pick(methods)
  return {
    shippingPayer: dice.chance(0.8) ? 'seller' : 'buyer',
    shippingMethod: say(method),
    shippingMethodHasEnsure: method === methods[2] ? 0 : 1,
    shippingDuration: say(dice.pick(durations)),
    shippingFromArea: say(dice.pick(prefectures)),
  }
}

/**
 * The two flags exclude each other, and a `purchase` with neither value leaves both false.
 */
export const purchaseOf = ({ purchase }: Offer) => ({ showArtificialBuy: purchase === 'manual', showDisableBuy: purchase === 'never' })

/** The self-operated store's reduction, running or announced, as a variant with this stock tells it. */
function promotionOf(offer: Offer, stock: number): ProductSku | undefined {
  // A running `cut` goes before an `announced` one, so an offer with both tells only the running
  // one. With neither, the result is empty and spreads into the variant as nothing.
  const { price, cut, updated, announced } = offer
  // Both states share these terms: 45 days from the given start, and half the stock rounded up, so
  // that a stock of 5 sets 3 aside and a stock of 1 still has one to sell.
  const terms = (activePrice: number, start: number) => ({
    activePrice,
    convertActivePrice: toYuan(activePrice),
    useStock: true,
    inActiveStock: Math.ceil(stock / 2),
    startTime: chinaTime(start),
    endTime: chinaTime(start + 45 * day),
    buyLimitPerson: 3,
  })
  // While a cut runs, the offer's `price` is already the reduced one. It becomes the active price,
  // and the ordinary price is worked out backwards: 800 yen at a cut of 20 gives `price` 1000 and
  // `activePrice` 800.
  if (cut)
    return { ...terms(price, updated), activeStatus: 2, salesPer: 40, price: beforeCut(offer), convertPrice: toYuan(beforeCut(offer)) }
  // Before the start the offer's price is still the full one, so the variant keeps its own `price`
  // and the future one is computed, to the nearest ten yen: 1980 at a cut of 15 is 1980 * 85 /
  // 1000 = 168.3, rounded to 168, thus 1680.
  return announced && { ...terms(Math.round(price * (100 - announced.cut) / 1000) * 10, announced.start), activeStatus: 1, salesPer: 0 }
}

/**
 * Without a code the `code` key is left out altogether instead of being set to undefined.
 */
const line = (key: Text, value: string, code?: string): DetailLine => ({ key: say(key), value, ...code && { code } })

/** Some sites make one option of all variants. */
const listOfVariants = ({ variants }: Offer) => variants.map(({ values }) => ({ attrName: '规格', attrValues: values.join(' ') }))

/** Where a site's record differs from the common one; `id` is the one that was asked for. */
export const peculiarities: Record<Exclude<SiteKey, 'ZOZOTOWN'>, (offer: Offer, common: ProductDetail, id: string) => Special> = {
  'mercari': (offer, { productAttr, seller }) => {
    const { auction, byShop, cut, price, updated } = offer
    // The assertion holds only if the common record for this site comes with a seller; without one
    // this line throws. Picking four fields drops the ratings and counters from the first answer.
    const { id, name, photoUrl, photoThumbnailUrl } = seller!
    // The order of the spreads counts. The auction and the cut each bring a whole `productInfo`,
    // and the later one replaces the earlier instead of merging with it, so the cut would win if
    // an offer had both.
    return {
      ...shippingOf(offer),
      productAttr: byShop ? listOfVariants(offer) : productAttr,
      itemType: auction && 'auction',
      auction: auction && mercariAuctionOf(auction, Date.now()),
      activityAllH5: [],
      // The client asks for the rest when the user comes near it.
      seller: { id, name, photoUrl, photoThumbnailUrl },
      comments: [],
      relatedList: [],
      priceName: price > 10_000 ? '120' : '0',
      isProductSubscribe: false,
      isSellerSubscribe: false,
      ...auction && { productInfo: { price: auction.price, convertPrice: toYuan(auction.price) } },
      ...cut && {
        // The page takes the yen of a sale from the sale, its yuan from the product.
        productInfo: { price: beforeCut(offer), discount: undefined },
        timeSaleDetails: { price, percentage: cut, startTime: japanTime(updated).slice(0, 10), endTime: japanTime(updated + 45 * day).slice(0, 10) },
      },
    }
  },

  'YAHOO-AUCTIONS': ({ number, auction, grade, byShop }) => auction
    ? {
        auctionsProductInfo: {
          auctionsPrice: auction.price,
          convertAuctionsPrice: toYuan(auction.price),
          status: auction.end > Date.now() ? 'open' : '',
          situation: gradeText(grade),
          startTime: japanTime(auction.start),
          endTime: japanTime(auction.end),
          startingPrice: auction.opening,
          countDetail: auction.bids,
          number: 1,
          isShop: byShop,
          isFreight: number % 3 === 0,
          freight: number % 3 === 1 ? 1150 : 0,
          autoExpand: true,
          termination: number % 2 === 0,
        },
      }
    : {},

  'RAKUMA': (offer, { saleStatus }) => ({
    ...shippingOf(offer),
    saleStatus: saleStatus === 'on_sale' ? '1' : '2',
    isPurchase: offer.number % 7 === 0 ? '0' : '1',
  }),

  'PAYPAY': offer => ({
    ...shippingOf(offer),
    detailList: [line(['ブランド', '品牌'], offer.brand), line(['商品の状態', '商品状态'], gradeText(offer.grade))],
  }),

  'RAKUTEN': (offer, { productValue }) => ({
    productInfo: { isNew: true, is39Shop: offer.number % 3 === 0, storeInfo: offer.seller.about },
    productValue: Object.fromEntries(Object.entries(productValue!).map(([key, sku]) => [key.replaceAll('.', '____'), {
      ...sku,
      productId: String(offer.number),
      postage: offer.price >= 3980 ? 0 : 550,
      shippingDuration: say(['3~5日で出荷', '3~5天内发货']),
    }])),
    comments: reviewsOf(offer),
    isCollect: false,
    additionalInfos: offer.number % 4 === 0
      ? [
          { name: say(['ギフトラッピング', '礼品包装']), type: 'select', isRequired: true, values: [{ name: say(['希望しない', '不需要']) }, { name: say(['希望する（無料）', '需要（免费）']) }] },
          { name: say(['ご確認事項', '确认事项']), type: 'check', isRequired: false, values: [{ name: say(['パッケージが変わる場合があることに同意します', '同意包装可能变更']) }] },
        ]
      : [],
  }),

  'SURUGA': (offer) => {
    // Freight is free from 5000 yen; below that an odd number pays '440' and an even one gets
    // 'end'. The count of other sellers and their link use the same remainder, so the link is
    // empty exactly when the count is 0: number 7 has 3 others and a link, number 8 has none.
    const { number, url, price, brand } = offer
    // A reserved item is reported as `presale` and never as `general`, whatever its variants say,
    // because the reservation is tested first.
    return {
      productInfo: { general: !isReserved(offer) && isUsedAtSuruga(offer.variants) ? 'Y' : 'N', presale: isReserved(offer) },
      productAttr: listOfVariants(offer),
      detailList: [
        line(['メーカー', '厂商'], brand),
        line(['管理番号', '管理编号'], offer.code),
        line(['通信販売手数料', '通贩手续费'], '240日元', 'ORDER_FEE'),
      ],
      otherFreight: price >= 5000 ? '0' : number % 2 ? '440' : 'end',
      otherSellers: number % 4,
      otherUrl: number % 4 ? `${url}/other` : '',
      ...number % 5 === 0 && { tenpoCode: '400438' },
    }
  },

  'ANIMATE': (offer, common, id) => ({
    productInfo: { externalProductId: offer.variants.find(({ code }) => code === id)?.code ?? offer.code },
    productAttr: listOfVariants(offer),
    index: Math.max(0, offer.variants.findIndex(({ code }) => code === id)),
    numbers: [offer.kind === 'badge' ? 2 : 1],
    itemStatus: isReserved(offer) ? 3 : offer.number % 2 + 1,
    itemType: say(['税込5,500円以上のご購入で送料無料', '含税满5,500日元免运费']),
    releaseDate: offer.release ? releaseText(offer) : '',
    isDvd: offer.number % 8 === 0,
    dvdInfo: offer.number % 8 === 0 ? say(['早期予約特典：描き下ろしポストカード', '早期预约特典：新绘明信片']) : '',
    discount: offer.cut,
  }),

  'SELFSTORE': (offer, { productValue }) => {
    const { number, grade, updated, seller } = offer
    // The remainder by 4 picks the sales type and the one by 3 the sale's window, so the two vary
    // independently. Number 5 has type 1 and the window [45, 75], a sale that starts 45 days after
    // `updated`; number 13 has type 1 and a window that opened one day before it.
    const salesType = number % 4
    // Over, open and not yet begun.
    const [from, to] = [[-30, 0], [-1, 60], [45, 75]][number % 3]
    // Only type 1 has a sale window and a shipping date; the date is the window's end, passed off
    // as a release so that `releaseText` can format it. Variant ids are the number times 100 plus
    // the place, 1200 and 1201 for number 12, which stay distinct between products below 100
    // variants. The promotion is spread last so that its `price` replaces the variant's.
    return {
      productInfo: {
        salesType,
        productStatus: grade - 1,
        productSource: isOfficial(offer) ? 0 : 1,
        discount: undefined,
        freight: 0,
        storeInfo: seller.about,
        shippingTime: salesType === 1 ? releaseText({ ...offer, release: updated + to * day }) : undefined,
        ...salesType === 1 && { saleTime: [from, to].map(days => chinaTime(updated + days * day)).join(',') },
        ...!isOfficial(offer) && { merchantId: merchant.id },
      },
      productValue: mapSkus(productValue, ({ stock }, place) => ({
        id: number * 100 + place,
        productId: String(number),
        otPrice: beforeCut(offer),
        ...promotionOf(offer, Number(stock)),
      })),
    }
  },

  'BUNJANG': ({ number }) => ({
    productInfo: { postage: number % 2 ? '330' : '0' },
    warehouseEnum: 'KR_WAREHOUSE',
    shippingMethodHasEnsure: 1,
  }),

  'MAGI': offer => ({
    ...shippingOf(offer),
    detailList: [
      line(['商品の状態', '商品状态'], gradeText(offer.grade)),
      line(['ブランド', '品牌'], offer.brand),
      line(['決済手数料', '支付手续费'], '100日元', 'FEE_NAME_CODE'),
    ],
    detailListTranslate: true,
  }),

  'AMAZON': amazon,
  'HARDOFF': hardoff,
  'lashinbang': lashinbang,
}
