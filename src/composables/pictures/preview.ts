import { saveImage } from '@/composables/pictures/savePicture'
import { cdnUrl } from '@/config/pictures'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Opens pictures in full size in the phone's own viewer, where holding one offers to save it. */
export function previewPictures(pictures: string[], current: number, onOpened?: (urls: string[]) => void) {
  const urls = pictures.map(cdnUrl)
  uni.previewImage({
    urls,
    current,
    longPressActions: {
      itemList: [$t('photo_recognition.savePicture')],
      success: ({ index }) => saveImage(urls[index]),
    },
    success: () => onOpened?.(urls),
    fail: () => tw('预览图片失败'),
  })
}
