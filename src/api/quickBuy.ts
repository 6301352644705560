import { get, post } from '@/request'

export interface PhotoServicePreset {
  /** -1 for none. */
  photoServiceType: number
  /** Null where the service has no such choice. */
  isUnpack: boolean | null
  /** What should be photographed. */
  mark: string
  photoSamplesServiceName: string
  /** In yen. */
  photoSamplesServicePrice: number
}

/** What quick buy takes as decided. */
export interface QuickBuyPreferences {
  /** Null leaves it as it is. */
  skipRiskWarning: boolean | null
  jpPhotoServiceConfig?: PhotoServicePreset
  krPhotoServiceConfig?: PhotoServicePreset
}

export interface QuickBuyConfig {
  enabled: boolean
  /** The user has bought the usual way before. */
  eligible: boolean
  configured: boolean
  preferences?: QuickBuyPreferences
}

export const getUserQuickBuyConfig = () => get<QuickBuyConfig | null>('quick/order/config')
/** `operationType` is 0 the first time, then 1. */
export const saveUserQuickBuyConfig = (preferences: QuickBuyPreferences & { operationType: 0 | 1 }) => post('quick/order/saveOrUpdate', preferences)
export const toggleUserQuickBuy = (state: { enabled: boolean }) => post('quick/order/status', state)
