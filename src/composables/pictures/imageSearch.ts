import type { PictureSource } from './source'
import { getStore } from '@/config/configs'
import { cdnUrl } from '@/config/pictures'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { getImageSubmitEntryPage, searchFunnel } from '@/tracking/funnels'
import { Debounce } from '@/utils/debounce'
import { requestCustomPermission } from '../device/permission'
import { uigo } from '../navigation/uigo'
import { choose } from '../ui/choose'
import { imageUrlToTempUrl, saveImage } from './savePicture'
import { choosePictureSource } from './source'

const reasons: Record<PictureSource, string> = {
  album: '即将访问您手机相册用于选择照片搜索相似商品',
  camera: '即将调用您的摄像头用于拍照搜索相似商品',
}

/** One store wants users to be told beforehand, once. */
async function consents(source: PictureSource): Promise<boolean> {
  const key = `get_jurisdiction_${source}` as const
  if (getStore() !== 'huawei' || getStorageSync(key) === 1)
    return true
  const { confirm } = await uni.showModal({ title: '提示', content: reasons[source] })
  return confirm && safeSetStorageSync(key, 1)
}

function openImageSearch(source: PictureSource | '商品图片', data: { imgTempUrl?: string, originSite: string }) {
  searchFunnel.trackWithEvent('searchImageSubmitClick', { 图片来源: source, 入口来源: getImageSubmitEntryPage() })
  uigo({ path: '/subPackages/pagesB/imageSearch', data })
}

/**
 * Lets the user choose or take a picture to search by, and opens the search unless `navigate` is false. Tells
 * whether there is a picture; it lies under "imageSearchGetImage" in storage.
 */
export async function pickerImageToImageSearch(navigate = true, originSite = ''): Promise<boolean> {
  const source = await choosePictureSource()
  if (!source || !await consents(source) || !await requestCustomPermission(source))
    return false
  const choice = await uni.chooseImage({ count: 1, sizeType: ['original', 'compressed'], sourceType: [source] }).catch(() => null)
  if (!choice)
    return false
  safeSetStorageSync('imageSearchGetImage', choice.tempFilePaths[0])
  safeSetStorageSync('imageSearchSourceType', source)
  if (navigate)
    openImageSearch(source, { originSite })
  return true
}

async function searchByProduct(url: string, originSite: string) {
  uni.showLoading({ title: '' })
  const imgTempUrl = await imageUrlToTempUrl(url).finally(() => uni.hideLoading())
  safeSetStorageSync('imageSearchSourceType', '商品图片')
  openImageSearch('商品图片', { imgTempUrl, originSite })
}

let isSheetOpen = false

/** Whether a long press is being answered: the tap that ends it is none. */
export const isRecentLongPress = () => isSheetOpen

const answerLongPress = Debounce(async (url: string, originSite: string) => {
  isSheetOpen = true
  const choice = await choose([
    { label: $t('photo_recognition.similarProducts'), follow: () => searchByProduct(url, originSite) },
    { label: $t('photo_recognition.savePicture'), follow: () => saveImage(url) },
  ])
  isSheetOpen = false
  choice?.follow().catch(showError)
}, 500)

/** A long press on the picture of a product offers similar ones, or to keep the picture. */
export function imgLongTap(picture: unknown, originSite = '') {
  const url = cdnUrl(picture)
  if (url && useApp().isLogin && useSetting().goodsImageLongpress)
    answerLongPress(url, originSite)
}
