import type { HomeSettings } from './home'
import type { NoticePopUp } from '@/api/configuration'
import { reviewPlatforms } from './reviewReward'
import { bargainingThreshold } from './sellerMessages'
import { tutorialGroups } from './tutorials'

const memberBanners = [
  { pic: '/pictures/strips/2.svg', url: '/pages/tutorial/logistics', jumpType: 'platform', state: true },
  { pic: '/pictures/strips/8.svg', url: '/pages/tutorial/service_description', jumpType: 'platform', state: true },
  { pic: '/pictures/strips/3.svg', url: '/subPackages/pagesOther/discountZone/list', jumpType: 'platform', state: false },
]

const paymentBannerConfig = [{ mobileImg: '/pictures/banners/3.svg', mobileUrl: '/pages/users/user_get_coupon/index', linkType: 2 }]

const couponBanners = [
  { mobileImg: '/pictures/strips/1.svg', mobileUrl: '/pages/users/user_get_coupon/index', configStatus: true },
  { mobileImg: '/pictures/strips/6.svg', mobileUrl: '/subPackages/pages/auction/index', configStatus: false },
  { mobileImg: '/pictures/strips/11.svg', mobileUrl: '/subPackages/pages/invite/index', configStatus: true },
]

/** What the service switches on and off for all clients. */
export const createSettings = (home: HomeSettings) => ({
  /** Corrections of the client's texts; clients fetch them when the version is another one. */
  language: { version: 1, list: { user_address: { city: '市' } } as Record<string, Record<string, string>> },
  switches: {
    isCanDebugReport: 'true',
    isOpenSubscribe: 'true',
    isOneLoginV2: 'true',
    isShowFastSearch: 'true',
    leavingMessageSwitch: 'true',
    openAllSearch: 'true',
    photoV3_switch: 'true',
    quickBuySwitch: 'true',
    riskSwitch: 'true',
    showBalancePaySetting: 'true',
    showCamera: 'true',
    showSwitchWarehouse: 'true',
    isAndroidAITranslate: 'true',
    isIOSAITranslate: 'true',
    mercari_auction_integral_enabled: 'true',
    workOrderEnv: '["chs"]',
  } as Record<string, string>,
  /** What the staff set up for places in the client, by group. A text is a record that was stored broken. */
  groups: { ...home, ...tutorialGroups(), 'APP_PLATFORM_FAVORABLE_COMMENT': [{ platforms: reviewPlatforms }], paymentBannerConfig, 'my-coupons': couponBanners, 'VIP_BANNER': memberBanners } as HomeSettings & Record<string, (object | string)[]>,
  index: {
    serviceType: 'v2',
    isShowReceived: 'true',
    isShowYahooAuctions: 'true',
    isShowYahooAuctionsList: 'true',
    isShowSelfStore: 'true',
    cardPayVersion: true,
    // Guests may open products, so whoever starts the client can look around at once.
    complianceConfig: { appPublishEnable: true },
    msgBargainingAmountThreshold: bargainingThreshold,
    goodsInfoShippingTutorial: '/pictures/tutorials/goods.svg',
    purchaseAgentConfig: [{ shippingTutorial: '/pictures/tutorials/agent.svg' }],
    yzfUrl: 'https://chat.example/visitor',
    consumerHotline: '400-000-0000',
    telephoneServiceSwitch: false,
    popUpsConfig: [] as NoticePopUp[],
  },
})
