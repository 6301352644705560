import type { Page } from '@playwright/test'
import { siteResultsPage } from '@/config/pages'

/** Has the client begin as if this search had just been made. */
export async function prepareSearch(page: Page, site: string, search: Record<string, unknown> = {}) {
  await page.addInitScript(([site, search]) => {
    if (localStorage.getItem('search'))
      return
    localStorage.setItem('SiteValue', site)
    localStorage.setItem('search', search)
  }, [site, JSON.stringify(search)])
}

export async function openResults(page: Page, site: string, search?: Record<string, unknown>) {
  await prepareSearch(page, site, search)
  await page.goto(`/#${siteResultsPage}`)
}
