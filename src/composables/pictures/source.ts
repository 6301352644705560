import { $t } from '@/locale'
import { choose } from '../ui/choose'

export type PictureSource = 'album' | 'camera'

/** Asks the user where a picture is to come from; nothing when he thinks better of it. */
export async function choosePictureSource(): Promise<PictureSource | undefined> {
  const choice = await choose([
    { label: $t('photo_recognition.albumSelection'), source: 'album' as const },
    { label: $t('photo_recognition.takePicture'), source: 'camera' as const },
  ])
  return choice?.source
}
