import { onScopeDispose, reactive, ref, watch } from 'vue'
import { getTranslate } from '@/api/translation'
import { whileLoading } from '@/composables/loading/whileLoading'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** The translations, or why there are none. */
function ask(site: string, texts: string[], timeout?: number): Promise<string[] | string> {
  return new Promise((resolve) => {
    const timer = timeout && setTimeout(resolve, timeout, '翻译请求超时')
    getTranslate(isSameSite(site, 'BUNJANG') ? 'korean' : 'japanese', 'chinese_simplified', texts)
      .then(({ info, text }) => info === 'SUCCESS' && text ? text : '翻译失败，请重试')
      .catch(() => $t('common.networkErrorTips'))
      .then(resolve)
      .finally(() => clearTimeout(timer))
  })
}

/**
 * Shows the texts of a page in Chinese while it is on. Each is translated once; those that come later follow by themselves.
 * `timeout` is for a page of few texts: hundreds may take long.
 */
export function useTranslation(site: string, texts: () => string[], timeout?: number) {
  const known = reactive(new Map<string, string>())
  const isOn = ref(false)
  const isBusy = ref(false)

  const missing = () => [...new Set(texts())].filter(text => text && !known.has(text))

  async function complete() {
    const wanted = missing()
    if (!isOn.value || isBusy.value || wanted.length === 0)
      return
    isBusy.value = true
    const answer = await ask(site, wanted, timeout)
    isBusy.value = false
    // Nobody can switch it off meanwhile but by leaving the page.
    if (!isOn.value)
      return
    if (typeof answer === 'string') {
      isOn.value = false
      return answer
    }
    wanted.forEach((text, index) => known.set(text, answer[index] || text))
  }

  async function toggle() {
    if (isBusy.value)
      return
    isOn.value = !isOn.value
    if (isOn.value && missing().length > 0)
      tw(await whileLoading(complete, $t('goods_details.inTranslate')))
  }

  onScopeDispose(() => isOn.value = false)
  watch([texts, () => known.size], async () => tw(await complete()))

  return reactive({ isOn, isBusy, toggle, shown: (text: string) => (isOn.value && known.get(text)) || text })
}

export type Translation = ReturnType<typeof useTranslation>
