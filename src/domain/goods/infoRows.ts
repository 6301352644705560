/*
 * Builds the rows of a product's information block from the goods, the chosen SKU and the user's
 * progress. `infoRows` is the way in: sites with rows of their own go through the category,
 * service and logistics builders, the others through `templateRows`, and both end with
 * `closingRows`. The builders make facts, gather them into lines and hand those to `row`, which
 * drops whatever is empty. So a builder may list a line without first checking that there is
 * something to tell.
 */
import type { Amount, TemplateLine } from '../product/product'
import type { SiteCode } from '../sites/site'
import type { AttributeText, Fact } from './attributes'
import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { groupThousands } from '../money/price'
import { attributesOf, fact, siteFeeOf, taxOf, told } from './attributes'
import { getFreight } from './freight'
import { isOnOffer } from './selection'

/**
 * The keys of `getFreight` are taken from its signature, so a text added there is demanded of
 * `textOf` here as well.
 */
type Text
  = | AttributeText
    | Parameters<Parameters<typeof getFreight>[2]>[0]
    | `goods_details.${'serviceCharge_2' | 'freeService' | 'krFreight' | 'jpyFreight' | '39ShopsTips' | 'shippingAddress' | 'shippingTime' | '1to2Days'}`
    | `goods_details.${'noafterSalesService' | 'afterSalesService2' | 'noAftersaleServiceProvided'}`
    | `goods_details.${'optionsSpec' | 'inTotal' | 'specificationsCanSelect'}`
    | `goods_detail.${'safeguardYesTitle' | 'safeguardNoTitle'}`
    | `selfStore.${'restrictiveLabel' | 'restrictiveConditions' | 'quota'}`
    | 'order_addcart.piece' | 'rakuten.orderNotes' | 'tempBasedSite.originalStationTransactionFee'
type TextOf = (key: Text) => string

export interface InfoLine {
  /** Side by side, with a divider between them. */
  facts: Fact[]
  tone?: 'weak' | 'warning'
  /** Whether the shipping method is insured. */
  protection?: { text: string, isEnsured: boolean }
  /** From when on shipping is free. */
  freeShipping?: string
}

/** A row of the information block: lines to read, a strip of cells that leads to all of them, or a way to choose something. */
export type InfoRow
  = | { kind: 'category' | 'service' | 'logistics' | 'afterSales', lines: InfoLine[] }
    | { kind: 'attributes', cells: Fact[] }
    | { kind: 'specs' | 'notes', entry: Fact }

/** How far the user has come with the specifications. */
export interface SpecState {
  /**
   * With 0 the specs row stays but its value is empty, even if `selectedAttrLabel` still holds
   * something.
   */
  numOfOptionalSpec: number
  /** Empty while a choice is missing. */
  selectedAttrLabel: string
}

/** An amount with or without its unit, as opposed to words about who pays. */
export const isFreight = (text: string) => /^(?:\d+|\d{1,3}(?:,\d{3})+)(?:\.\d+)?(?:[^\d\s]\D*)?$/.test(text)

/**
 * Stresses amounts only: "500JPY" stands out, while words about who pays stay plain.
 */
const fee = (label: string, value: string) => fact(label, value, { isStressed: isFreight(value) })
/**
 * Conditions may be passed in place of facts, as in `siteFee && fee(…)`; `told` leaves out those
 * that don't hold.
 */
const line = (facts: Parameters<typeof told>[0], more?: Partial<InfoLine>): InfoLine => ({ facts: told(facts), ...more })
const weak = (...facts: Fact[]) => line(facts, { tone: 'weak' })

/** No row when none of its lines has anything to say. */
function row(kind: Extract<InfoRow, { lines: unknown }>['kind'], all: (InfoLine | false)[]): InfoRow[] {
  // Drops lines switched off with `false` as well as those left without facts. A tone or an
  // insurance text alone doesn't keep a line.
  const lines = all.filter((one): one is InfoLine => one && one.facts.length > 0)
  return lines.length ? [{ kind, lines }] : []
}

