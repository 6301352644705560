import type { UserInfo } from '@/domain/account/user'
import type { LinkEntry } from '@/domain/links/link'
import type { DisplayCurrency } from '@/domain/money/currency'
import { get, post, request } from '@/request'

export const getUserInfo = () => get<UserInfo>('user')
/** Whose login a token is. A refusal comes as an answer, and ends nobody's login. */
export const getUserByToken = (token: string) => request.get<UserInfo>('user', undefined, { token, noAuth: true, noVerify: true })
export const userEdit = (profile: Record<'nickname' | 'avatar', string | undefined>) => post('user/edit', profile)
/** Whether the user has yet to place a first order. */
export const getIsNewHand = () => get<boolean>('user/firstOrder')

export interface UserMenu {
  name: string
  pic: string
  url: string
  /** "appDownload" leads to the client itself. */
  type?: string
  link?: string
}

export const getMenuList = () => get<{ routine_my_menus?: UserMenu[], routine_my_banner?: LinkEntry[] }>('menu/user')

let areaCheck: Promise<unknown> | undefined

/**
 * Resolves when the client may be used where the user is. It asks once in a run, and again only after a failure;
 * a refusal leads to the maintenance page.
 */
export function checkUserArea() {
  areaCheck ??= get('check/userArea', undefined, { noAuth: true }).catch((error) => {
    areaCheck = undefined
    throw error
  })
  return areaCheck
}

export const getExchangeRate = () => get<DisplayCurrency | null>('exchangeRate/getRate', undefined, { noAuth: true })
/** The currencies that the user may choose from. */
export const getExchangeRateList = () => get<DisplayCurrency[]>('exchangeRate/list')

/** How many parcels stand at each step, 1 to 5, on their way through a warehouse. */
export type ParcelCounts = { item: number, count: number }[]
export interface Warehouse { warehouseEnum: 'JP_WAREHOUSE' | 'KR_WAREHOUSE' }

export const getPackageCount = (query: Warehouse) => get<ParcelCounts>('order/package/data', query)
/** The same of the new forwarding service, whose steps are others. */
export const getPackageCountV1 = (query: Warehouse) => get<ParcelCounts>('order/package/data/v1', query)

/** How the user wants to be told of what they subscribed to. */
export interface NoticeSettings {
  id: number | null
  openNotice: boolean
  openWeChatPublic: boolean
  openRoutine: boolean
  openEmail: boolean
  email: string
  openSms: boolean
  mobile: string
  /** 0: `errMsg` says what is wrong. */
  status: number
  errMsg: string
}

export const getUserSubscrice = () => get<NoticeSettings>('user/subscribe')
export const postUserSubscrice = (settings: NoticeSettings) => post('user/subscribe', settings)

/** Asks to allow a blocked search word, or the search itself to a user who has lost it. */
export const userKeywordAppeal = (appeal: { keyword: string, appealReason: string }) => post('appeal/userKeywordAppeal', appeal)
export const userSearchAppeal = (appeal: { appealReason: string }) => post('appeal/userSearchAppeal', appeal)
