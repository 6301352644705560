/** Where everyone lands who asked for a page that isn't there. */
export const homePage = '/pages/index/index'
