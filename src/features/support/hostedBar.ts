import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { isH5InApp } from '@/platform/hostedPage'

/** The `bar` of a ticket page. Inside another app it has none, and names the document for that app's bar: by the framework, which names it anew whenever the page is shown. */
export function useHostedBar(title: () => string) {
  if (!isH5InApp())
    return 'solid'
  const name = () => uni.setNavigationBarTitle({ title: title() })
  onShow(name)
  watch(title, name)
  return 'none'
}
