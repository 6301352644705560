import { get, post } from '@/request'

export const getShare = () => get<{ title: string }>('share', undefined, { noAuth: true })

export interface SharedProduct {
  /** The product, and the user who shares it. */
  id: number | string
  pid: number | string
  originSite: string
}

/** Gives the key that a shared link carries. */
export const getQrcode = (shared: SharedProduct & { type?: 'h5' | 'app', path?: string }) => post<{ key: string }>('qrcode/get', shared, { noAuth: true })
/** What was shared by that key. */
export const getQrcodeReq = (query: { key: string }) => get<SharedProduct>('qrcode/get', query, { noAuth: true })

/** A picture from another host, as Base64 text. */
export const imageBase64 = (picture: { url: string }) => post<string>('qrcode/base64', picture, { noAuth: true }, true)
/** Draws a text as a QR code; `code` is the picture's source. */
export const qrcodeApi = (code: { text: string, width: string, height: string }) => post<{ code: string }>('qrcode/str2base64', code, undefined, true)
