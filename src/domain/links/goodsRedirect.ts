import { addQuery } from '@/utils/address'
import { isSameSite } from '../sites/siteList'
import { extractAmazonId, extractBunjangId, extractMercariId, isAmazonId, isMercariItemId, isMercariLink, isRakumaGoods, isUrl, isZozotownGoods, matchesRuleToDetail, safeDecodeURIComponent } from './goodsIds'
import { NON_TEMPLATE_SITE_RULES } from './goodsLinkRules'
import { detailsPage, templatePage } from './goodsPage'

/** The product that a search text names. */
export interface GoodsDetailRedirect {
  /** The page with its query. */
  url: string
  goodsId: string
  detailPath: string
  /** The key of the product's site. */
  matchedPlatform: string
  /** It may be a search word as well. */
  mayBeWord?: boolean
}

interface Options { ruleToDetail?: string }

const redirect = (matchedPlatform: string, detailPath: string, goodsId: string): GoodsDetailRedirect =>
  ({ url: addQuery(detailPath, { id: goodsId }), goodsId, detailPath, matchedPlatform })

/** The rules of the search pages: links of all sites count, bare ids only for the site that is searched. */
export function buildGoodsDetailRedirect(site: string, typed: string, { ruleToDetail }: Options = {}): GoodsDetailRedirect | undefined {
  if (!site || !typed)
    return
  const text = safeDecodeURIComponent(typed)
  for (const [key, { match, extractId, detailPath, likeWords }] of Object.entries(NON_TEMPLATE_SITE_RULES)) {
    const id = (isUrl(text) || key === site) && match(text) && extractId(text)
    if (id)
      return { ...redirect(key, detailPath, id), mayBeWord: likeWords?.test(text) }
  }
  if (!isUrl(text) && matchesRuleToDetail(text, ruleToDetail))
    return redirect(site, templatePage, text)
}

export interface TypedGoods extends GoodsDetailRedirect {
  /** Its page takes the place of the one in front. */
  replacesPage?: boolean
  needsLogin?: boolean
}

/** Ids that tell their site by their form, whatever site is current. */
function goodsOfAnySite(text: string, withBunjang: boolean): TypedGoods | undefined {
  const mercariId = (isMercariItemId(text) || isMercariLink(text)) && extractMercariId(text)
  if (mercariId)
    return { ...redirect('mercari', detailsPage, mercariId), replacesPage: true }
  if (isRakumaGoods(text))
    return redirect('RAKUMA', detailsPage, text)
  if (isZozotownGoods(text))
    return redirect('ZOZOTOWN', detailsPage, text)
  const bunjangId = /^\d{9}$/.test(text) ? text : extractBunjangId(text)
  if (withBunjang && bunjangId)
    return { ...redirect('BUNJANG', detailsPage, bunjangId), replacesPage: true }
}

/** The rules of the header above categories and the mall, which know fewer links but switch the site for a bare id. */
export function recognizeTypedGoods(site: string, text: string, { ruleToDetail, withBunjang = true }: Options & { withBunjang?: boolean } = {}): TypedGoods | undefined {
  const ofAnySite = goodsOfAnySite(text, withBunjang)
  if (ofAnySite)
    return ofAnySite
  const isAmazon = isSameSite(site, 'AMAZON')
  const linked = isAmazon && isUrl(text) ? extractAmazonId(safeDecodeURIComponent(text)) : undefined
  const id = linked ?? text
  if ((isAmazon && isAmazonId(id)) || matchesRuleToDetail(id, ruleToDetail))
    return { ...redirect(site, templatePage, id), needsLogin: !linked?.includes('?m=') }
}
