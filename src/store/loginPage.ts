import { getCustomConfigData } from '@/api/configuration'
import { useSetting } from './setting'

/** What the staff set up for the login page; what they took back is gone here too. */
export async function loadLoginPage() {
  const [page] = await getCustomConfigData<Record<string, unknown>>('loginPageConfig')
  useSetting().setData({ loginPageConfigData: page ?? { isActive: false } })
}
