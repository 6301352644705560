import type { Goods } from './goods'

type GeneralRisk = 'bunjangRisk' | 'afterSalesRisk' | 'otherRisk'
type TextOf = (key: `goods_details.${GeneralRisk}${'' | 'Content'}` | `goods_detail.safeguardNo${'Title' | 'Content'}`) => string

export interface Risk {
  heading: string
  html: string
  /** Money may be lost for good. */
  isGrave?: boolean
}

/** Quotes and stresses what stands between two "$". */
const filterBlack = (text?: string | null) => (text ?? '').replace(/\$([^$]*)\$/g, '<b style="color:#333">“$1”</b>')

/** What is risky about this very product: its kind, and how it is sent within its country. */
export function productRisks({ warnings, shipping }: Pick<Goods, 'warnings' | 'shipping'>, textOf: TextOf): Risk[] {
  const risks = warnings.map(({ cateName, prompt }) => ({ heading: cateName, html: filterBlack(prompt) }))
  if (shipping.isEnsured || !shipping.method)
    return risks
  return [...risks, { heading: textOf('goods_detail.safeguardNoTitle'), html: textOf('goods_detail.safeguardNoContent'), isGrave: true }]
}

/** What is risky about every purchase on a site. */
export function generalRisks({ site }: Pick<Goods, 'site'>, textOf: TextOf): Risk[] {
  const names: GeneralRisk[] = site === 'BUNJANG' ? ['bunjangRisk', 'afterSalesRisk', 'otherRisk'] : ['afterSalesRisk', 'otherRisk']
  return names.map(name => ({ heading: textOf(`goods_details.${name}`), html: filterBlack(textOf(`goods_details.${name}Content`)) }))
}

/** The user wants no general warning until `timestamp`. */
export interface RiskOptOut { timestamp: number, userCode?: string }

const week = 604_800_000

export const optOutFrom = (now: number, userCode?: string): RiskOptOut => ({ timestamp: now + week, userCode })

export const isAgreementValid = (kept: RiskOptOut | '', userCode: string | undefined, now: number) =>
  Boolean(kept && kept.userCode === userCode && kept.timestamp > now)

export interface PurchaseWarning {
  risks: Risk[]
  /** Only the general risks can be switched off. */
  offersOptOut: boolean
  /** What the record of the consent calls it. */
  consentTitle: string
}

/** What a buyer is warned of; nothing when no warning is due. Without `riskSwitch`, the kind of a product is no reason for one. */
export function purchaseWarning(
  goods: Pick<Goods, 'site' | 'warnings' | 'shipping'>,
  { hasOptedOut, riskSwitch }: { hasOptedOut: boolean, riskSwitch: boolean },
  textOf: TextOf,
): PurchaseWarning | undefined {
  const [own, general] = [productRisks(goods, textOf), generalRisks(goods, textOf)]
  if (hasOptedOut && !own.some(({ isGrave }) => isGrave || riskSwitch))
    return undefined
  return {
    risks: hasOptedOut ? own : [...own, ...general],
    offersOptOut: own.length === 0,
    consentTitle: `商品风险弹窗：${[...own, ...general].map(({ heading }) => heading).join('；')}`,
  }
}
