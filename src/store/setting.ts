import type { Change } from './change'
import { defineStore } from 'pinia'
import { KOREA_DOMAIN } from '@/config/hosts'
import { getTransferDomainByMode, hasManualTransferLine } from '@/config/lines'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { apply } from './change'

/** Kept, so that a restart doesn't wait for the service to know them. */
const kept = () => ({
  /** A message to the seller can go before an order. */
  leavingMessageSwitch: false,
  /** Amounts are rounded up. */
  roundUpSwitch: false,
  riskSwitch: false,
  isCanDebugReport: true,
  useChtGD: false,
  quickBuySwitch: false,
  showBalancePaySetting: false,
  mercariAuctionIntegralEnabled: false,
  /** The user can choose between warehouses. */
  jdWarehouseSwitch: false,
  toNewTransferMiniProgram: false,
  useNewTransferParams: false,
  transferDomainChs: '',
  transferDomainCht: '',
  transferDomainMP: '',
  koreaDomain: KOREA_DOMAIN,
  /** The check-in page to open. */
  newVersionCheckIn: '',
  loginPageConfigData: { isActive: false } as Record<string, unknown>,
  noticeDialogConfig: { checked: false } as Record<string, unknown>,

  // What the user chose.
  /** Personalised recommendations. */
  individuationStatus: true,
  disScreenshotShare: false,
})

/** Kept too, but what versions before the sixth kept of them is forgotten. */
const renewed = () => ({
  /** The way to the customer service, "v1" or "v2". */
  serviceType: 'v2',
  /** Pictures of how a purchase goes. */
  goodsInfoShippingTutorial: '',
  purchaseAgentShippingTutorial: '',
  isShowReceived: false,
  isShowYahooAuctions: true,
  isShowYahooAuctionsList: true,
  isShowSelfStore: true,
  usePayType2: true,
  /** Buying through the agent is offered. */
  temp_mp_daigou: true,
  mp_illegal_words: [] as string[],
  temp_mp_ban_class: [] as string[],
  temp_showLineBanner: false,
  /** The customer service chats through an outside service. */
  use_yiqia: false,
  useChtKf: false,
  /** Photo search. */
  showCamera: false,
  /** The languages that work orders are served in. */
  workOrderEnv: [] as string[],
  /** A login with one tap through the phone's carrier. */
  isOneLogin: true,
  isUseSearchOnSaleStatusCache: true,
  goodsImageLongpress: true,
  isDevtools: false,
  isOpenSubscribe: false,
  isShowFastSearch: false,
  openAllSearch: false,
  isShowAiTranslate: false,
  auditSwitch: false,
  /** The host of the forwarding service's web pages. */
  transferDomain: getTransferDomainByMode(),

  // What the user chose.
  searchOpenTranslate: false,
  disClipBoardRead: false,
})

/** Not kept. */
const passing = () => ({
  /** The update that waits. */
  appUpdate: { url: '', version: '', message: [] as string[], canClose: true },
  isShowNoticeDialog: false,
  isAbroadIp: false,
  temp85Tag: true,
  temp_ios_rp_goh5: true,
  temp_ios_login_mock: false,
  /** The client is shown in grey. */
  appThemeBlackAndWhite: false,
  photoV3Switch: false,
  use_dynamic_island: false,
  /** Guests may look around. */
  noAuth: false,
  /** The price in yen from which a seller is asked for a lower one. */
  msgBargainingAmountThreshold: 5000,
})

export type Settings = ReturnType<typeof kept> & ReturnType<typeof renewed> & ReturnType<typeof passing>

const fieldsOf = (part: () => Partial<Settings>) => Object.keys(part()) as (keyof Settings)[]

/** True once, for who comes from an older version or is new. */
function isNewVersion(): boolean {
  if (getStorageSync('Zorvik_vuex_setting_v6'))
    return false
  safeSetStorageSync('Zorvik_vuex_setting_v6', 'true')
  return true
}

/** What the service switches on and off, and what the user prefers. */
export const useSetting = defineStore('setting', {
  state: (): Settings => ({ ...kept(), ...renewed(), ...passing() }),

  persist: { Zorvik_vuex_setting: [...fieldsOf(kept), ...fieldsOf(renewed)] },
  startAnew: () => [
    ...isNewVersion() ? fieldsOf(renewed) : [],
    // The host of a line that the user chose may have moved.
    ...hasManualTransferLine() ? ['transferDomain' as const] : [],
  ],

  actions: {
    setData(change: Change<Settings>) {
      apply(change, this.$state)
    },
  },
})