function categoryRow(goods: Goods, textOf: TextOf): InfoRow[] {
  const category = fact(textOf('common.category'), goods.category)
  const attributes = attributesOf(goods, textOf)
  // The category itself isn't counted. Two attributes such as maker and scale are shown as lines,
  // and a release date as the third turns them into a strip. An auction gets the strip from two
  // on, so that bid count and starting price stand side by side.
  return attributes.length > (goods.mercari?.auction ? 1 : 2)
    ? [{ kind: 'attributes', cells: told([category, ...attributes]) }]
    : row('category', [line([category]), ...attributes.map(attribute => weak(attribute))])
}

function serviceRow(goods: Goods, sku: SelectedSku, isAgent: boolean, textOf: TextOf) {
  const siteFee = siteFeeOf(goods)
  // Empty when there is no limit or it is 0. A limit of 2 adds "•", the quota text, 2 and the unit
  // to the conditions.
  const limit = sku.buyLimitPerson ? `•${textOf('selfStore.quota')}${sku.buyLimitPerson}${textOf('order_addcart.piece')}` : ''
  // Only the service charge depends on `isAgent`. The site's fee, the tax and the offer's
  // conditions are told to everyone, so the row can exist without an agent.
  return row('service', [
    isAgent && line([fact(textOf('goods_details.serviceCharge_2'), textOf('goods_details.freeService'))]),
    line([siteFee && fee(siteFee.key, siteFee.value)]),
    line([taxOf(goods, textOf)]),
    goods.site === 'SELFSTORE' && isOnOffer(sku)
    && line([fact(textOf('selfStore.restrictiveLabel'), textOf('selfStore.restrictiveConditions') + limit)], { tone: 'warning' }),
  ])
}

function freightLine(goods: Goods, sku: SelectedSku, textOf: TextOf) {
  const { method, isEnsured } = goods.shipping
  const label = textOf(goods.site === 'BUNJANG' ? 'goods_details.krFreight' : 'goods_details.jpyFreight')
  // This text is used only when a shipping method is known. Otherwise a record that says nothing
  // of shipping would read as uninsured.
  const text = isEnsured ? textOf('goods_detail.safeguardYesTitle') : `${textOf('goods_detail.safeguardNoTitle')} ${textOf('goods_details.noafterSalesService')}`
  return line([fee(label, getFreight(goods, sku, textOf))], {
    protection: method ? { text, isEnsured } : undefined,
    freeShipping: goods.animate?.freeShippingText,
  })
}

const fleaMarkets: SiteCode[] = ['MERCARI', 'RAKUMA', 'PAYPAY', 'MAGI']

function logisticsRow(goods: Goods, sku: SelectedSku, isAgent: boolean, textOf: TextOf) {
  const { site, shipping, selfStore, rakuten } = goods
  // Returns early, so the self-operated store never gets a freight line. Goods of `salesType` 2
  // get no logistics row at all, those of type 1 show the time from the record, and the rest the
  // fixed text of one to two days.
  if (site === 'SELFSTORE') {
    const time = selfStore?.salesType === 1 ? shipping.time : textOf('goods_details.1to2Days')
    return row('logistics', [selfStore?.salesType !== 2 && line([fact(textOf('goods_details.shippingTime'), time)])])
  }
  // Taken from the SKU and not from `shipping`, so it follows the chosen variant. It is shown for
  // Rakuten and the flea markets only.
  const duration = fact(textOf('goods_details.deliveryCycle'), sku.shippingDuration)
  return row('logistics', [
    isAgent && freightLine(goods, sku, textOf),
    line([rakuten?.is39Shop && fact('39shop', textOf('goods_details.39ShopsTips'))]),
    site === 'RAKUTEN' && weak(duration),
    fleaMarkets.includes(site) && weak(fact(textOf('goods_details.shippingAddress'), shipping.fromArea), duration),
  ])
}

