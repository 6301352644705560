/*
 * Lists what a refund returns: the number of goods, the money, and points or photo fee where they
 * apply. Two shapes of answer are told apart by one field, and both end in the same rows.
 */
import type { RefundPreview } from '@/api/orders'
import { figureText, formatNumberWithCommas } from '@/domain/money/price'
import { $t } from '@/locale'
import { yen } from '@/locale/money'
import { facts } from '../facts'
import { isPaidInYuan, yuanHint } from '../money'

/**
 * Serves the order and its photo service alike, as both carry these three fields. The yuan hint
 * gets an amount only if payment was in yuan.
 */
const asPaid = ({ payPrice, convertPayPrice, payType }: Partial<Pick<RefundPreview, 'payPrice' | 'convertPayPrice' | 'payType'>>) =>
  yen(payPrice) + yuanHint(isPaidInYuan(payType) && convertPayPrice)

/** What a refund would give back. Older answers tell only what was paid, and the photo service apart. */
export function previewFacts(preview: RefundPreview) {
  const { totalNum, remainingAmountJpy, remainingAmount, currency, remainingIntegral, photoSamples } = preview
  // Loose equality catches null and undefined but not 0, so a refund of 0 yen still counts as a
  // newer answer.
  const isOlder = remainingAmountJpy == null
  return facts(
    { label: $t('goods_return.salesReturnCount'), value: `${figureText(totalNum)}${$t('common.piece')}` },
    { label: $t('goods_return.saleMoney'), value: isOlder ? asPaid(preview) : yen(remainingAmountJpy) + yuanHint(currency === 'CNY' && remainingAmount) },
    remainingIntegral && { label: $t('order_details.refundPoints'), value: formatNumberWithCommas(remainingIntegral) },
    isOlder && photoSamples?.payStatus && { label: $t('goods_return.refundOfPhotoFee'), value: asPaid(photoSamples) },
  )
}
