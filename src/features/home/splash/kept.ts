import type { SplashRecord } from '@/domain/home/splash'
import { getOpenScreenConfigList } from '@/api/advertising'
import { pictureFor } from '@/config/pictures'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { isTooSoon, pickSplash, readShownMap, withShown } from '@/domain/home/splash'
import { deletePicture, savePicture } from '@/platform/savedPictures'
import { getSysInfo } from '@/platform/systemInfo'
import { recordsIn } from '@/utils/recordsIn'

/** An advertisement whose picture lies on this device, and where it came from. */
export type KeptSplash = SplashRecord & { originalImageUrl?: string }

const isWebAddress = (address: string) => /^https?:\/\//.test(address)

const keptRecords = () => recordsIn<KeptSplash>(getStorageSync('Zorvik_openScreenCacheData'))

/** The advertisement for this start, from what earlier starts kept; from now on it counts as shown. */
export function takeSplash(): KeptSplash | undefined {
  if (isTooSoon(Number(getStorageSync('Zorvik_openScreenLastShowTs'))))
    return undefined
  const shown = readShownMap(getStorageSync('Zorvik_openScreenShownMap'))
  const record = pickSplash(keptRecords(), shown)
  if (record) {
    safeSetStorageSync('Zorvik_openScreenLastShowTs', Date.now())
    safeSetStorageSync('Zorvik_openScreenShownMap', JSON.stringify(withShown(shown, record)))
  }
  return record
}

/** The same record with its picture on this device; with the service's address when it can't be had now. */
async function withPicture(record: SplashRecord, saved: Map<string | undefined, string>): Promise<KeptSplash> {
  const { imageUrl } = record
  if (!imageUrl || !isWebAddress(imageUrl))
    return record
  const path = saved.get(imageUrl) ?? await savePicture(pictureFor(imageUrl)).catch(() => imageUrl)
  return { ...record, imageUrl: path, originalImageUrl: imageUrl }
}

/** Fetches the advertisements and their pictures for the next start. */
export async function prefetchAndCacheConfig() {
  const answer = await getOpenScreenConfigList({ platform: (getSysInfo().osName ?? '').toLowerCase() })
  const saved = new Map(keptRecords().filter(({ imageUrl }) => imageUrl && !isWebAddress(imageUrl)).map(record => [record.originalImageUrl, record.imageUrl]))
  const records: KeptSplash[] = []
  // One after the other: the home page needs the network more.
  for (const record of recordsIn<SplashRecord>(answer))
    records.push(await withPicture(record, saved))

  const pictures = records.filter(record => record.originalImageUrl && !isWebAddress(record.imageUrl)).map(({ imageUrl }) => imageUrl)
  const before = [getStorageSync('Zorvik_openScreenLocalImages') || [], getStorageSync('Zorvik_openScreenLocalImage') || []].flat()
  if (records.length > 0) {
    safeSetStorageSync('Zorvik_openScreenCacheData', records)
    safeSetStorageSync('Zorvik_openScreenLocalImages', pictures)
  }
  else {
    removeStorageSync('Zorvik_openScreenCacheData')
    removeStorageSync('Zorvik_openScreenLocalImages')
  }
  removeStorageSync('Zorvik_openScreenLocalImage')
  await Promise.all(before.filter(path => !pictures.includes(path)).map(deletePicture))
}
