import type { GuideConfig } from '@/domain/guide/guide'
import { get, post } from '@/request'

/** Which guides the user has seen, by the numbers of their pages; or the guides themselves. */
export const newGuide = () => get<Record<string, boolean> | Partial<GuideConfig> | null>('newGuide', undefined, { noAuth: true })
/** Tells that a guide was seen. */
export const triggerNewGuide = (code: string) => post(`triggerNewGuide/${code}`, undefined, { noAuth: true })
