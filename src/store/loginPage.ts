import { getCustomConfigData } from '@/api/configuration'
import { parseJson } from '@/utils/json'
import { formatDate, localTime } from '@/utils/localTime'
import { useSetting } from './setting'

const shownTime = (time: unknown) => formatDate(typeof time === 'number' ? time : localTime(String(time)))

/** What the staff set up for the login page; what they took back is gone here too. */
export async function loadLoginPage() {
  const [page] = await getCustomConfigData<Record<string, unknown>>('loginPageConfig')
  if (!page)
    return useSetting().setData({ loginPageConfigData: { isActive: false } })
  const times = parseJson(page.showTime)
  useSetting().setData({ loginPageConfigData: { ...page, ...Array.isArray(times) && { showTime: times.map(shownTime) } } })
}
