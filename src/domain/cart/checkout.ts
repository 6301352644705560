import type { UserInfo } from '../account/user'
import type { SiteRecord } from '../sites/site'
import type { CartLine, ChainEntry } from './cart'
import type { PreOrderLine, PreOrderRequest } from './purchase'
import { hasSelectedPhotoService, isBasicPhotoService } from '../photoService/photoPick'
import { findSiteByValue, isExactSite, isSameSite, normalizeSiteValue } from '../sites/siteList'
import { isOfOneSite } from './lineRules'

/** What can stop a checkout, with the reason that reports give. */
export const GATE_REASONS = {
  severalSites: '跨站点或未勾选',
  unknownSite: '站点不可下单',
  fukuyaLimit: '福库亚超过20个SKU',
  mixedPromotion: '自营活动/非活动混单',
  earlyPromotion: '自营不退差价弹窗',
  unbound: '需绑定信息',
} as const
export type Gate = keyof typeof GATE_REASONS

const mostFukuyaSkus = 20

/** The service writes "false" for a missing e-mail address. */
export const checkBindInfo = ({ phone, email }: Partial<UserInfo>) => Boolean(phone) && email !== 'false'

interface Buyer {
  sites: SiteRecord[]
  user: Partial<UserInfo>
  /** Has just agreed to pay the full price before a promotion begins. */
  isWarned: boolean
}

/** The first gate that stops these lines. */
export function closedGate(lines: CartLine[], { sites, user, isWarned }: Buyer): Gate | undefined {
  const site = lines[0].originSite
  const isSelfStore = isSameSite(site, 'SELFSTORE')
  const skus = new Set(lines.map(({ productAttrUnique, suk, productId }) => productAttrUnique || suk || productId))
  const gates: [Gate, boolean][] = [
    ['severalSites', !isOfOneSite(lines)],
    ['unknownSite', !findSiteByValue(sites, site)],
    ['fukuyaLimit', isSameSite(site, 'FUKUYA') && skus.size > mostFukuyaSkus],
    ['mixedPromotion', isSelfStore && lines.some(({ isActive }) => Boolean(isActive) !== Boolean(lines[0].isActive))],
    ['earlyPromotion', isSelfStore && !isWarned && lines.some(({ activeStatus }) => activeStatus === 1)],
    ['unbound', !checkBindInfo(user)],
  ]
  return gates.find(([, isClosed]) => isClosed)?.[0]
}

export function resolveCheckoutEntries(lines: CartLine[]): ChainEntry[] {
  const special = (['add_more', 'price_drop'] as const).filter(entry => lines.some(({ chainEntry }) => chainEntry === entry))
  return special.length > 0 ? special : ['base']
}

function getOrderPhotoServiceIsUnpack({ photoSamplesServiceType: level, originSite, isUnpack }: CartLine) {
  if (isBasicPhotoService(level, originSite))
    return null
  return hasSelectedPhotoService(level) ? isUnpack ?? (isSameSite(originSite, 'BUNJANG') ? false : null) : isUnpack
}

/** What a site reads of a line. */
function siteFieldsOf(line: CartLine): PreOrderLine {
  const { id, externalProductId, externalProductUrl, productId, productAttrUnique: barCode, reservationDate } = line
  const common = { externalProductId, productNum: line.cartNum, shoppingCartId: id }
  switch (normalizeSiteValue(line.originSite)) {
    // Lines that spell the site in lower case are read as those of any other site.
    case 'MERCARI': return isExactSite(line.originSite, 'mercari') ? common : { shoppingCartId: Number(id) }
    case 'BUNJANG': return { ...common, barCode: externalProductId, externalProductUrl, sellerId: line.sellerId, sellerName: line.sellerName }
    case 'ZOZOTOWN': return { ...common, externalProductUrl, stock: line.stock, productId, suk: line.suk, reservationDate }
    case 'RAKUTEN': return { ...common, barCode, productId, externalProductUrl }
    case 'SURUGA':
    case 'PAYPAY': return { ...common, barCode }
    case 'ANIMATE': return { ...common, barCode, reservationDate }
    case 'SELFSTORE': return { ...common, externalProductId: productId, barCode, reservationDate }
    default: return common
  }
}

/** Asks for a pre-order of lines of one site; `confirm` says that the user has seen what changed. */
export function cartPreOrder(lines: CartLine[], confirm: boolean): PreOrderRequest {
  const { originSite } = lines[0]
  const orderDetails = lines.map(line => ({
    ...siteFieldsOf(line),
    photoSamplesServiceType: line.photoSamplesServiceType,
    mark: line.mark,
    isUnpack: getOrderPhotoServiceIsUnpack(line),
  }))
  return { preOrderType: 'shoppingCart', originSite, orderDetails, confirm, isActive: lines.some(({ isActive }) => isActive) }
}
