/*
 * Holds a purchase back until the user accepts its risks on a sheet. Acceptance lasts in two ways:
 * a flag for as long as this gate lives, and, if the user opts out, a stored record that is read
 * again at each pass.
 */
import type { Goods } from '@/domain/goods/goods'
import type { PurchaseWarning } from '@/domain/goods/risks'
import { recordConsent } from '@/composables/account/consent'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { isAgreementValid, optOutFrom, purchaseWarning } from '@/domain/goods/risks'
import { $t } from '@/locale'
import { useSheet } from '@/modules/paySecurity/sheet'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'

/** Warns of a purchase's risks, until the user has once gone on in spite of them. */
export function useRiskGate(sendEvent: (text: string) => void) {
  const sheet = useSheet<PurchaseWarning, { optsOut: boolean } | undefined>(undefined)
  let hasGoneOn = false

  async function pass(goods: Goods, site: string): Promise<boolean> {
    const { userCode } = useApp().userInfo
    // One site has a key of its own, so opting out there leaves the warnings for goods of other
    // sites in place, and the other way round.
    const tipKey = goods.site === 'BUNJANG' ? 'bunjang_warning_tip_timestamp' : 'warning_tip_timestamp'
    const hasOptedOut = isAgreementValid(getStorageSync(tipKey), userCode, Date.now())
    const warning = purchaseWarning(goods, { hasOptedOut, riskSwitch: useSetting().riskSwitch }, $t)
    if (hasGoneOn || !warning)
      return true
    const answer = await sheet.open(warning)
    // A sheet closed without an answer stops the purchase and stores nothing, so the next try asks
    // again.
    if (!answer)
      return false
    hasGoneOn = true
    if (answer.optsOut)
      safeSetStorageSync(tipKey, optOutFrom(Date.now(), userCode))
    sendEvent('点击风险提示弹窗的继续下一步')
    recordConsent('GOODS_RISK_POPUP', warning.consentTitle, {
      actionType: `agree,${answer.optsOut ? 'checked' : 'unchecked'}`,
      extraData: { productId: goods.externalProductId, originSite: goods.originSite || site },
    })
    return true
  }

  return { sheet, pass }
}
