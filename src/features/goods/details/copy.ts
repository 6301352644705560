import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useGoodsPage } from './page'

const bare = (text: string) => text.replaceAll('\\n', ' ').replace(/<\/?[a-z][^<>]*>/gi, '')

/** Gives `copyText`, which copies a text of the page without its markup; reports know it as `source`. */
export function useCopyText() {
  const { reports: { sendEvent } } = useGoodsPage()
  return (text: string, source: string) => {
    uni.setClipboardData({ data: bare(text), showToast: false, success: () => tw($t('common.copySuccess')), fail: () => tw($t('common.copyFail')) })
    sendEvent(`复制文本_${source}`)
  }
}
