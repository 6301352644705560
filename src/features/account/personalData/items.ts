/*
 * Holds the rows of two lists about collected data, one for personal information and one for
 * records of use. The rows carry keys instead of finished words, and `text` looks a key up when it
 * is called, so loading the module fixes no language.
 */
import type { TextKey } from '@/locale'
import { $t } from '@/locale'

/**
 * Cuts the prefix off the locale's keys, so a row with a key that the locale lacks fails the type
 * check.
 */
type Words = Extract<TextKey, `informationCollection.${string}`> extends `informationCollection.${infer Key}` ? Key : never

export const text = (key: Words) => $t(`informationCollection.${key}`)

/** A kind of data that the service keeps: what for, when it is taken, and where the user sees it or what is said of it. */
export interface Item {
  label: Words
  /**
   * Plain text, not a locale key, so it stays the same in every language.
   */
  report: string
  purpose: Words
  scene: Words
  /**
   * Each row below has either a `path` or a `content`, though the type doesn't demand it.
   */
  path?: string
  content?: Words
}

/**
 * Shared by the four personal rows that have a page; the identity row has `content` instead.
 */
const settings = '/pages/users/app_update/app_update?from=infoCollection'

export const personalItems: Item[] = [
  { label: 'personalInformation', report: '个人信息_个人信息', purpose: 'personalInfoPurpose', scene: 'personalInfoScene', path: settings },
  { label: 'phoneLabel', report: '个人信息_电话号码', purpose: 'personalInfoPurpose', scene: 'phoneScene', path: settings },
  { label: 'mailbox', report: '个人信息_电子邮箱', purpose: 'personalInfoPurpose', scene: 'emailScene', path: settings },
  { label: 'thirdPartyLabel', report: '个人信息_第三方账号信息', purpose: 'thirdPartyPurpose', scene: 'thirdPartyScene', path: settings },
  { label: 'identityLabel', report: '个人信息_身份信息', purpose: 'identityPurpose', scene: 'identityScene', content: 'identityContent' },
]

export const serviceLogItems: Item[] = [
  { label: 'cartInfoLabel', report: '个人信息_加购信息', purpose: 'addToCartPurpose', scene: 'addToCartScene', path: '/subPackages/order_addcart/secondaryCart/index' },
  { label: 'favoriteRecordLabel', report: '个人信息_收藏记录', purpose: 'collectionPurpose', scene: 'collectionScene', path: '/pages/users/user_goods_collection/index' },
  { label: 'orderRecordLabel', report: '个人信息_订单记录', purpose: 'orderRecordPurpose', scene: 'orderRecordScene', path: '/pages/users/order_list/index' },
  { label: 'browseSearchRecordLabel', report: '个人信息_浏览及搜索记录', purpose: 'browseSearchRecordPurpose', scene: 'browseSearchRecordScene', path: '/pages/users/user_footprint/index' },
  { label: 'subscribeLabel', report: '个人信息_订阅', purpose: 'subscribePurpose', scene: 'subscribeScene', path: '/subPackages/pagesB/subscribe/index?from=serviceLog' },
]
