import type { VersionConfig } from '@/api/configuration'
import type { Settings } from '@/store/setting'
import { appStore, packageId } from '@/config/build'
import { addQuery } from '@/utils/address'

/** What the update page says to who has this version; nothing when there is no newer one, or it is told only in part. */
export function updateFor(installed: number, { version, versionName, minVersion, updateMsg, updateUrl }: VersionConfig): Settings['appUpdate'] | undefined {
  if (!version || !versionName || !minVersion || !updateMsg || !updateUrl || !(installed < Number(version)))
    return undefined
  return { url: updateUrl, version: versionName, message: updateMsg.split('\n'), canClose: !(installed < Number(minVersion)) }
}

const stores: Partial<Record<string, string>> = {
  vivo: `vivomarket://details?id=${packageId}`,
  oppo: `oppomarket://details?packagename=${packageId}`,
  mi: `mimarket://details?id=${packageId}`,
  huawei: `appmarket://details?id=${packageId}`,
  honor: `honormarket://details?id=${packageId}`,
  yyb: `android://details?id=${packageId}`,
  android_other: `market://details?id=${packageId}`,
  ios_other: `${appStore.host}/app/id${appStore.otherId}`,
  ios_cn: `${appStore.host}/app/id${appStore.mainlandId}`,
}

/** The client's page in the store that gave this build out. Only mainland builds for Android have several. */
export const storeAddress = (appPlatform: string, channel: string) => stores[appPlatform] ?? stores[channel]

/** Where the update is had without a store. Our own download page needs no landing page. */
export function webUpdateAddress(url: string, landingPageId: string, isAndroid: boolean): string {
  const address = url.includes('/public/appDownload') ? url : addQuery(url, { id: landingPageId })
  // What is encoded already stays as it is.
  return isAndroid ? address : encodeURI(address).replace(/%25([\da-f]{2})/gi, '%$1')
}
