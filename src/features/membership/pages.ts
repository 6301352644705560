/*
 * Opens the membership pages by address: the openers here build a path with `membershipPage` and
 * hand it to `uigo`, with the page's input as `data`, so a move of the folder touches one line.
 */
import { uigo } from '@/composables/navigation/uigo'

export const membershipPage = (name: string) => `/subPackages/pagesB/${name}`

export const openGrowthDetails = () => uigo(membershipPage('growthDetails/index'))
export const openEquity = (level: number, tab: number) => uigo({ path: membershipPage('memberEquity/index'), data: { level, tab } })
export const openBirthdayCard = (data?: { id?: number, grade: number }) => uigo({ path: membershipPage('birthdayCard/index'), data })
export const openGrowthRules = (isVipV2?: boolean) =>
  uigo({ path: membershipPage(isVipV2 ? 'vipRule/newRule' : 'vipRule/index'), data: { id: 1, from: 'vip' } })
