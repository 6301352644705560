import { config } from './build'
import { CN_WEB, COM_WEB, EN_WEB, ownHosts, PRE_RELEASE_API, PRE_RELEASE_WEB, productionApis, sandboxHost, TEST_API, TEST_WEB } from './hosts'
import { ensureDefaultNetworkLineMode, getManualDomainByMode } from './lines'
import { EXPIRE, getStorageSync, safeSetStorageSync } from './storage'

/** The API host that a developer chose; what is no web address counts as none. */
export function getDebugCustomDomain(): string {
  const host = getStorageSync('debug_diy_envApi')
  return typeof host === 'string' && /^https?:\/\/[\w[]\S*$/i.test(host) ? host : ''
}

export const setDebugCustomDomain = (host: string) => safeSetStorageSync('debug_diy_envApi', host)

/** The API host of this moment: a change of the line or of the custom host counts from the next call on. */
export const getRuntimeRequestDomain = () => getDebugCustomDomain() || getManualDomainByMode()

/** Whether an address leads to one of the client's own API or web hosts. */
export function isOwnHost(address: string): boolean {
  const host = address.match(/^https?:\/\/[^/?#]+/)?.[0]
  return host !== undefined && [getRuntimeRequestDomain(), ...ownHosts].includes(host)
}

/** Nobody answers at the reserved hosts that stand for the real ones, so who went there comes back at the next start. */
function startAtSandbox() {
  const host = getDebugCustomDomain()
  if (!host || /\.example(?::\d+)?$/.test(host))
    setDebugCustomDomain(sandboxHost)
}

/** Which build this is, or the one that a developer chose. */
export const getAppPlatform = () => getStorageSync('Zorvik_appPlatform') || config.appPlatform

/** The store that gave this build out, or the one that a developer chose; the empty text for none. Starting writes it down. */
export const getStore = () => getStorageSync('adProType')

if (sandboxHost)
  startAtSandbox()
ensureDefaultNetworkLineMode()
const apiHost = getRuntimeRequestDomain()

export const isProd = productionApis.includes(apiHost)
export const isTest = apiHost === TEST_API
export const isPreProd = apiHost === PRE_RELEASE_API

export type MallBrand = 'chs' | 'cht' | 'en'

/** The web malls that belong to the service in use. Those for trying out have a single one. */
export const webMalls: { chs: string } & Partial<Record<MallBrand, string>> = isTest
  ? { chs: TEST_WEB }
  : isPreProd ? { chs: PRE_RELEASE_WEB } : { chs: CN_WEB, cht: COM_WEB, en: EN_WEB }

const isMainlandBuild = ['android_cn', 'ios_cn'].includes(getAppPlatform())

/** Worked out once at the start; it holds until the next one. */
export const configs = {
  HTTP_REQUEST_URL: apiHost,
  HTTP_H5_URL: (!isMainlandBuild && webMalls.cht) || webMalls.chs,
  HEADER: { 'content-type': 'application/json' },
  HEADERPARAMS: { 'content-type': 'application/x-www-form-urlencoded' },
  TOKENNAME: 'Authori-zation',
  LANGKEY: 'lang',
  EXPIRE,
  LIMIT: 10,
  /** The id that this client has at the service for captchas. */
  TENCENT_CAPTCHA_APP_ID: '190837465', // to be filled in
}

/** The web mall for pages that only it has: one for all users, wherever their client is from. */
export const mallHost = webMalls.chs
