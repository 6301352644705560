import type { NoticePopUp } from './configuration'
import type { Notice } from './notices'
import { get } from '@/request'
import { parseSerializedObjectArray } from '@/utils/json'

/** What the service sets for everybody. */
export interface IndexData {
  notice?: Notice[]
  popUpsConfig: NoticePopUp[]
  /** Yuan are shown rounded up. */
  roundUpSwitch: boolean
  isShowReceived: boolean
  isShowYahooAuctions: boolean
  isShowYahooAuctionsList: boolean
  isShowSelfStore: boolean
  temp_85tag: boolean
  complianceConfig: { appPublishEnable: boolean }
  /** From how many yen on a lower price may be offered to a seller. */
  msgBargainingAmountThreshold: number
  serviceType?: string
  /** Cards are charged on a page of their provider. */
  cardPayVersion?: boolean
  /** Pictures of how a purchase goes. */
  goodsInfoShippingTutorial?: string
  purchaseAgentConfig?: { shippingTutorial?: string }[]
  logoUrl?: string
  categoryPageConfig?: unknown
  isShowCategory?: unknown
  /** The customer service: its chat and its phone. */
  yzfUrl?: string
  consumerHotline?: string
  telephoneServiceSwitch?: boolean | string
}

type Flag = 'roundUpSwitch' | 'isShowReceived' | 'isShowYahooAuctions' | 'isShowYahooAuctionsList' | 'isShowSelfStore' | 'temp_85tag'

/** Flags come as booleans, as texts, or not at all. */
type SentIndexData = Omit<IndexData, Flag> & Partial<Record<Flag, boolean | string>>

const isOn = (flag: unknown) => String(flag) === 'true'
const isNotOff = (flag: unknown) => String(flag) !== 'false'

export async function getIndexData(): Promise<IndexData> {
  const data = await get<SentIndexData>('index', undefined, { noAuth: true })
  return {
    ...data,
    popUpsConfig: parseSerializedObjectArray(data.popUpsConfig),
    roundUpSwitch: isOn(data.roundUpSwitch),
    isShowReceived: isOn(data.isShowReceived),
    isShowYahooAuctions: isNotOff(data.isShowYahooAuctions),
    isShowYahooAuctionsList: isOn(data.isShowYahooAuctionsList),
    isShowSelfStore: isNotOff(data.isShowSelfStore),
    temp_85tag: isOn(data.temp_85tag),
    complianceConfig: { appPublishEnable: isOn(data.complianceConfig?.appPublishEnable) },
    msgBargainingAmountThreshold: Number(data.msgBargainingAmountThreshold ?? 5000),
  }
}
