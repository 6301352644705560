/** The platform codes of all builds; the ones ending in "_cn" are for mainland China. */
export type AppPlatform = 'android_cn' | 'ios_cn' | 'other' | 'ios_other' | 'android_other' | 'other_en' | 'android_en' | 'ios_en'

/** What this build is. */
export const config = {
  /** One package serves both systems. */
  appPlatform: (__PHONE__ && plus.os.name === 'iOS' ? 'ios_cn' : 'android_cn') as AppPlatform,
  appVersion: 40031,
  /** The store that this build is given out by. */
  adProType: 'yyb',
}

/** What the stores know the client by. */
export const packageId = 'example.brisoma.app'
export const appStore = { host: 'https://apps.apple.example', mainlandId: '6400000001', otherId: '6400000002' }
