import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { buttonTypeOf, hasPrice, isOnOffer } from './selection'

/** What a tap begins. "apply" asks the seller whether it can be bought. */
export type Action = 'addCart' | 'buyNow' | 'buyOut' | 'bid' | 'apply' | 'service'

const buttons = {
  addCart: { text: 'common.addCar', look: 'second', action: 'addCart' },
  buy: { text: 'common.nowBuy', look: 'main', action: 'buyNow' },
  buyByApplication: { text: 'goods_details.isPurchase', look: 'main', action: 'buyNow' },
  reserve: { text: 'goods_details.OrderGoods', look: 'main', action: 'buyNow' },
  buyOut: { text: 'yahooDaily.price', look: 'main', action: 'buyOut' },
  yahooBid: { text: 'yahooDaily.bidBidding', look: 'main', action: 'bid' },
  yahooEnded: { text: 'yahooDaily.theAuctionHasEnded', look: 'grey', toast: 'yahooDaily.theAuctionHasEnded' },
  mercariBid: { text: 'mercariAuction.bidAuction', look: 'main', action: 'bid' },
  mercariEnded: { text: 'mercariAuction.ended', look: 'grey' },
  service: { text: 'goods_details.contactCustomerService', look: 'second', action: 'service' },
  apply: { text: 'informationCenter.pleaseApplyForPurchase', look: 'grey', action: 'apply' },
  needsAuthorization: { text: 'informationCenter.pleaseApplyForPurchase', look: 'grey', toast: 'goods_details.authorizedPurchase' },
  noBuy: { text: 'common.noBuy', look: 'grey' },
  soldOut: { text: 'goods_bargain_details.shopSellOutIng', look: 'grey' },
  comingSoon: { text: 'goods_details.preSaleIsAboutToBegin', look: 'grey' },
  before: { text: 'order_list.comingSoon', look: 'grey' },
  after: { text: 'order_list.saleEnded', look: 'grey' },
} as const

/** One with neither an action nor a toast takes no taps. */
export interface BarButton {
  text: typeof buttons[keyof typeof buttons]['text']
  look: 'main' | 'second' | 'grey'
  action?: Action
  toast?: 'yahooDaily.theAuctionHasEnded' | 'goods_details.authorizedPurchase' | 'common.notEnoughStock' | 'goods_details.goodsCantBuy'
}

export interface Situation {
  /** "video" offers no cart. */
  type: string
  /** Counts only for auctions. */
  isAuctionOver: boolean
  saleWindow: 'before' | 'open' | 'after'
}

const unpriced: BarButton = { ...buttons.noBuy, toast: 'goods_details.goodsCantBuy' }

/** Their sellers can be asked by a message; elsewhere only customer service can help. */
const sitesWithMessages = ['MERCARI', 'BUNJANG']

function yahooButtons({ yahoo, price }: Goods, isOver: boolean): BarButton[] {
  if (isOver)
    return [buttons.yahooEnded]
  if (!yahoo?.auctionsPrice)
    return [buttons.buyOut]
  return price ? [{ ...buttons.buyOut, look: 'second' }, buttons.yahooBid] : [buttons.yahooBid]
}

/** The picker tells when a variant is out of stock, so that another can be chosen there. */
function templateButtons(sku: SelectedSku): BarButton[] {
  if (sku.status === 'coming_soon')
    return [buttons.comingSoon]
  if (sku.status === 'sold_out')
    return [buttons.soldOut]
  return hasPrice(sku) ? [buttons.addCart, sku.status === 'pre_sale' ? buttons.reserve : buttons.buy] : [unpriced]
}

/** The buttons at the bottom of a product's page, from left to right; always at least one. */
export function barButtons(goods: Goods, sku: SelectedSku, { type, isAuctionOver, saleWindow }: Situation): BarButton[] {
  const { site, showArtificialBuy, showDisableBuy } = goods
  const { isBuy, isPresell } = buttonTypeOf(goods, sku)
  const hasStock = sku.stock > 0
  const isYahoo = site === 'YAHOO-AUCTIONS'
  const refusal = site === 'RAKUTEN' ? 'common.notEnoughStock' : 'goods_details.goodsCantBuy'

  if (type === 'video')
    return [hasStock ? hasPrice(sku) ? buttons.buy : unpriced : buttons.soldOut]
  if (goods.template)
    return templateButtons(sku)
  if (goods.mercari?.auction)
    return [isAuctionOver ? buttons.mercariEnded : buttons.mercariBid]
  if (showArtificialBuy && goods.shipping.payer.toLowerCase() === 'buyer')
    return [buttons.service]
  if (showDisableBuy && hasStock)
    return [{ ...buttons.noBuy, toast: refusal }]
  if (showArtificialBuy && hasStock)
    return [sitesWithMessages.includes(site) ? buttons.apply : buttons.needsAuthorization]
  if (!hasStock && !isYahoo && !(site === 'SELFSTORE' && isOnOffer(sku)))
    return [buttons.soldOut]
  if (saleWindow !== 'open')
    return [buttons[saleWindow]]
  if (!hasPrice(sku))
    return [unpriced]
  if (!isBuy)
    return [{ ...buttons.soldOut, toast: refusal }]
  if (isYahoo)
    return yahooButtons(goods, isAuctionOver)
  return [buttons.addCart, goods.needsApplication ? buttons.buyByApplication : isPresell ? buttons.reserve : buttons.buy]
}

/** While the picker is open for one of them, that one confirms it. An auction's other button stays, greyed. */
export function buttonsDuring(pending: Action | undefined, offered: BarButton[]): BarButton[] {
  if (!offered.some(({ action }) => pending && action === pending))
    return offered
  return offered.flatMap((button): BarButton[] => {
    if (button.action === pending)
      return [{ ...button, look: 'main' }]
    return pending === 'bid' || pending === 'buyOut' ? [{ text: button.text, look: 'grey' }] : []
  })
}

/** Which icons stand before the buttons. What is bid for is never bought at once, and Mercari's auctions know no cart. */
export function barIcons({ site, mercari }: Goods, type: string, quickBuySwitch: boolean) {
  return {
    quickBuy: quickBuySwitch && site !== 'YAHOO-AUCTIONS' && !mercari?.auction,
    favourite: type !== 'video',
    cart: type !== 'video' && !mercari?.auction,
  }
}
