import { ref } from 'vue'
import { useLater } from '@/composables/ui/later'
import { OWN_H5_HOSTS } from '@/config/hosts'
import { $t } from '@/locale'

const placeholders = ['', '%manifest.h5.title%', '加载中', '加载中...', 'loading', 'Loading', 'Loading...', '正在加载', '正在加载...']
/** What the web mall calls every page before it knows better. */
const mallTitles = ['Brisoma日本代購商城', '专业日本代购商城', 'to Japanese Proxy Buying']

const quietTime = 5000
const debounce = 500

/** A page without a title has its address for one. */
const isAddress = (title: string) =>
  title.includes('://') || title.startsWith('/') || OWN_H5_HOSTS.some(origin => title.startsWith(origin.split('//')[1]))

/** What the bar shows for the title of a web page; nothing when it stays as it is. */
export function handleTitle(title: string, defaultTitle: string): string | undefined {
  if (placeholders.includes(title.trim()))
    return
  if (isAddress(title))
    return defaultTitle
  return mallTitles.some(part => title.includes(part)) ? undefined : title
}

/** The text of the title bar. Of titles that follow each other closely, only the last is shown. */
export function useTitle({ title: first, lockTitle }: { title?: string, lockTitle?: string }) {
  const defaultAppTitle = $t('appSetting.appName') || 'Brisoma'
  const title = ref(lockTitle || first || defaultAppTitle)
  let lastUpdateTitleTime = 0
  const { later, stop } = useLater()

  function setTitle(pageTitle: string) {
    const next = lockTitle ? undefined : handleTitle(pageTitle, defaultAppTitle)
    if (!next)
      return
    stop()
    if (next === title.value || next === defaultAppTitle) {
      title.value = next
      return
    }
    if (Date.now() - lastUpdateTitleTime > quietTime)
      title.value = next
    else
      later(() => title.value = next, debounce)
    lastUpdateTitleTime = Date.now()
  }

  return { title, setTitle }
}
