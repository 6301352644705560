import { getStorageSync, removeStorageSync } from '@/config/storage'
import { getMercariMid } from '@/domain/links/marketLink'
import { savedCardsOf } from '@/modules/payment/cardHistory'
import { useApp } from '@/store/app'

/** After an update: what earlier versions kept in the clear goes, and their saved cards are those of the user who is still logged in. */
export function takeOverOldStorage() {
  removeStorageSync('cardHistory')
  if (!getMercariMid(String(getStorageSync('lastSetClipBoardData'))))
    removeStorageSync('lastSetClipBoardData')
  const { isLogin, uid } = useApp()
  return isLogin && savedCardsOf(Number(uid))
}
