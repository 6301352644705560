/** The platform codes of all builds; the ones ending in "_cn" are for mainland China. */
export type AppPlatform = 'android_cn' | 'ios_cn' | 'other' | 'ios_other' | 'android_other' | 'other_en' | 'android_en' | 'ios_en'

/** One package serves both systems. */
const isIphone = __PHONE__ && plus.os.name === 'iOS'

/** What this build is. Who wants to know asks `getAppPlatform` and `getStore`, since developers may choose others. */
export const config = {
  appPlatform: (isIphone ? 'ios_cn' : 'android_cn') as AppPlatform,
  appVersion: 40031,
  /** The store that this build is given out by. */
  adProType: isIphone ? 'ios' : 'yyb',
}

/** What the stores know the client by: the `packagename` of the manifest, and the numbers of the apps at Apple's. */
export const packageId = 'android-package.example'
export const appStore = { host: 'https://apps.apple.example', mainlandId: 'mainland-app.example', otherId: 'other-app.example' }
