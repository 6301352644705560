/*
 * Requests for countries and cities; the city list is also kept in appCache, so getCityList asks
 * the service only when no array is kept there.
 */
import type { Country } from '@/domain/account/country'
import type { Region } from '@/domain/account/regionPicker'
import { appCache } from '@/config/storage'
import { get } from '@/request'

export const getCrmCountriesAndHot = () => get<{ allCountries: Country[], hotCountries?: Country[] } | null>('crm/country/getCountryWithHot', undefined, { noAuth: true })
export const getCountryRegion = () => get<{ name: string, [field: string]: unknown }[] | null>('country/getCountryRegion', undefined, { noAuth: true })
export const getCity = () => get<Region[]>('city/list', undefined, { noAuth: true })

/**
 * 604,800,000 milliseconds.
 */
const week = 7 * 24 * 60 * 60_000

/** The same, asked for once a week. */
export async function getCityList(): Promise<Region[]> {
  const kept = appCache.getItem('cityList')
  // An empty array counts as kept too.
  if (Array.isArray(kept))
    return kept
  const regions = await getCity()
  try {
    // Runs only after getCity has succeeded, so a failed request stores nothing.
    appCache.setItem({ name: 'cityList', value: regions, expires: week })
  }
  catch {
    // A full storage only means asking again.
  }
  return regions
}
