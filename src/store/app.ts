import type { NoticePopUp } from '@/api/configuration'
import type { UserInfo } from '@/domain/account/user'
import type { SiteRecord } from '@/domain/sites/site'
import { defineStore } from 'pinia'
import { getAnnualTimeRange } from '@/api/configuration'
import { getTheTotalNumberOfunReadMessage } from '@/api/notices'
import { getExchangeRate, getUserInfo } from '@/api/user'
import { getAppPlatform } from '@/config/configs'
import { pictureFor } from '@/config/pictures'
import { getStorageSync, removeStorageSync } from '@/config/storage'
import { USER_STORAGE_KEYS } from '@/config/storageKeys'
import { defaultCurrency } from '@/domain/money/currency'
import { defaultSites, findSiteByValue, isAgentSite, isSameSite, keptSites, normalizeOriginSiteList, normalizeSiteValue, validSiteValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { getSysInfo } from '@/platform/systemInfo'
import { getWindowInfo } from '@/platform/windowInfo'
import { keepRecordsOf } from '@/tracking/records/owner'
import { statCollect } from '@/tracking/statistics/collector'
import { isCurrent } from '@/utils/serviceTime'
import { useBrowseTask } from './browseTask'
import { useQuickBuy } from './quickBuy'
import { useSearch } from './search'
import { setters } from './setters'
import { useSetting } from './setting'
import { useVipTasks } from './vipTasks'

const tabs = [
  { path: 'index', text: 'tabbar.index', icon: 'house' },
  { path: 'site', text: 'tabbar.category', icon: 'layout-grid' },
  { path: 'order_addcart', text: 'tabbar.addcart', icon: 'shopping-cart' },
  { path: 'my', text: 'tabbar.my', icon: 'user' },
] as const

export type Tab = typeof tabs[number]['path']

/** Takes the place of the first tab on a home page that is scrolled further than this. */
const backToTop = { path: 'index', text: 'common.backTop', icon: 'arrow-up-to-line' } as const
const isHomeFarDown = ({ indexScrollTop }: { indexScrollTop: number }) => indexScrollTop > 400

function startSites(): SiteRecord[] {
  const kept = keptSites<SiteRecord>(getStorageSync('Zorvik_origin_site_list_cache'), Date.now())
  return kept?.isFresh ? kept.sites : defaultSites($t('common.mercariHeadText'), $t('common.mercariIntroduce'))
}

function start() {
  const rawSiteData = startSites()
  return {
    /** Empty for a guest. */
    token: '',
    openId: '',
    uid: null as number | string | null,
    /** Who was logged in before, while pages are open that may still show what is theirs. */
    formerUid: null as number | string | null,
    /** Empty for a guest, and until it has arrived. */
    userInfo: {} as Partial<UserInfo>,
    /** The grade that the user has reached and isn't congratulated on yet; 0 for none. */
    newGrade: 0,
    exchangeRateFrontResp: defaultCurrency,

    /** All sites that the service told. */
    rawSiteData,
    siteDataStatus: (rawSiteData.length > 1 ? 'ready' : 'idle') as 'idle' | 'loading' | 'ready' | 'error',
    /** The site that a search begins with. */
    currentSiteValue: rawSiteData[0].value,

    /** The address of the customer service's chat. */
    chatUrl: '',
    creditCardShow: false,
    popUpsConfig: { setUp: { loginStatus: 0, popUpNumber: { type: 0 } } } as NoticePopUp,
    /** The floating tips of the home page that are hidden. */
    closedTipIds: [] as number[],
    newsUnreadNum: 0,
    numberOfLuckyDraws: 0,
    isInAnnualTimeRange: false,
    /** The countries that parcels are forwarded to. */
    obtainCountryCode: [] as object[],

    /** For sure: it may have been opened on its side. */
    isUpright: false,
    /** How far the home page is scrolled, in pixels. */
    indexScrollTop: 0,
    /** An order for an auction of Mercari failed because the price has changed; the product's page tells so, and clears it. */
    mercariAuctionPriceCheck: false,
    /** The purchasing agent's home is to empty its link field when it is shown. */
    isClearPALink: false,
  }
}

/** What more than one screen needs to know: the user, the sites, and what the service told at the start. */
export const useApp = defineStore('app', {
  state: start,

  persist: {
    LOGIN_STATUS_TOKEN: 'token',
    OPEN_ID: 'openId',
    UID: 'uid',
    USER_INFO: 'userInfo',
    exchangeRateFrontResp: 'exchangeRateFrontResp',
    SiteValue: 'currentSiteValue',
    chatUrl: 'chatUrl',
    creditCardShow: 'creditCardShow',
    popUpsConfig: 'popUpsConfig',
    newsUnreadNum: 'newsUnreadNum',
    newGrade: 'newGrade',
  },

  getters: {
    isLogin: ({ token }) => token !== '',
    /** A user by the area of the account, a guest by where the service sees them. */
    IS_MAINLAND_USER: ({ token, userInfo }): boolean => token ? userInfo.areaCode === 'CN' : !useSetting().isAbroadIp,
    /** Searching by a photograph is offered. */
    isShowCamera(): boolean {
      return this.isLogin && Boolean(this.userInfo.phone) && useSetting().showCamera
    },

    /** The sites that this user is told of. */
    siteData(): SiteRecord[] {
      return normalizeOriginSiteList(this.rawSiteData, {
        isLogin: this.isLogin,
        userInfo: this.userInfo,
        appPlatform: getAppPlatform(),
      })
    },
    /** One site alone may be the one that is known before the service told any. */
    siteDataReady(): boolean {
      return this.siteData.length > 1
    },
    currentSiteInfo(): Partial<SiteRecord> {
      return findSiteByValue(this.siteData, this.currentSiteValue) ?? this.siteData[0] ?? {}
    },

    /** Where the small picture of a site lies, that stands on what the site sells; empty when there is none. */
    siteLogo({ rawSiteData }): (site?: string) => string {
      const logos = new Map(rawSiteData.map(({ value, shoppingCartImg }) => [normalizeSiteValue(value), shoppingCartImg && pictureFor(shoppingCartImg)]))
      return site => logos.get(normalizeSiteValue(site)) || ''
    },

    systemPlatform: () => getSysInfo().platform,
    /** Measured once, and again when the phone stands upright, since measuring takes phones a while. */
    window: ({ isUpright }) => ({ ...getWindowInfo(), isUpright }),
    /** What a screen has between the status bar and the edge that gestures need, in pixels. */
    visualHeight(): number {
      return this.window.system.safeArea?.height ?? this.window.system.windowHeight
    },
    windowHeight(): string {
      return `${this.visualHeight}px`
    },

    isHomeFarDown,
    /** The tabs as they are shown on one of them. */
    tabbarList: state => (current: Tab) => {
      const [first, ...others] = tabs
      return [current === 'index' && isHomeFarDown(state) ? backToTop : first, ...others]
        .map(({ text, ...tab }) => ({ ...tab, name: $t(text) }))
    },
  },

  actions: {
    ...setters<ReturnType<typeof start>>()({
      UPDATE_LOGIN: 'token',
      SET_OPEN_ID: 'openId',
      SET_CHATURL: 'chatUrl',
      setCreditCardShow: 'creditCardShow',
      setPopUpsConfig: 'popUpsConfig',
      setnumberOfLuckyDraws: 'numberOfLuckyDraws',
      setobtainCountryCode: 'obtainCountryCode',
      INIT_CLOSED_TIP_IDS: 'closedTipIds',
      setIndexScrollTop: 'indexScrollTop',
    }),

    LOGIN({ token }: { token: string }) {
      this.token = token
      useQuickBuy().preloadConfig()
    },
    LOGOUT() {
      this.token = ''
      this.formerUid = this.uid ?? this.formerUid
      this.uid = null
      this.forgetUser()
    },
    /** A login may take the place of another without a logout between them. */
    SETUID(uid: number | string) {
      if (this.uid && String(this.uid) !== String(uid)) {
        this.forgetUser()
        useQuickBuy().preloadConfig()
      }
      this.uid = uid
      keepRecordsOf(uid)
    },
    /** Drops what the next user of this phone must neither see nor go on with. */
    forgetUser() {
      statCollect.setUserId()
      this.openId = ''
      this.userInfo = {}
      this.newGrade = 0
      this.exchangeRateFrontResp = defaultCurrency
      this.newsUnreadNum = 0
      useQuickBuy().clearConfig()
      useBrowseTask().clearTask()
      useVipTasks().$reset()
      useSearch().$patch({ keywordAppeal: '', searchAppeal: '' })
      USER_STORAGE_KEYS.forEach(removeStorageSync)
    },

    UPDATE_USERINFO(user: UserInfo) {
      statCollect.setUserId(user.userCode)
      this.userInfo = user
      this.exchangeRateFrontResp = user.exchangeRateFrontResp ?? this.exchangeRateFrontResp
      if (user.transferType === 1 && isSameSite(this.currentSiteValue, 'BUNJANG'))
        this.currentSiteValue = this.siteData[0]?.value ?? ''
    },
    /** Changes one field of the user's record. */
    changInfo<Field extends keyof UserInfo>({ amount1, amount2 }: { amount1: Field, amount2: UserInfo[Field] }) {
      this.UPDATE_USERINFO({ ...this.userInfo as UserInfo, [amount1]: amount2 })
    },
    async USERINFO() {
      const { token } = this
      const user = await getUserInfo()
      // Who has logged out meanwhile stays logged out.
      if (this.token !== token)
        return user
      // A reset password brings a login without saying whose it is.
      if (user.uid)
        this.SETUID(user.uid)
      this.UPDATE_USERINFO(user)
      return user
    },
    /** Reads the user's record anew, and notices when the grade has risen. */
    async checkGrade() {
      const { uid, grade } = this.userInfo
      await this.USERINFO()
      const now = this.userInfo
      if (grade && now.grade && now.uid === uid && now.grade > grade)
        this.newGrade = now.grade
    },
    async getExchangeRateData() {
      const { token } = this
      const currency = await getExchangeRate()
      if (currency && this.token === token)
        this.exchangeRateFrontResp = currency
      return currency
    },

    /** Makes a site the current one; an empty key and the purchasing agent keep the old one. */
    setSiteValue(value: string) {
      if (value && !isAgentSite(value))
        this.currentSiteValue = value
      this.checkCurrentSite()
    },
    setRawSiteData(sites: SiteRecord[]) {
      this.rawSiteData = sites
      this.checkCurrentSite()
    },
    /** The current site is one that exists and can be searched, as far as that is known. */
    checkCurrentSite() {
      if (this.siteDataReady)
        this.currentSiteValue = validSiteValue(this.currentSiteValue, this.siteData, this.rawSiteData)
    },

    async getNewsUnreadNum() {
      const { token, isLogin } = this
      const count = isLogin ? await getTheTotalNumberOfunReadMessage() : 0
      if (this.token === token)
        this.setNewsUnreadNum(count)
    },
    setNewsUnreadNum(count: number) {
      this.newsUnreadNum = Math.max(0, Number(count) || 0)
    },
    /** Finds out whether the report of the year is offered at present. */
    async getAnnualTimeRange() {
      const range = await getAnnualTimeRange().catch(() => null)
      if (range)
        this.isInAnnualTimeRange = isCurrent(range)
    },

    ADD_CLOSED_TIP_ID(id: number) {
      this.closedTipIds = [...new Set([...this.closedTipIds, id])]
    },
    REMOVE_CLOSED_TIP_ID(id: number) {
      this.closedTipIds = this.closedTipIds.filter(other => other !== id)
    },
  },
})
