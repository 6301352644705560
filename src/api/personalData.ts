import { get, post, request } from '@/request'

/** A request to have one's data sent by e-mail. */
export interface DownloadRecord {
  applicationTime: string
  /** 0 until it is done. */
  applicationState: number
  email: string
  /** 0 is the personal information. */
  contentType: number | string
}

export const editDownload = (config: { email: string }) => post('user/info/download/config', config, { noAuth: true })
export const getDownloadconfig = () => get<{ email: string }>('user/info/download/config', undefined, { noAuth: true })
export const applyDownload = () => post('user/info/download/apply', {}, { noAuth: true })
/** The records may stand beside the `data` of the answer, too. */
export async function getDownloadlist(query: { page: number, limit: number }) {
  const answer = await request.get<{ list: DownloadRecord[] } | undefined>('user/info/download/list', query, { noAuth: true })
  return answer.data ?? answer as { list?: DownloadRecord[] }
}

/** Asks to delete the account, which takes the service some days. */
export const logOff = () => post('user/log/off')
