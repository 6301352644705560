import { decoded } from '@/utils/address'
import { getCurrentPageOptions } from '../../route'

/** What leads from the home page into a zone, as `sourcePage` says it in addresses. */
export const ZONE_ENTRANCE = { BANNER: '首页banner', MARKETING: '营销位', FLOAT: '浮标', GANG: '金刚区' } as const

export function resolveZoneEntranceFromRoute({ sourcePage = '' } = getCurrentPageOptions()) {
  const label = decoded(sourcePage)
  return Object.values(ZONE_ENTRANCE).find(known => known === label) ?? ''
}
