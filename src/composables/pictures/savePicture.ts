import { $t } from '@/locale'
import { saveToAlbum } from '@/platform/album'
import { tw } from '@/platform/toast'
import { requestCustomPermission } from '../device/permission'

/** A copy of a picture on this device, as its path. */
export async function imageUrlToTempUrl(url: string): Promise<string> {
  const { statusCode, tempFilePath } = await uni.downloadFile({ url })
  if (statusCode !== 200)
    throw new Error(`No picture at ${url}: ${statusCode}`)
  return tempFilePath
}

/** Puts a picture into the album. False when the user doesn't allow that. */
export async function saveImageToPhoneAlbum(filePath: string): Promise<boolean> {
  if (!await requestCustomPermission('album'))
    return false
  await saveToAlbum(filePath)
  return true
}

/** Saves the picture at an address, and says how that went. */
export async function saveImage(url: string) {
  try {
    if (await saveImageToPhoneAlbum(await imageUrlToTempUrl(url)))
      tw($t('public.saveAlbumSuccess'), 'success')
  }
  catch {
    tw($t('goods_details.savedFail'))
  }
}
