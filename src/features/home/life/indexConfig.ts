import type { NoticePopUp } from '@/api/configuration'
import type { IndexData } from '@/api/indexData'
import type { Settings } from '@/store/setting'
import { getIndexData } from '@/api/indexData'
import { getAppPlatform } from '@/config/configs'
import { safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { isRecord } from '@/utils/isRecord'

/** What the service's answer means for the settings. The mainland build for iOS always has its auctions. */
export function settingsFrom(data: IndexData, appPlatform: string): Partial<Settings> {
  const agentTutorial = data.purchaseAgentConfig?.[0]?.shippingTutorial
  return {
    roundUpSwitch: data.roundUpSwitch,
    serviceType: data.serviceType || 'v2',
    goodsInfoShippingTutorial: data.goodsInfoShippingTutorial ?? '',
    ...agentTutorial && { purchaseAgentShippingTutorial: agentTutorial },
    isShowReceived: data.isShowReceived,
    isShowSelfStore: data.isShowSelfStore,
    ...appPlatform !== 'ios_cn' && { isShowYahooAuctions: data.isShowYahooAuctions },
    isShowYahooAuctionsList: data.isShowYahooAuctionsList || appPlatform === 'ios_cn',
    temp85Tag: data.temp_85tag,
    msgBargainingAmountThreshold: data.msgBargainingAmountThreshold,
    noAuth: data.complianceConfig.appPublishEnable,
  }
}

/** The notice that the staff set up, with what is kept of how often it was shown. One that can't be read changes nothing. */
function noticeFrom(told: NoticePopUp, kept: NoticePopUp): NoticePopUp {
  const { id, setUp } = told
  if (!id || !isRecord(setUp))
    return kept
  const { typeState = false, oldDay = '', isShow = 0, isPageShow = 0 } = kept
  return {
    ...told,
    setUp: { ...setUp, loginStatus: Number(setUp.loginStatus) || 0, popUpNumber: { ...setUp.popUpNumber, type: Number(setUp.popUpNumber?.type) || 0 } },
    typeState,
    oldDay,
    isShow,
    isPageShow,
  }
}

/** Asks what the service sets for everybody, and puts it where the other pages look for it. */
export async function getIndexConfig() {
  const data = await getIndexData()
  const app = useApp()
  const setting = useSetting()
  setting.setData(settingsFrom(data, getAppPlatform()))
  app.setCreditCardShow(Boolean(data.cardPayVersion))
  app.SET_CHATURL(data.yzfUrl ?? '')
  safeSetStorageSync('categoryConfig', JSON.stringify({ categoryConfig: data.categoryPageConfig, isShowCategory: data.isShowCategory }))
  safeSetStorageSync('chatConfig', JSON.stringify({ consumer_hotline: data.consumerHotline, telephone_service_switch: data.telephoneServiceSwitch }))

  const [notice] = data.popUpsConfig
  if (!isRecord(notice))
    return
  setting.setData({ noticeDialogConfig: { ...setting.noticeDialogConfig, ...notice } })
  app.setPopUpsConfig(noticeFrom(notice, app.popUpsConfig))
}
