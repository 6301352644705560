/*
 * Turns the service's answer about switches into the client's own settings. `switchConfig` makes
 * the request, has `settingsFrom` translate the answer, stores the outcome with `setData` and then
 * shows or hides the island by the same settings. The translation stores nothing itself, but it
 * does ask for the transfer line and the app's platform, so the same answer can give other
 * settings elsewhere.
 */
import type { Settings } from './setting'
import { getSwitchConfig } from '@/api/configuration'
import { getAppPlatform } from '@/config/configs'
import { KOREA_DOMAIN } from '@/config/hosts'
import { hasManualTransferLine } from '@/config/lines'
import { showIsland } from '@/platform/dynamicIsland'
import { isIos } from '@/platform/systemInfo'
import { parseJson } from '@/utils/json'
import { sharedCall } from '@/utils/sharedCall'
import { useSetting } from './setting'

type Answer = Awaited<ReturnType<typeof getSwitchConfig>>
/**
 * Each setting is mapped to its own name when it is a boolean and to `never` otherwise; the lookup
 * at the end leaves just the boolean names. With it, `switchNames` fails to compile when a key is
 * no boolean setting.
 */
type Flag = { [Name in keyof Settings]: Settings[Name] extends boolean ? Name : never }[keyof Settings]

/** Where the service calls a switch otherwise than the client, or has one for each kind of phone. */
const switchNames = (isIos: boolean) => ({
  isCanDebugReport: 'isCanDebugReport',
  usePayType2: 'usePayType2',
  riskSwitch: 'riskSwitch',
  leavingMessageSwitch: 'leavingMessageSwitch',
  isOneLogin: 'isOneLoginV2',
  isOpenSubscribe: 'isOpenSubscribe',
  openAllSearch: 'openAllSearch',
  auditSwitch: 'auditSwitch',
  mercariAuctionIntegralEnabled: 'mercari_auction_integral_enabled',
  isShowFastSearch: 'isShowFastSearch',
  quickBuySwitch: 'quickBuySwitch',
  showBalancePaySetting: 'showBalancePaySetting',
  showCamera: 'showCamera',
  isDevtools: 'isDevtools',
  use_yiqia: isIos ? 'use_yiqia_ios' : 'use_yiqia_android',
  use_dynamic_island: 'use_dynamic_island',
  isShowAiTranslate: isIos ? 'isIOSAITranslate' : 'isAndroidAITranslate',
  jdWarehouseSwitch: 'showSwitchWarehouse',
  toNewTransferMiniProgram: 'toNewTransferMiniProgram',
  useNewTransferParams: 'useNewTransferParams',
  photoV3Switch: 'photoV3_switch',
  useChtKf: 'useChtKf',
  useChtGD: 'useChtGD',
  isUseSearchOnSaleStatusCache: 'isUseSearchOnSaleStatusCache',
  appThemeBlackAndWhite: 'cnAppThemeBlackAndWhite',
  temp_showLineBanner: 'temp_showLineBanner',
} satisfies Partial<Record<Flag, string>>)

function languagesIn(value: unknown): string[] {
  // JSON that holds something else than an array also ends as an empty list. The members aren't
  // checked to be strings.
  const languages = parseJson(value)
  return Array.isArray(languages) ? languages : []
}

/** What the service's switches mean for the client. A switch is on when it says "true", and only then. */
export function settingsFrom(answer: Answer, isIos: boolean): Partial<Settings> {
  // On an iPhone `use_yiqia` gets its value from `answer.use_yiqia_ios`. A name missing from the
  // answer gives false, not undefined.
  const flags = Object.entries(switchNames(isIos)).map(([flag, name]) => [flag, answer[name] === 'true'])
  return {
    ...Object.fromEntries(flags),
    workOrderEnv: languagesIn(answer.workOrderEnv),
    transferDomainChs: answer.transferDomainChs ?? '',
    transferDomainCht: answer.transferDomainCht ?? '',
    transferDomainMP: answer.transferDomainMP ?? '',
    koreaDomain: answer.koreaDomain || KOREA_DOMAIN,
    ...answer.transferDomain && !hasManualTransferLine() && { transferDomain: answer.transferDomain },
    ...getAppPlatform() === 'ios_cn' && { temp_ios_login_mock: answer.temp_ios_login_mock === 'true', temp_ios_rp_goh5: false },
    goodsImageLongpress: true,
    temp_mp_daigou: true,
    mp_illegal_words: [],
    temp_mp_ban_class: [],
  }
}

const call = sharedCall(getSwitchConfig)

/** Asks the service what it has switched on. When it doesn't answer, everything stays as it was. */
export const switchConfig = () => call.make((answer) => {
  // A null answer is read as an empty one, which puts every switch in `switchNames` to false.
  const settings = settingsFrom(answer ?? {}, isIos())
  useSetting().setData(settings)
  showIsland(Boolean(settings.use_dynamic_island))
}, { anew: true })
