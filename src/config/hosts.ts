/** The stand-in service that a development build talks to; empty in a released build. */
export const sandboxHost: string = __SANDBOX__ === 'same origin' ? location.origin : __SANDBOX__ // eslint-disable-line no-restricted-globals -- only builds for browsers say so

export const PROD_CN_API = 'https://api.brisoma.example'
export const PROD_COM_API = 'https://api.brisoma-global.example'
export const PROD_COM_API_Q = 'https://api.brisoma-global-q.example'
export const PROD_EN_API = 'https://api.brisoma-english.example'
export const TEST_API = sandboxHost || 'https://test-api.brisoma.example'
export const PRE_RELEASE_API = 'https://pre-api.brisoma.example'
export const LOCAL_API = 'http://local-api.brisoma.example:8100'

export const productionApis = [PROD_CN_API, PROD_COM_API, PROD_COM_API_Q, PROD_EN_API]

/** The service that translates; the first one goes with the production hosts. */
export const PROD_AI_API = 'https://ai.brisoma.example'
export const TEST_AI_API = sandboxHost || 'https://test-ai.brisoma.example'

/** The web mall: the pages that the client opens in its own browser. */
export const CN_WEB = 'https://m.brisoma.example'
export const COM_WEB = 'https://m.brisoma-global.example'
export const EN_WEB = 'https://m.brisoma-english.example'
/** For users from Hong Kong, Macao and Taiwan, who have a mall of their own. */
export const HKMT_WEB = 'https://m.brisoma-hkmt.example'
export const TEST_WEB = sandboxHost || 'https://test-m.brisoma.example'
export const PRE_RELEASE_WEB = 'https://pre-m.brisoma.example'

/** Has the snapshots of bought goods that the web mall doesn't know. */
export const SECOND_SNAPSHOT_WEB = sandboxHost || COM_WEB

/** Where pay providers send their users back to. */
export const OWN_H5_HOSTS = [CN_WEB, COM_WEB, EN_WEB, TEST_WEB, PRE_RELEASE_WEB]

/** The hosts that may learn the user's login. */
export const ownHosts = [...productionApis, TEST_API, PRE_RELEASE_API, LOCAL_API, PROD_AI_API, TEST_AI_API, CN_WEB, COM_WEB, EN_WEB, TEST_WEB, PRE_RELEASE_WEB]

/** The forwarding service. */
export const TRANSFER_DOMAIN_A = sandboxHost || 'https://transfer.brisoma.example'
export const TRANSFER_DOMAIN_B = sandboxHost || 'https://transfer.brisoma-global.example'
export const TEST_TRANSFER_DOMAIN = sandboxHost || 'https://test-transfer.brisoma.example'
export const KOREA_DOMAIN = sandboxHost || 'https://korea.brisoma.example'

/** The new system of the forwarding service: the API that lets users in, and the web pages behind each line. */
export const TRANSFER_API = 'https://parcels-api.brisoma.example'
export const TEST_TRANSFER_API = sandboxHost || 'https://test-parcels-api.brisoma.example'
export const PRE_RELEASE_TRANSFER_API = 'https://pre-parcels-api.brisoma.example'
export const TRANSFER_WEB_A = 'https://parcels.brisoma.example'
export const TRANSFER_WEB_B = 'https://parcels.brisoma-global.example'

/** The forwarding service's web site as texts and pictures name it; users reach it at the host of their line. */
export const TRANSFER_SITE = 'https://www.brisoma.example'

/** Whose pages get the user's login in the client's browser, and may ask anything of the client; `bridgeOrigins()` knows the one that moves. */
export const BRIDGE_ALLOWED_HOSTS = [...OWN_H5_HOSTS, TRANSFER_SITE, TRANSFER_DOMAIN_A, TRANSFER_DOMAIN_B, TEST_TRANSFER_DOMAIN, TRANSFER_WEB_A, TRANSFER_WEB_B]

/** The pay provider whose pages go "back" when the user gives up, though there is nothing to go back to. */
export const PAY_HISTORY_BACK_ORIGIN = 'https://cashier.pay.example'

/** The outside service that customers chat with the staff through. Its tickets are told by the first host and read at the second. */
export const CHAT_WEB = sandboxHost ? `${sandboxHost}/chat` : 'https://chat.example'
export const CHAT_TICKETS_WEB = sandboxHost || 'https://tickets.chat.example'

/** What the test service puts before the addresses of Mercari's pictures. */
export const TEST_PICTURE_PREFIX = 'https://test-files.brisoma.example/'

/** Where the client reports how it is used. */
export const STATISTICS_URL = `${sandboxHost || 'https://stat.brisoma.example'}/stat/report`

/** Where the advertising platform hears what became of its clicks. */
export const AD_CONVERSION_URL = `${sandboxHost || 'https://ads.xiaohongshu.example'}/api/open/conversion`

/** What the developer tools offer to talk to, and the colour by which they show it. */
export const envConfig = {
  envApiList: [
    { url: PROD_CN_API, name: '生产(cn)', color: 'rgba(250, 53, 52,0.7)', alias: 'r' },
    { url: PROD_COM_API, name: '生产(com)', color: 'rgba(250, 53, 52,0.7)', alias: 'r_com' },
    { url: PROD_COM_API_Q, name: '生产(com_q)', color: 'rgba(250, 53, 52,0.7)', alias: 'r_com_q' },
    { url: TEST_API, name: '测试(test)', color: 'rgba(255, 176, 25,0.7)', alias: 'test' },
    { url: PRE_RELEASE_API, name: '预生产', color: 'rgba(255, 69, 0,1)', alias: 'p' },
    { url: LOCAL_API, name: '本地(local)', color: 'rgba(60, 255, 0, 1)', alias: 'local' },
  ],
}
