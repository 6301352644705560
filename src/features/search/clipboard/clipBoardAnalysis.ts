import { getAppPlatform } from '@/config/configs'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { getMercariMid } from '@/domain/links/marketLink'
import { $t } from '@/locale'
import { isAnyPaying } from '@/modules/payment/usePayment'
import { onCopy, readClipboard } from '@/platform/clipboard'
import { openAbove } from '@/platform/pageAbove'
import { tw } from '@/platform/toast'
import { topPage } from '@/platform/topPage'
import { awaitNetwork, loopWaitIOSPrivacy } from '@/platform/waits'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { sleep } from '@/utils/sleep'
import { getMercariProductInfo } from './copiedGoods'

const longestText = 524_288

/** Goods links alone are remembered: what else people copy, passwords among it, is not ours to keep. */
function remember(text: string) {
  if (getMercariMid(text))
    safeSetStorageSync('lastSetClipBoardData', text)
  else
    removeStorageSync('lastSetClipBoardData')
}

// What is copied in the client is no find.
onCopy(remember)

function mayRead(): boolean {
  if (!['android_cn', 'ios_cn'].includes(getAppPlatform()))
    return false
  if (!getStorageSync('canUseClipBoardAnalysis')) {
    safeSetStorageSync('canUseClipBoardAnalysis', 1)
    return false
  }
  return !useSetting().disClipBoardRead && useApp().isLogin
}

async function offerCopiedGoods() {
  await sleep(300)
  if (!mayRead())
    return
  await loopWaitIOSPrivacy()
  await awaitNetwork()
  // Its result takes the place of the page in front.
  while (isAnyPaying())
    await sleep(300)
  if (topPage().includes('subPackages/pages/purchasingAgent/index'))
    return

  const text = await readClipboard()
  if (!text || text.length > longestText || text === getStorageSync('lastSetClipBoardData'))
    return
  remember(text)
  const id = getMercariMid(text)
  if (!id)
    return
  const goods = await getMercariProductInfo(id)
  // Something else has been copied while the service was asked.
  if (text !== getStorageSync('lastSetClipBoardData'))
    return
  if (!goods.canBuy) {
    tw($t('clipBoard.mercariCanNotBuyTips'), 'none', 3000)
    return
  }
  safeSetStorageSync('lastClipboardGoodsInfo', goods)
  await openAbove('/subPackages/pagesB/fastSearch/fastSearchDialogPage')
}

/** Each time the client comes to the front: offers a product whose link was copied elsewhere, once. Failures are silent. */
export const clipBoardAnalysis = () => offerCopiedGoods().catch(() => {})
