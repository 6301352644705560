/** Where everyone lands who asked for a page that isn't there. */
export const homePage = '/pages/index/index'

export const loginPage = '/pages/users/newLogin/index'

/** How goods pages come in on phones. */
export const animationType = { type: 'slide-in-right', duration: 200 } as const
