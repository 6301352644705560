import type { Icon } from '@/components/app-icon/icons'
import { whileLoading } from '@/composables/loading/whileLoading'
import { saveImageToPhoneAlbum } from '@/composables/pictures/savePicture'
import { copyText } from '@/composables/ui/copy'
import { fallbackThumbnail, shareHost } from '@/config/sharing'
import { $t } from '@/locale'
import { canShareToWeixin, shareMiniProgram, sharePicture, shareWebPage } from '@/platform/share'
import { tw } from '@/platform/toast'
import { compressPosterForWeixin, prepareShareThumb } from './pictures'

export const channels = [
  { name: 'wechat', label: 'user_cash.wechat', icon: 'message-circle-filled' },
  { name: 'moments', label: 'goods_details.friends', icon: 'aperture' },
  { name: 'link', label: 'public.copyUrl', icon: 'link' },
  { name: 'poster', label: 'goods_details.savePoster', icon: 'download' },
] as const satisfies { name: string, label: string, icon: Icon }[]

export type Channel = typeof channels[number]['name']

/** What is shared. */
export interface Shared {
  title: string
  /** As the service names it. */
  image: string
  link: string
  /** The page that a card opens in the mini program, with its query. */
  path: string
  /** What stands below the title of the link in WeChat's moments. Without it those get the poster. */
  summary?: string
}

const failed = () => tw($t('goods_details.shareError'))

/** To a friend. Where WeChat is out of reach, the user gets the link to paste there. */
export async function shareWxMp({ title, image, link, path }: Shared) {
  if (!canShareToWeixin)
    return copyText(link)
  const imageUrl = await whileLoading(() => prepareShareThumb(image))
  await shareMiniProgram({ title, imageUrl, path, webUrl: shareHost + path }).catch(failed)
}

/** To WeChat's moments, with the same way out. */
export async function shareLink({ title, link, summary = '' }: Shared) {
  if (!canShareToWeixin)
    return copyText(link)
  await shareWebPage({ href: link, title, summary, imageUrl: fallbackThumbnail }, 'WXSceneTimeline').catch(failed)
}

/** Tells whether it is in the album now. */
export async function saveAppPoster(poster: string): Promise<boolean> {
  try {
    const isSaved = await saveImageToPhoneAlbum(poster)
    if (isSaved)
      tw($t('goods_details.saved'), 'success')
    return isSaved
  }
  catch {
    tw($t('goods_details.savedFail'))
    return false
  }
}

/** To WeChat's moments. Where those are out of reach, the user gets the poster to post there. */
export async function shareAppPoster(poster: string) {
  if (!canShareToWeixin)
    return void await saveAppPoster(poster)
  const file = await whileLoading(() => compressPosterForWeixin(poster), $t('goods_details.getPoster'))
  await sharePicture('WXSceneTimeline', file).catch(failed)
}
