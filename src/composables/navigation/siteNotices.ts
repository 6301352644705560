import type { SiteRecord } from '@/domain/sites/site'
import { $t } from '@/locale'
import { alert, confirm } from '../ui/dialogs'

export const tellOfMaintenance = () => alert({ title: $t('customPopup.title'), text: $t('templateBased.underMaintenance') })

/** Tells the user what there is to know of a site, and the caller whether it may be entered. */
export async function confirmSiteNotices({ isTesting, goApp }: SiteRecord): Promise<boolean> {
  if (isTesting)
    return confirm({ title: $t('common.tips'), text: $t('common.siteTestingTips') })
  if (goApp)
    await alert({ title: $t('common.tips'), text: $t('public.rpTips') })
  return !goApp
}
