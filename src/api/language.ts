import { get } from '@/request'

/** The version of the newest corrections of the client's texts. */
export const getLanguageVersion = () => get<number>('language/translate/version', undefined, { noAuth: true })

/** The corrections: texts by namespace and key. */
export const getLanguageList = () => get<Record<string, Record<string, string>>>('language/translate/list', undefined, { noAuth: true })
