import { onReady, onShow } from '@dcloudio/uni-app'
import { isH5InApp, setDocumentTitle } from '@/platform/hostedPage'

/** The `bar` of a ticket page. Inside another app it has none, and names the document for that app's bar. */
export function useHostedBar(title: () => string) {
  if (!isH5InApp())
    return 'solid'
  const name = () => setDocumentTitle(title())
  onReady(name)
  onShow(name)
  return 'none'
}
