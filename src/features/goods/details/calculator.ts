/*
 * Reports a tap on the freight calculator in two ways, then opens it if the user may go there.
 */
import { ensureLogin } from '@/composables/account/ensureAuth'
import { goFeeCalculator } from '@/composables/navigation/transfer'
import { pointReport } from '@/tracking/pointReport'
import { useGoodsPage } from './page'

/** The way from a product to the calculator of international freight. */
export function useCalculator() {
  const { product: { goods }, reports: { sendDetailEvent } } = useGoodsPage()

  function goCaculator() {
    pointReport.pageReport('点击运费计算器')
    sendDetailEvent('product_detail_freight_calculator_click')
    // A template product skips the login check; while no product is loaded, the check still
    // applies.
    if (goods.value?.template || ensureLogin())
      goFeeCalculator()
  }

  return { goCaculator }
}
