/*
 * Builds the requests that put a chosen product into the cart or order it at once, and works out
 * how many pieces can be bought. rulesOf picks one set of rules for the product; the builders
 * first lay out the shared fields and then spread the result of the matching rule over them, so
 * the rule wins. ZOZOTOWN's cart has a builder of its own, which shares its fields with that
 * site's order line. Nothing is sent or stored here: the functions just derive values from the
 * item.
 */
import type { CartRequest, PhotoChoice, PreOrderLine, PreOrderRequest, ZozotownCartRequest } from '../cart/purchase'
import type { SiteExceptions } from '../sites/site'
import type { Bid } from './bids'
import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { quantityLimit } from '../cart/quantity'
import { chineseToNumber } from './amounts'
import { consumptionTaxOn } from './bids'
import { buttonTypeOf, isOnOffer } from './selection'

/** What the user is about to buy. */
export interface PurchaseItem {
  /**
   * Its own site and template choose the rules; the `site` below is merely what gets sent as
   * originSite.
   */
  goods: Goods
  sku: SelectedSku
  /** As the page's calls spell it. */
  site: string
  /** "normal" or "video". */
  type: string
  /**
   * Rules may override it: a bid on Mercari and the cart of BUNJANG are for 1 piece whatever
   * stands here.
   */
  quantity: number
  /** Absent when the user wasn't asked. */
  photo?: PhotoChoice
  /**
   * Its presence alone switches the Mercari and Yahoo rules from buying to bidding.
   */
  bid?: Bid
  /** It is paid for on the product's page. */
  isQuick?: boolean
}

/** Where buying on a site differs from buying on all others. The endpoints stand in `api/markets.ts`. */
export interface SiteRules {
  /** More than one can be bought. */
  counts?: (goods: Goods) => boolean
  /** Its cart takes one piece at a time all the same. */
  addsOne?: boolean
  /** There is nothing to choose, so the picker isn't opened. */
  skipsPicker?: (goods: Goods) => boolean
  /** Who must first give a phone number or an e-mail address isn't reported as a buyer. */
  bindsFirst?: boolean
  /**
   * The result is spread over the shared fields, so a key that is present with undefined removes
   * the shared value, while a missing key keeps it. The same holds for the two below.
   */
  cart?: (item: PurchaseItem) => Partial<CartRequest>
  line?: (item: PurchaseItem) => Partial<PreOrderLine>
  preOrder?: (item: PurchaseItem) => Partial<PreOrderRequest>
}

const counts = () => true
/**
 * An empty bar code becomes undefined, so that it isn't passed on as a code.
 */
const byBarCode = ({ sku }: PurchaseItem) => ({ barCode: sku.barCode || undefined })
const isPrivateItem = ({ isMercariShops }: Goods) => !isMercariShops

/**
 * A user who wasn't asked has no choice, hence the empty default. A null in isUnpack becomes
 * undefined; the Korean rules are spread later and can put null back.
 */
function photoFields({ photoSamplesServiceType, isUnpack, mark = '' }: PhotoChoice = {}): PhotoChoice {
  return { photoSamplesServiceType, isUnpack: isUnpack ?? undefined, mark }
}

/** The Korean warehouse never unpacks, and wants to be told so. */
const koreanPhoto = ({ photo: { photoSamplesServiceType: level, mark } = {} }: PurchaseItem): PhotoChoice =>
  ({ isUnpack: level === undefined ? undefined : level === -1 ? null : false, mark: mark || undefined })

const sellerOf = ({ goods: { seller } }: PurchaseItem) => ({ sellerId: seller.id, sellerName: seller.name })

/**
 * Goods outside Mercari Shops give undefined; the order line turns that into null, the cart leaves
 * it.
 */
const shopVariantOf = ({ goods, sku }: PurchaseItem) =>
  goods.isMercariShops ? { displayName: sku.suk ?? '', quantity: sku.stock, variantId: sku.barCode } : undefined

/**
 * Buying and bidding fill different fields. Both name the site here, because the Mercari rule for
 * the request around the line clears originSite there.
 */
function mercariLine(item: PurchaseItem): Partial<PreOrderLine> {
  const { goods, sku, bid } = item
  // Number() gives NaN or 0 for a `unique` that is no usable id, and both end as null; 70 stays
  // 70.
  if (!bid)
    return { originSite: 'mercari', externalProductId: goods.id, externalProductUrl: undefined, attrValueId: Number(sku.unique) || null, variant: shopVariantOf(item) ?? null }
  return {
    originSite: 'mercari',
    externalProductId: goods.externalProductId || goods.id,
    productNum: 1,
    delayedBidding: 0,
    auctionsPrice: bid.amount,
    consumptionTaxPrice: 0,
    currentPrice: goods.mercari?.auction?.currentPrice,
  }
}

