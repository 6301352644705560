/** Where everyone lands who asked for a page that isn't there. */
export const homePage = '/pages/index/index'

export const loginPage = '/pages/users/newLogin/index'

export const searchPage = '/subPackages/search/search/index'
export const siteResultsPage = '/subPackages/search/goodsList/index'
export const allSiteResultsPage = '/subPackages/search/goods_allSearchList/goods_allSearchList'

/** Where a site is entered: by its categories, or by a home page of its own. */
export const categoryPage = '/subPackages/pagesOther/goods_cate/goods_cate'
export const siteHomePage = '/subPackages/pagesOther/template_based/index'

/** How goods pages come in on phones; `uni.navigateTo({ url, ...slideIn })` has it in that call's words. */
export const animationType = { type: 'slide-in-right', duration: 200 } as const
export const slideIn = { animationType: animationType.type, animationDuration: animationType.duration }
