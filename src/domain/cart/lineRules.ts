import type { CartLine } from './cart'
import { isSameSite } from '../sites/siteList'
import { quantityLimit } from './quantity'

type Line = Partial<CartLine>

/** What is absent or empty is not: the service just hasn't told. */
export const isFalseLike = (flag: unknown) => flag === false || flag === 0 || flag === '0' || flag === 'false'
const isTrueLike = (flag: unknown) => flag === true || flag === 1 || flag === '1' || flag === 'true'

/** Infinite when there is no figure. */
function stockOf({ stock }: Line): number {
  const figure = (stock ?? '') === '' ? Number.NaN : Number(stock)
  return Number.isNaN(figure) ? Infinity : figure
}

export const isRemovedGoods = ({ isDelete, status }: Line) => isTrueLike(isDelete) || isFalseLike(status)

export const isSoldOutGoods = (line: Line) =>
  isFalseLike(line.isOnSale) || isFalseLike(line.saleStatus) || String(line.saleStatus).toLowerCase() === 'sold_out' || stockOf(line) <= 0

/** What the service found at the checkout: such a line leaves it. Everywhere else `isOrderable` is the question. */
export const isOrderBlockedGoods = (line: Line) =>
  [line.attrStatus, line.status, line.isOnSale].some(isFalseLike) || line.temporaryUnavailable === true || line.stockInsufficient === true

/** Whether it can be bought as it is. */
export const isOrderable = (line: Line) => Boolean(line.attrStatus) && !isOrderBlockedGoods(line)

/** Another specification would make it good again. */
export const isReselectGoods = (line: Line) => (!line.attrStatus || isFalseLike(line.attrStatus)) && line.isOnSale !== false && !isRemovedGoods(line)

export const isDisabledDetailGoods = (line: Line) => isTrueLike(line.isDelete) || (!isSoldOutGoods(line) && isFalseLike(line.status))

/** In yen since it was put in; below 0 it has become cheaper. */
export const priceChangeOf = ({ changePrice }: Line) => Number(changePrice) || 0
export const isPriceDropItem = (line: Line) => priceChangeOf(line) < 0 && Boolean(line.attrStatus)

export function getMaskTextKey(line: Line) {
  if (isTrueLike(line.isDelete))
    return 'order_addcart.addcartBundleRemovedText'
  return isSoldOutGoods(line) ? 'order_addcart.addcartBundleSoldOutText' : 'order_addcart.invalid'
}

export const formatSkuDisplayText = (text?: string | null) => (text ?? '').split(',').map(part => part.trim()).filter(Boolean).join('，') || '-'
export const getDisplaySuk = (line: Line) => formatSkuDisplayText(isFalseLike(line.attrStatus) ? '' : line.suk)

/** The key of what stands in the way of buying it. */
export function obstacleTextKey(line: Line) {
  if (!line.status || isFalseLike(line.status))
    return 'order_addcart.addcartStatusChangeTip'
  if (line.temporaryUnavailable)
    return 'order_addcart.addcartTemporaryUnavailableTip'
  if (line.stockInsufficient)
    return 'order_addcart.addcartStockInsufficientTip'
  return isReselectGoods(line) ? 'order_addcart.addcartSpecificationsChangeTip' : undefined
}

/** The keys of what the seller has changed. */
export const sellerChangeKeys = (line: Line) => [
  ...priceChangeOf(line) ? ['order_addcart.addcartGoodsPrice' as const] : [],
  ...line.descriptionChanged ? ['order_addcart.addcartGoodsDes' as const] : [],
]

/** The most that can be ordered, as far as that is known. */
export function maxQuantityOf(line: Line): number {
  const perOrder = isSameSite(line.originSite, 'SELFSTORE') && line.canBuyNum ? line.canBuyNum : Infinity
  return quantityLimit(Math.min(stockOf(line), perOrder))
}

export const quantityStepOf = ({ originSite, startingSale }: Line) => (isSameSite(originSite, 'ANIMATE') && startingSale) || 1

/** The self-operated store's limit, when the line has more than that. */
export function exceededLimit(line: CartLine): number | undefined {
  const limit = maxQuantityOf(line)
  return isSameSite(line.originSite, 'SELFSTORE') && line.cartNum > limit ? limit : undefined
}

export const isOfOneSite = (lines: { originSite: string }[]) => lines.every(({ originSite }) => isSameSite(originSite, lines[0].originSite))