/**
 * Spreading an undefined bid adds nothing, so a buy-out has no prices of a bid, but it still gets
 * delayedBidding 0.
 */
const yahooLine = ({ goods: { yahoo }, bid }: PurchaseItem): Partial<PreOrderLine> => ({
  delayedBidding: bid?.isDelayed ? 1 : 0,
  ...bid && { auctionsPrice: bid.amount, consumptionTaxPrice: consumptionTaxOn(bid.amount, yahoo?.isShop), currentPrice: yahoo?.auctionsPrice },
})

/** The service reads figures only, and wants an empty text where the site's words name no number in them. */
const stockAsText = ({ stockText = '' }: SelectedSku) => /^\d+$/.test(stockText) ? stockText : String(chineseToNumber(stockText))

/**
 * Serves both the cart and the order line. "M,黒" becomes 尺寸 M and 颜色 黒: the first part is the
 * size, what follows is colour, so the order within `suk` matters. The reservation date is null
 * unless the button is that of a presale.
 */
const zozotownFields = ({ goods, sku }: PurchaseItem) => ({
  href: goods.id,
  gdid: sku.barCode,
  stock: stockAsText(sku),
  attrName: (sku.suk ?? '').split(',').map((attrValue, place) => ({ attrName: place === 0 ? '尺寸' : '颜色', attrValue })),
  reservationDate: buttonTypeOf(goods, sku).isPresell ? goods.zozotown?.reservationDate ?? null : null,
})

/**
 * Keyed by the site of the goods. A site without an entry gets the shared fields unchanged.
 */
const siteRules: SiteExceptions<SiteRules> = {
  'MERCARI': {
    counts: isPrivateItem,
    skipsPicker: isPrivateItem,
    cart: item => ({ productId: 0, externalProductId: item.goods.id, originSite: 'mercari', isNew: false, variant: shopVariantOf(item) }),
    line: mercariLine,
    // quickOrderStatus is false for a bid even if the item is marked as quick.
    preOrder: ({ type, isQuick, bid }) => ({ preOrderType: type === 'normal' ? 'buyNow' : 'video', originSite: undefined, quickOrderStatus: bid ? false : isQuick }),
  },
  'YAHOO-AUCTIONS': {
    line: yahooLine,
    // auctionType 1 marks the buy-out; a bid leaves the field out.
    preOrder: ({ bid }) => bid ? {} : { auctionType: 1 },
  },
  'PAYPAY': { cart: byBarCode, line: byBarCode },
  'RAKUMA': {
    counts,
    cart: ({ sku }) => ({ externalProductId: sku.barCode }),
    // The SKU's bar code doubles as the external id here, in place of that of the product.
    line: ({ sku }) => ({ externalProductId: sku.barCode, barCode: sku.barCode }),
  },
  'RAKUTEN': {
    counts,
    cart: ({ goods, sku }) => ({ barCode: sku.barCode, externalProductUrl: goods.externalProductUrl || goods.id }),
    line: byBarCode,
  },
  'SURUGA': { counts, cart: byBarCode, line: byBarCode },
  'ANIMATE': {
    counts,
    cart: ({ goods, sku }) => ({ barCode: sku.barCode, reservationDate: goods.releaseDate }),
    line: ({ goods }) => ({ reservationDate: goods.releaseDate }),
  },
  'SELFSTORE': {
    counts,
    // Takes the SKU's id, not its `unique`, as the order line below does.
    cart: ({ sku }) => ({ productAttrUnique: sku.id || '0' }),
    line: ({ goods, sku }) => ({ productId: goods.productId, attrValueId: sku.id }),
    // Uses the same test as quantityRange, so the order and its limit agree on whether the
    // promotion applies.
    preOrder: ({ sku }) => ({ isActive: isOnOffer(sku) }),
  },
  'ZOZOTOWN': {
    counts,
    line: item => ({ ...zozotownFields(item), externalProductId: item.sku.barCode, externalProductUrl: undefined }),
    preOrder: () => ({ originSite: undefined }),
  },
  'BUNJANG': {
    counts,
    addsOne: true,
    // koreanPhoto replaces isUnpack and mark from photoFields, while photoSamplesServiceType
    // stays. Level 0 gives isUnpack false, level -1 gives null, and no level gives undefined.
    cart: item => ({
      ...sellerOf(item),
      ...koreanPhoto(item),
      productId: 0,
      externalProductId: item.goods.id,
      cartNum: 1,
      productAttrUnique: '0',
      barCode: item.sku.barCode || item.goods.id,
    }),
    line: item => ({
      ...koreanPhoto(item),
      externalProductId: item.goods.externalProductId || item.goods.id,
      externalProductUrl: item.goods.externalProductUrl || item.goods.id,
      barCode: item.sku.barCode || item.goods.id,
    }),
    preOrder: sellerOf,
  },
}

