/*
 * Shared helpers for the tests of result lists: they find the cards and drawers, read titles in
 * page order for comparison with offers, and open a page with a search already stored.
 */
import type { Page } from '@playwright/test'
import type { Offer } from '../../sandbox/world/offer'
import { siteResultsPage } from '@/config/pages'

export { button } from '../controls'

export const cardsOf = (page: Page) => page.locator('.goods-item')
export const titlesOn = (page: Page) => cardsOf(page).evaluateAll(cards => cards.map(card => card.ariaLabel))
export const titles = (offers: Offer[]) => offers.map(({ title }) => title)
export const drawer = (page: Page, name = '筛选') => page.getByRole('dialog', { name, exact: true })

/** Has the client begin as if this search had just been made. */
export async function prepareSearch(page: Page, site: string, search: Record<string, unknown> = {}) {
  await page.addInitScript(([site, search]) => {
    // The script runs at each load, so without this check a reload would wipe the order and
    // filters the client has stored since.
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