function closingRows({ numOfOptionalSpec, selectedAttrLabel }: SpecState, textOf: TextOf): InfoRow[] {
  const offered = `${textOf('goods_details.inTotal')} ${numOfOptionalSpec} ${textOf('goods_details.specificationsCanSelect')}`
  // The specs row is there even with nothing to choose. Its value is the chosen label, or while a
  // choice is missing the number on offer, as in "inTotal 3 specificationsCanSelect".
  return [
    ...row('afterSales', [line([fact(textOf('goods_details.afterSalesService2'), textOf('goods_details.noAftersaleServiceProvided'))])]),
    { kind: 'specs', entry: fact(textOf('goods_details.optionsSpec'), numOfOptionalSpec ? selectedAttrLabel || offered : '') },
  ]
}

const sitesWithLinkedFee: SiteCode[] = ['SNKRDUNK', 'COLLEIZE']

/** The information block of a site that the service describes by template. */
export function templateRows(lines: TemplateLine[], state: SpecState & { site: SiteCode, linkedFee?: Amount }, textOf: TextOf): InfoRow[] {
  // A code that the template lacks gives a fact without a value, which `told` leaves out. A
  // template can therefore omit any of the codes asked for below.
  function entry(code: string) {
    const found = lines.find(one => one.code === code)
    return fact(found?.label ?? '', found?.value)
  }
  const category = entry('PRODUCT_CATEGORY')
  // Without a fee, or on a site not listed above, the text is empty and its line disappears. A fee
  // of 1320 becomes "1,320" with the unit, which `fee` then recognises as an amount and stresses.
  const linkedFee = state.linkedFee && sitesWithLinkedFee.includes(state.site) ? groupThousands(state.linkedFee) + textOf('common.JPY') : ''
  // The sale time is a weak second line under a category, but an ordinary line when there is no
  // category to stand under.
  return [
    ...row('category', [line([category]), category.value ? weak(entry('SALE_TIME')) : line([entry('SALE_TIME')])]),
    ...row('service', [line([entry('SERVICE_CHARGE')]), line([fee(textOf('tempBasedSite.originalStationTransactionFee'), linkedFee)])]),
    ...row('logistics', [
      line([entry('JPY_FREIGHT')]),
      weak(entry('FREIGHT_TYPE'), entry('ARRIVE_WAREHOUSE_TIME')),
      line([fact('', entry('FREE_SHIPPING').value)], { tone: 'warning' }),
      weak(entry('ESTIMATED_SHIPPING_TIME')),
    ]),
    ...closingRows(state, textOf),
  ]
}

/**
 * A site missing here is described by its template. If it has none either, the after-sales and
 * specs rows remain, with a linked fee where there is one.
 */
const sitesWithOwnRows: SiteCode[] = [...fleaMarkets, 'SELFSTORE', 'BUNJANG', 'RAKUTEN', 'ANIMATE', 'ZOZOTOWN', 'YAHOO-AUCTIONS', 'SURUGA']

export interface InfoState extends SpecState {
  /** The client offers to buy on the user's behalf, and so tells what that costs. */
  isAgent: boolean
  noteFilledNums: number
}

/** The information block of a product, with what is chosen of it. */
export function infoRows(goods: Goods, sku: SelectedSku, state: InfoState, textOf: TextOf): InfoRow[] {
  if (!sitesWithOwnRows.includes(goods.site))
    return templateRows(goods.template?.lines ?? [], { ...state, site: goods.site, linkedFee: sku.linkedFee }, textOf)
  // Undefined outside Rakuten and 0 for a shop that asks nothing. Either keeps `notesRow` out of
  // the result, and so does a SKU without a `barCode`.
  const notes = goods.rakuten?.sellerNotes.length
  const notesRow: InfoRow = { kind: 'notes', entry: fact(textOf('rakuten.orderNotes'), `${state.noteFilledNums}/${notes}`) }
  return [
    ...categoryRow(goods, textOf),
    ...serviceRow(goods, sku, state.isAgent, textOf),
    ...logisticsRow(goods, sku, state.isAgent, textOf),
    ...closingRows(state, textOf),
    ...notes && sku.barCode ? [notesRow] : [],
  ]
}
