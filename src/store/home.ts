import type { HomeBackground, HomeBanner, HomeCategory, HomeGroups } from '@/domain/home/home'
import { defineStore } from 'pinia'
import { getConfigData } from '@/api/configuration'
import { getNewHomeClassify } from '@/api/home'
import { config } from '@/config/build'
import { cdnUrl } from '@/config/pictures'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { defaultBgConfig, isBannerShown, isCategory, noHomeGroups, sortCategories, withBackground } from '@/domain/home/home'
import { parseJson } from '@/utils/json'
import { recordsIn } from '@/utils/recordsIn'
import { sharedCall } from '@/utils/sharedCall'
import { useApp } from './app'
import { setters } from './setters'

const call = sharedCall(() => getConfigData<HomeGroups>(Object.keys(noHomeGroups()).join()))

const shownBanners = (banners: HomeBanner[]) => banners.filter(banner => isBannerShown(banner, config.appVersion))

const start = () => ({
  ...noHomeGroups(),
  /** Those of the last start, until the service has answered. */
  newHomeBanner: shownBanners(recordsIn(parseJson(getStorageSync('homeBanner')))),
  /** All categories that there are; `newHomeClassify` has those that the user wants to see. */
  allClassify: [] as HomeCategory[],
  /** Until the first answer or failure. */
  homeConfigLoading: true,

  /** The look that comes next, once its picture is there. */
  awaitedLook: null as HomeBackground | null,
  homeLayoutBg: '',
  homeLayoutBgColor: '',
  searchBarStyleType: '',
  categoryTextColor: '',
  /** Under the chosen category; a gradient. */
  categoryActiveHighlightBackground: '',
  couponColor: '',

  bannerAutoPlay: false,
  bannerIndex: 0,
  /** Its place among the tabs. */
  activeCategory: null as number | null,
  activeCategoryId: null as number | string | null,
  activeCategoryName: null as string | null,
})

/** Light tabs and signs stand on this when their picture can't be had. */
const groundOfLightSigns = 'linear-gradient(#ff3d58 50%, #f8f8f8)'

/** What the staff set up for the home page, and which part of it is shown. */
export const useHome = defineStore('home', {
  state: start,

  getters: {
    /** The `background-image` of the page's top; empty for the plain look. */
    headerBackground: ({ homeLayoutBg, searchBarStyleType }) => [
      homeLayoutBg && `url(${JSON.stringify(cdnUrl(homeLayoutBg))})`,
      searchBarStyleType && searchBarStyleType !== 'default' && groundOfLightSigns,
    ].filter(Boolean).join(', '),
  },

  actions: {
    ...setters<ReturnType<typeof start>>()({
      set_newHomeClassify: 'newHomeClassify',
      setBannerAutoPlay: 'bannerAutoPlay',
      setBannerIndex: 'bannerIndex',
      setActiveCategory: 'activeCategory',
      setActiveCategoryId: 'activeCategoryId',
      setActiveCategoryName: 'activeCategoryName',
      setHomeLayoutBg: 'homeLayoutBg',
      setHomeLayoutBgColor: 'homeLayoutBgColor',
      setSearchBarStyleType: 'searchBarStyleType',
      setCategoryTextColor: 'categoryTextColor',
      setCouponColor: 'couponColor',
    }),
    setCategoryActiveHighlightBackground(line: Pick<HomeBackground, 'activeLineColorStart' | 'activeLineColorEnd'>) {
      const { activeLineColorStart, activeLineColorEnd } = line.activeLineColorStart && line.activeLineColorEnd ? line : defaultBgConfig
      this.categoryActiveHighlightBackground = `linear-gradient(270deg, ${activeLineColorEnd} 0%, ${activeLineColorStart} 100%)`
    },
    /** Gives the top of the page the look of a banner or category, or the common one. The last look stays until the new one's picture is there. */
    showBackground(background: HomeBackground = defaultBgConfig) {
      this.couponColor = background.couponColor
      const isFirst = !this.searchBarStyleType
      if (background.bgImage && background.bgImage !== this.homeLayoutBg && !isFirst)
        this.awaitedLook = background
      else
        this.takeLook(background)
    },
    takeLook(background: HomeBackground) {
      this.awaitedLook = null
      this.homeLayoutBg = background.bgImage
      this.homeLayoutBgColor = background.bgColor
      this.searchBarStyleType = background.navStyle
      this.categoryTextColor = background.navFontColor
      this.setCategoryActiveHighlightBackground(background)
    },

    /** Tells whether it came. What is shown stays meanwhile. */
    async fetchHomeConfig() {
      const hasCome = await call.make(async ({ newHomeClassify, newHomeBanner, ...others }) => {
        Object.assign(this, others)
        if (newHomeBanner) {
          this.newHomeBanner = shownBanners(newHomeBanner)
          safeSetStorageSync('homeBanner', JSON.stringify(newHomeBanner))
        }
        if (newHomeClassify)
          await this.updateSortedClassify(newHomeClassify.filter(isCategory).map(withBackground))
      }).then(() => true, () => false)
      this.homeConfigLoading = false
      return hasCome
    },
    /** Shows the given categories, or all that the staff set up, as this user wants them. */
    async updateSortedClassify(categories?: HomeCategory[]) {
      this.allClassify = categories ?? this.allClassify
      const { isLogin, token } = useApp()
      const order = isLogin ? await getNewHomeClassify().catch(() => null) : null
      // Another user, or a guest, is asked for apart.
      if (token === useApp().token)
        this.newHomeClassify = order?.length ? sortCategories(this.allClassify, order) : this.allClassify
    },
  },
})
