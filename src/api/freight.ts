// The forwarding services in Japan and Korea have hosts and answers of their own.

async function ask<T>(options: Pick<UniApp.RequestOptions, 'url' | 'method' | 'data'>): Promise<T[]> {
  const { data } = await uni.request({ ...options, timeout: 60_000 })
  const list = (data as { data?: T[] } | null)?.data
  if (!Array.isArray(list))
    throw new Error(`${options.url} has no answer`)
  return list
}

export interface Destination { value: number | string, countryCode?: number | string, label?: string, name_cn: string, name_tw: string }
export interface KoreanDestination { id: number | string, countryName: string }

/** A way to send a parcel. Amounts are yen. */
export interface ShippingLine {
  trans_way_id: number | string
  name: string
  transWayName: string
  transFee: number | string
  serviceFee: number | string
  total: number | string
}

export interface KoreanShippingLine {
  lineName: string
  name: string
  transWayName: string
  freight: number | string
  handlingFee: number | string
  totalFreight: number | string
  lineImg: string
}

/** `weight` is in grams, as typed. */
export const getcountry = (host: string) => ask<Destination>({ url: `${host}/api/h5/home/queryTransFee` })
export const gettransFee = (host: string, parcel: { weight: string, country: number | string, lang: 'zh-cn' }) =>
  ask<ShippingLine>({ url: `${host}/api/h5/shop/getTransFee`, method: 'POST', data: parcel })

export const getcountryKorea = (host: string) =>
  ask<KoreanDestination>({ url: `${host}/admin-api/crm/freightCalculation/getCountryList`, method: 'POST' })
export const gettransFeeKorea = (host: string, parcel: { weight: string, countryId: number | string, lang: 'zh-Hans' }) =>
  ask<KoreanShippingLine>({ url: `${host}/admin-api/crm/freightCalculation/getFreightCalculation`, method: 'POST', data: parcel })
