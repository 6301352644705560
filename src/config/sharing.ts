import { configs } from './configs'
import { CN_WEB, PROD_CN_API } from './hosts'

/** The account of our mini program at WeChat. */
export const WEIXIN_MINI_PROGRAM = 'gh_brisoma'

/** Where shared links lead. */
export const shareHost = configs.HTTP_REQUEST_URL === PROD_CN_API ? CN_WEB : configs.HTTP_H5_URL

/** On a shared card whose own picture can't be had. */
export const fallbackThumbnail = `${CN_WEB}/static/share/logo.png`
