import { get, post } from '@/request'
import { isRecord } from '@/utils/isRecord'
import { parseJson, parseSerializedObjectArray } from '@/utils/json'

export interface NoticePopUp {
  id?: number
  /** From when until when. */
  showTime?: [string, string]
  setUp?: { loginStatus: number | string, popUpNumber?: { type: number | string } }
  checked?: boolean
  [field: string]: unknown
}

/** Most switches are on when they say "true". */
export const getSwitchConfig = () => get<Partial<Record<string, string>>>('switch', undefined, { noAuth: true })

const askGroups = (groupKeys: string) => get<Record<string, unknown> | null>('index/page/config', { groupKeys }, { noAuth: true })

/** A record that can't be read is left out: the others are worth showing. */
const readRecords = <T>(records: unknown) => parseSerializedObjectArray<T>(records).filter(record => record instanceof Object)

/** What the staff set up for places in the client: lists of records by group. The keys are joined by commas. */
export async function getConfigData<Groups extends object>(groupKeys: string): Promise<Partial<Groups>> {
  const groups = Object.entries(await askGroups(groupKeys) ?? {})
  return Object.fromEntries(groups.map(([key, records]) => [key, readRecords(records)])) as Partial<Groups>
}

/** The records of one group. */
export async function getCustomConfigData<T>(groupKey: string): Promise<T[]> {
  const answer = await askGroups(groupKey)
  return readRecords(Array.isArray(answer) ? answer : answer?.[groupKey])
}

/** The pop-ups of the home page, each in a field whose name begins with "popup". */
export const getPopupConfigData = () => getCustomConfigData<Record<string, unknown>>('popupManagement')

/** The newest version of the client. */
export interface VersionConfig {
  version?: number | string
  versionName?: string
  /** Below this version code the update is forced. */
  minVersion?: number | string
  /** What is new, a line each. */
  updateMsg?: string
  updateUrl?: string
  /** The picture for who has just updated: whether, which, for how many seconds, and where it leads ("close" nowhere). */
  upYesDialogStatus?: boolean | number
  upYesDialogImage?: string
  upYesDialogTime?: number
  upYesDialogLink?: string
}

/** It comes as JSON text; what can't be read tells nothing. */
export async function getAppVersion(): Promise<VersionConfig> {
  const told = parseJson(await get<string>('index/app/version', undefined, { noAuth: true }))
  return isRecord(told) ? told : {}
}

export const getImageDomain = () => get<string>('image/domain', undefined, { noAuth: true })
export const getLogo = () => get<{ logoUrl?: string }>('wechat/getLogo', undefined, { noAuth: true })
/** Message templates that the user may subscribe to. */
export const getTemlIds = (query: { type: string }) => get('wechat/program/my/temp/list', query, { noAuth: true })
/** `progressStatus` is 1 while the anniversary is celebrated. */
export const getAnniversaryInfo = () => get<{ progressStatus: number | string }>('celebration/newcomer', undefined, { noAuth: true })
/** From when until when the report of the year is offered, such as "2026-01-01 00:00:00"; null when it isn't known. */
export async function getAnnualTimeRange(): Promise<[string, string] | null> {
  const range = parseJson(await get('annual/timeRange', undefined, { noAuth: true }))
  return Array.isArray(range) && range.length === 2 ? [String(range[0]), String(range[1])] : null
}
/** Home categories, those that the user likes best first. */
export const setUserInterestCategory = (categoryIds: (number | string)[]) => post('setInterestCategories/v2', categoryIds, { noAuth: true })