const templateRules: SiteRules = {
  counts,
  bindsFirst: true,
  // The 0 is a number here and replaces the shared text or `unique`.
  cart: item => ({ ...byBarCode(item), productId: 0, productAttrUnique: 0 }),
  line: byBarCode,
}

/**
 * A template goes before the site, so the site's own rules don't apply to such goods at all.
 */
export const rulesOf = ({ site, template }: Goods): SiteRules => template ? templateRules : siteRules[site] ?? {}

/**
 * A productId that is missing or no number becomes 0. The site's rule must stay last, since it
 * corrects what stands above it.
 */
export function cartRequestOf(item: PurchaseItem, rules = rulesOf(item.goods)): CartRequest {
  const { goods, sku, site, quantity, photo } = item
  return {
    productId: Number(goods.productId) || 0,
    externalProductId: goods.externalProductId,
    originSite: site,
    cartNum: quantity,
    productAttrUnique: sku.unique || '0',
    ...photoFields(photo),
    ...rules.cart?.(item),
  }
}

/**
 * The quantity goes into `number` here, not cartNum. Categories that are missing add nothing to
 * the request.
 */
export function zozotownCartRequestOf(item: PurchaseItem): ZozotownCartRequest {
  const { goods, sku, quantity, photo } = item
  return {
    ...zozotownFields(item),
    ...goods.zozotown?.categories,
    ...photoFields(photo),
    goodsImage: sku.image,
    name: goods.title,
    price: sku.price,
    number: quantity,
    productAttrUnique: '0',
    productId: 0,
  }
}

/**
 * Rules act on two levels: `line` changes the single entry of orderDetails, `preOrder` the request
 * around it. The default of isQuick covers the shared field only, since rules get the item as it
 * came.
 */
export function preOrderRequestOf(item: PurchaseItem, rules = rulesOf(item.goods)): PreOrderRequest {
  const { goods: { externalProductId, externalProductUrl }, site, quantity, photo, isQuick = false } = item
  const line = { externalProductId, externalProductUrl, productNum: quantity, ...photoFields(photo), ...rules.line?.(item) }
  return { preOrderType: 'buyNow', originSite: site, orderDetails: [line], quickOrderStatus: isQuick, ...rules.preOrder?.(item) }
}

/** How many can be bought at once. A promotion may have a stock of its own, and a limit for each buyer. */
export function quantityRange({ site, minimumNumber, template }: Goods, sku: SelectedSku): { min: number, max: number } {
  // The range stays at 1 to 1 without stock; neither minimumNumber nor quantityLimit counts for a
  // template.
  if (template)
    return { min: 1, max: Math.max(1, sku.stock) }

  // On SELFSTORE a canBuyNum of 0 or none means no limit. With 20 in stock and a canBuyNum of 2
  // the maximum is 2. The outer Math.max keeps the maximum from falling below the minimum when
  // stock runs out.
  const isOwnStore = site === 'SELFSTORE'
  const stock = isOwnStore && isOnOffer(sku) && sku.useStock ? sku.inActiveStock ?? 0 : sku.stock
  const limit = (isOwnStore && sku.canBuyNum) || Infinity
  return { min: minimumNumber, max: Math.max(minimumNumber, quantityLimit(Math.min(stock, limit))) }
}

/**
 * An empty stock doesn't disable the button during an offer, which may have a stock of its own,
 * nor for a template. The conditions before it hold for those too.
 */
export const quickBuyDisabled = (goods: Goods, sku: SelectedSku) =>
  goods.showArtificialBuy || goods.showDisableBuy || !buttonTypeOf(goods, sku).isBuy || (sku.stock <= 0 && !isOnOffer(sku) && !goods.template)
