import type { ConditionOption } from '../product/conditions'
import type { Amount, ListedProduct } from '../product/product'
import type { SiteCode } from '../sites/site'
import type { Layout } from './layouts'
import { formatDiscount } from '../money/discount'
import { groupThousands } from '../money/price'
import { getConditionTagById } from '../product/conditions'
import { auctionState } from '../product/productPicture'
import { normalizeFilterPlatform } from './platform'

type Text = Parameters<Parameters<typeof auctionState>[1]>[0]
  | `common.${'JPY' | 'CNY' | 'about' | 'secondRate' | 'remain'}`
  | `goods_list.${'presell' | 'presellPrice' | 'used' | 'newProduct'}`
  | `yahooDaily.${'price' | 'currentPrice' | 'offer' | 'authenticityIdentification' | 'freeShippingInJapan'}`
  | 'selfStore.officialTagText'

type TextOf = (key: Text) => string

/** The list that a card stands in. */
export interface CardContext {
  layout: Layout
  /** The site of the list. Without one it holds goods of all sites, and each card goes by its own. */
  platform?: string
  conditionOptions?: ConditionOption[]
  isTemplateSite?: boolean
  /** Goods of a category or of the older search aren't shown quite as other results are. */
  origin?: 'category' | 'older'
  hidesYuan?: boolean
  /** The site's own tags stand in the corners of the picture, in place of the marks for sold, reduced and announced goods. */
  hasCornerTags?: boolean
}

/** A label as `w-tag-new` draws it; a `letter` stands before its text. */
export interface CardTag {
  text: string
  type?: string
  plain?: boolean
  mixed?: boolean
  bgColor?: string
  textColor?: string
  borderColor?: string
  letter?: string
}

export interface CardPrice {
  amount: string
  unit: string
  /** What the price is for, where goods have several. */
  label?: string
  isUsed?: boolean
  yuan?: string
}

/** An amount that may come with separators; empty when it is no number. */
export function formatPrice(amount?: Amount | null): string {
  const digits = String(amount ?? '').replace(/[,，\s]/g, '')
  return digits && Number.isFinite(Number(digits)) ? groupThousands(Number(digits)) : ''
}

/** Sites say 0 where there is no price. */
const isPrice = (amount?: Amount) => !['', '0'].includes(formatPrice(amount))

function pricesOf(goods: ListedProduct, site: SiteCode, { layout, hidesYuan, origin }: CardContext, textOf: TextOf): CardPrice[] {
  const { price, convertPrice, secondPrice, auctionsPrice, convertAuctionsPrice } = goods
  const isList = layout === 'list'
  const yen = textOf('common.JPY')
  const yuan = (amount?: Amount) =>
    isPrice(amount) && !hidesYuan ? `${textOf('common.about')}${formatPrice(amount)}${textOf('common.CNY')}` : undefined

  /** One of two prices. The grid keeps the place of a missing one, so that its cards stay level. */
  function row(label: Text, amount: Amount | undefined, converted: Amount | undefined, more?: Partial<CardPrice>): CardPrice[] {
    if (isPrice(amount))
      return [{ amount: formatPrice(amount), unit: yen, label: textOf(label), yuan: isList ? yuan(converted) : undefined, ...more }]
    return layout === 'grid' ? [{ ...more, amount: '-', unit: '', label: textOf(label) }] : []
  }

  if (layout === 'triple' || layout === 'quad')
    return [{ amount: formatPrice(price || auctionsPrice), unit: yen, yuan: yuan(convertPrice || convertAuctionsPrice) }].filter(({ amount }) => amount)
  if (site === 'YAHOO-AUCTIONS') {
    const bid = origin && formatPrice(auctionsPrice) === formatPrice(price) ? undefined : auctionsPrice
    return [...row('yahooDaily.price', price, convertPrice), ...row('yahooDaily.currentPrice', bid, convertAuctionsPrice)]
  }
  if (site === 'SURUGA') {
    const unit = goods.currency === 'JPY' ? yen : textOf('common.CNY')
    if (layout === 'grid' ? goods.presale === 'Y' : goods.presale)
      return row(isList ? 'goods_list.presellPrice' : 'goods_list.presell', price, convertPrice, { unit })
    const used = goods.secondItemStatus === 0 ? undefined : secondPrice
    const fresh = String(price) === String(secondPrice) ? undefined : price
    // There is one amount in yuan for both: that of the new one, where there is one.
    return [
      ...row('goods_list.used', used, isPrice(fresh) ? undefined : convertPrice, { unit, isUsed: true }),
      ...row('goods_list.newProduct', fresh, convertPrice, { unit }),
    ]
  }
  const unit = goods.hasMultiplePrices && goods.activeStatus ? `${yen} ~` : yen
  return formatPrice(price) ? [{ amount: formatPrice(price), unit, yuan: yuan(convertPrice) }] : []
}

function bidsOf({ auctionsPrice, offer, rest }: ListedProduct, { origin }: CardContext, textOf: TextOf): string {
  if (!isPrice(auctionsPrice) && origin !== 'category')
    return ''
  const bids = `${textOf('yahooDaily.offer')} ${offer ?? 0}${textOf('common.secondRate')}`
  return rest ? `${bids} · ${textOf('common.remain')} ${rest}` : bids
}

