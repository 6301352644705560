import { imageUrlToTempUrl } from '@/composables/pictures/savePicture'
import { cdnUrl, setDomain } from '@/config/pictures'
import { fallbackThumbnail } from '@/config/sharing'
import { sleep } from '@/utils/sleep'

/** A picture that the service names, as a file that can be drawn. */
export async function downloadImageWithRetry(image: string, tries = 3): Promise<string> {
  const url = cdnUrl(image)
  if (!url.startsWith('http'))
    return url
  try {
    return await imageUrlToTempUrl(url)
  }
  catch (error) {
    if (tries <= 1)
      throw error
    await sleep(500)
    return downloadImageWithRetry(image, tries - 1)
  }
}

const mostBytesForWeixin = 70 * 1024

/** The best picture that WeChat takes, or the smallest that can be made. Never fails. */
export async function compressPosterForWeixin(src: string): Promise<string> {
  let file = src
  try {
    for (const quality of [80, 65, 50, 35, 30]) {
      file = (await uni.compressImage({ src, quality })).tempFilePath || src
      if ((await uni.getFileInfo({ filePath: file })).size <= mostBytesForWeixin)
        break
    }
  }
  catch {}
  return file
}

/** The picture of a shared card. Never fails. */
export async function prepareShareThumb(image: string): Promise<string> {
  try {
    const src = await imageUrlToTempUrl(setDomain(cdnUrl(image)))
    return (await uni.compressImage({ src, quality: 78, compressedWidth: 480 })).tempFilePath || src
  }
  catch {
    return fallbackThumbnail
  }
}
