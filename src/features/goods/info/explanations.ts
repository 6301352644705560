import type { AuctionRule } from '@/domain/goods/attributes'
import type { Goods } from '@/domain/goods/goods'
import { $groupT, $t } from '@/locale'

/** What a dialog says that asks nothing. */
export interface Explanation {
  title: string
  /** The texts are HTML. */
  passages: { heading?: string, text: string }[]
  /** The passages are items of a list. */
  isList?: boolean
  /** A tap beside the dialog closes it. */
  maskClick?: boolean
}

export const auctionRule = (rule: AuctionRule): Explanation =>
  ({ title: $t(`yahooDaily.${rule}`), passages: [{ text: $t(`yahooDaily.${rule}hint`) }] })

export function logisticsProtection({ method, isEnsured }: Pick<Goods['shipping'], 'method' | 'isEnsured'>): Explanation {
  const passage = isEnsured
    ? { heading: `【${$t('goods_detail.safeguardYesTitle')}】\n${method}`, text: $t('goods_detail.safeguardYesContent') }
    : { heading: `【${$t('goods_detail.safeguardNoTitle')}】\n${method} ${$t('goods_details.noafterSalesService')}`, text: $t('goods_detail.safeguardNoContent') }
  return { title: $t('goods_detail.popupTitle'), passages: [passage] }
}

/** Animate's terms. The catalogue numbers them, and breaks their lines by spaces and by "\n" written out. */
export function freeFreightTerms(): Explanation {
  const texts: Record<string, string> = $groupT('FreeFreightTermsPopup')
  const passages = Object.keys(texts).filter(key => key.startsWith('FreeFreightTermsName')).map(key => ({
    heading: texts[key],
    text: (texts[key.replace('Name', 'Txt')] ?? '').replace(/(?:\s|\\n)+/g, '<br>'),
  }))
  return { title: $t('goods_details.FreightDescription'), passages, isList: true, maskClick: true }
}