function discountOf({ discount }: ListedProduct, site: SiteCode, { platform, isTemplateSite, origin }: CardContext): string {
  if (!discount || Number(discount) === 0)
    return ''
  if (!platform)
    return ['MERCARI', 'PAYPAY', 'RAKUMA'].includes(site) ? formatDiscount(discount) : ''
  if (!isTemplateSite && origin !== 'category' && site !== 'ZOZOTOWN' && site !== 'MERCARI')
    return ''
  return site === 'AMAZON' ? String(discount) : formatDiscount(discount, { means: 'part or off' })
}

function titleTagsOf(goods: ListedProduct, site: SiteCode, context: CardContext, textOf: TextOf): CardTag[] {
  const isWide = context.layout !== 'triple' && context.layout !== 'quad'
  const isPresale = (context.isTemplateSite && goods.saleStatus === 'pre_sale') || ((site === 'SURUGA' || !context.platform) && goods.presale)
  const discount = discountOf(goods, site, context)
  const tags: [isShown: unknown, text: string, type: string][] = [
    [isWide && goods.isAppraisal, textOf('yahooDaily.authenticityIdentification'), 'primary'],
    [isWide && goods.freight, textOf('yahooDaily.freeShippingInJapan'), 'success'],
    [discount, discount, 'danger'],
    [isPresale, textOf('goods_list.presell'), 'danger'],
    [context.layout !== 'quad' && site === 'SELFSTORE' && goods.productSource === 0, textOf('selfStore.officialTagText'), 'danger'],
  ]
  return tags.filter(([isShown]) => isShown).map(([, text, type]) => ({ text, type }))
}

/** The condition, else what the site itself has to say. */
function tagsOf({ conditionId, template }: ListedProduct, site: SiteCode, { conditionOptions, layout }: CardContext): CardTag[] {
  // Sites say 0 where there is none; a grade of that number is the text.
  const condition = conditionId ? getConditionTagById(conditionId, conditionOptions) : undefined
  if (condition) {
    const { label: text, tagsType: type, textColor, borderColor, letter } = condition
    return [site === 'HARDOFF' && letter ? { text, letter, textColor, borderColor } : { text, type, mixed: true, textColor, borderColor }]
  }
  return (template?.underNameTags ?? [])
    .slice(0, layout === 'triple' ? 2 : undefined)
    .map(({ text, type, bgc }) => bgc ? { text, bgColor: bgc } : { text, type, plain: true })
}

function isSoldOut({ saleStatus }: ListedProduct, { platform }: CardContext): boolean {
  if (platform)
    return ['ITEM_STATUS_SOLD_OUT', 'ITEM_STATUS_TRADING', 'sold_out'].includes(saleStatus ?? '')
  return Boolean(saleStatus) && !['ITEM_STATUS_ON_SALE', 'on_sale', 'pre_sale'].includes(saleStatus!)
}

function cornerTagsOf({ template }: ListedProduct) {
  const corners = { 'top-left': template?.leftTopTags, 'top-right': template?.rightTopTags, 'bottom-left': template?.leftBottomTag, 'bottom-right': template?.rightBottomTag }
  return Object.entries(corners).filter(([, tags]) => tags?.length).map(([corner, tags]) => ({
    corner,
    tags: tags!.map(({ text, type, bgc }): CardTag => bgc ? { text, bgColor: bgc } : { text, type: type === 'discount' ? 'danger' : type }),
  }))
}

/** All that the card of a search result shows; `textOf` looks a text of the message catalogue up. */
export function resultCardOf(goods: ListedProduct, context: CardContext, textOf: TextOf, now = Date.now()) {
  const { layout } = context
  const site = normalizeFilterPlatform(context.platform || goods.originSite)
  const isQuad = layout === 'quad'
  const isSold = !context.hasCornerTags && isSoldOut(goods, context)
  const isAuction = site === 'MERCARI' && goods.itemType === 'auction'
  const auction = isAuction && goods.auction ? auctionState(goods.auction, textOf, now) : ''
  const titleTags = context.hasCornerTags ? [] : titleTagsOf(goods, site, context, textOf)
  const siteTags = site === 'AMAZON' && layout === 'grid' && !context.hasCornerTags ? goods.template?.leftTopTags ?? [] : []
  /** The narrowest cards have no title, and show its first tag on the picture. */
  const pictureTags: CardTag[] = isQuad
    ? titleTags.slice(0, isSold ? 0 : 1)
    : siteTags.filter(({ type }) => type !== 'discount').map(({ text, bgc }) => ({ text, bgColor: bgc }))
  return {
    name: goods.storeName || goods.title || '',
    isSold,
    isLimited: site === 'SELFSTORE' && Boolean(goods.activeStatus),
    isShop: goods.itemType === 'shop',
    isAuction,
    auctionStrip: layout === 'grid' || layout === 'waterfall' ? auction : '',
    pictureTags,
    corners: context.hasCornerTags ? cornerTagsOf(goods) : [],
    titleTags: isQuad ? [] : titleTags,
    prices: pricesOf(goods, site, context, textOf),
    /** How an auction stands, below the prices. */
    note: site === 'YAHOO-AUCTIONS' ? bidsOf(goods, context, textOf) : layout === 'list' ? auction : '',
    tags: isQuad ? [] : tagsOf(goods, site, context),
  }
}
