import type { BuiltInSite } from '../sites/site'
import { extractAmazonId, extractMercariId, isAmazonId, isMercariItemId, isMercariLink, isMixedCode, isRakumaGoods, isZozotownGoods } from './goodsIds'
import { detailsPage, templatePage } from './goodsPage'
import { marketHosts, storeHosts } from './marketHosts'

export interface GoodsLinkRule {
  /** Whether a text is a link or a bare id of the site. */
  match: (text: string) => boolean
  /** Nothing when the text names no product after all. */
  extractId: (text: string) => string | undefined
  detailPath: string
  /** Bare ids of this form look like search words: "iphone15", "151". Only the site knows which they are. */
  likeWords?: RegExp
}

interface Form {
  /** What an id looks like without a link around it. */
  bareId?: RegExp
  /** Where links to a product hold its id; without any, the whole link serves. */
  inLink?: RegExp[]
  detailPath?: string
}

/** A site whose links hold `place`: its host, or that with the beginning of a path. */
function at(place: string, { bareId, inLink, detailPath = templatePage }: Form = {}): GoodsLinkRule {
  return {
    match: text => text.includes(place) || Boolean(bareId?.test(text)),
    extractId: text => inLink && text.includes(place) ? inLink.map(pattern => text.match(pattern)?.[1]).find(Boolean) : text,
    detailPath,
  }
}

const builtInAt = (place: string, form?: Form) => at(place, { ...form, detailPath: detailsPage })

/** A store with numbers for ids, which follow a path of its own. */
const numbered = (host: string, path: string): GoodsLinkRule =>
  ({ ...at(host + path, { bareId: /^\d+$/, inLink: [new RegExp(`${path}([^/?#]+)`)] }), likeWords: /^\d+$/ })

const whole = (text: string) => text
const toei = at(`${storeHosts.TOEI}/shop/g/`, { bareId: /^g?\d+$/i, inLink: [/\/shop\/g\/([gG][^/?#]*)/] })
const suruga = builtInAt(marketHosts.suruga, { bareId: /^\d{9}$/, inLink: [/\/product\/detail\/([a-z\d]{8,10})/i] })
const isOfMarket = (text: string) => Object.values(marketHosts).some(host => text.includes(host))

/**
 * How each site's links and ids are told, by site key as the site list spells it. A link goes to the first rule that
 * takes it. Stores of a template stand here, too: the name only says that no site's own `ruleToDetail` is asked.
 */
export const NON_TEMPLATE_SITE_RULES: Record<Exclude<BuiltInSite, 'SELFSTORE'> | keyof typeof storeHosts, GoodsLinkRule> = {
  ...Object.fromEntries(Object.entries(storeHosts).map(([site, host]) => [site, at(host)])) as Record<keyof typeof storeHosts, GoodsLinkRule>,

  // These keep their places among the stores.
  'SQUARE-ENIX': { ...at(storeHosts['SQUARE-ENIX'], { bareId: /^[A-Z]{2}\d+$/, inLink: [/\/item\/([A-Z]{2}\d+)/] }), likeWords: /^[A-Z]{2}\d+$/ },
  'COLANTOTTE': at(storeHosts.COLANTOTTE, { inLink: [/\/product\/([^/?#\s]+)/] }),
  'coco-store': numbered(storeHosts['coco-store'], '/products/'),
  '193TCG': numbered(storeHosts['193TCG'], '/products/detail/'),
  'TOEI': { ...toei, extractId: text => /^\d+$/.test(text) ? `g${text}` : toei.extractId(text), likeWords: /^\d+$/ },
  'MAGICARDSHOP_YGO': numbered(storeHosts.MAGICARDSHOP_YGO, '/product/'),
  'MAGICARDSHOP_OP': numbered(storeHosts.MAGICARDSHOP_OP, '/product/'),

  'mercari': {
    match: text => isMercariItemId(text) || isMixedCode(text, 22) || isMercariLink(text),
    extractId: extractMercariId,
    detailPath: detailsPage,
  },
  'YAHOO-AUCTIONS': builtInAt(marketHosts.auctions, { bareId: /^[a-z]?\d{8,12}$/i, inLink: [/\/([a-z]?\d{8,12})(?:[/?]|$)/i] }),
  'RAKUMA': { match: isRakumaGoods, extractId: whole, detailPath: detailsPage },
  'ZOZOTOWN': { match: isZozotownGoods, extractId: whole, detailPath: detailsPage },
  'AMAZON': {
    // Links of the other marketplaces may have a parameter "m" too.
    match: text => text.includes(marketHosts.amazon) || (isAmazonId(text) && !isOfMarket(text)),
    extractId: text => extractAmazonId(text) ?? text,
    detailPath: templatePage,
  },
  'RAKUTEN': {
    match: text => text.includes(marketHosts.rakutenItems) || text.includes(`${marketHosts.rakuten}/`),
    extractId: whole,
    detailPath: detailsPage,
  },
  'PAYPAY': builtInAt(marketHosts.paypay, { bareId: /^[a-z]\d{8,10}$/i, inLink: [/\/item\/([a-zA-Z]\d{8,10})/] }),
  'SURUGA': { ...suruga, match: text => suruga.match(text) || isMixedCode(text, 8, 10), likeWords: /^(?=.*[a-z])[a-z\d]+$/i },
  'ANIMATE': builtInAt(marketHosts.animate, { bareId: /^3\d{6}$/, inLink: [/\/products\/detail\.php\?(?:.*&)?product_id=(\d+)/, /\/pd\/(\d+)/] }),
  'MAGI': builtInAt(marketHosts.magi, { bareId: /^[1-589]\d{8,9}$/, inLink: [/\/items\/(\d+)/] }),
  'BUNJANG': builtInAt(marketHosts.bunjang, { bareId: /^\d{9}$/, inLink: [/\/products\/(\d{9})/] }),
}
