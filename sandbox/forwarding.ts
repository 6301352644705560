import type { FastifyInstance, FastifyRequest } from 'fastify'
import type { World } from './world'
import type { KoreanShippingLine, ShippingLine } from '@/api/freight'
import type { TransferEntry } from '@/api/transfer'
import { countries } from './world/regions'

const destinations = countries.map(({ countryId, code, name_cn }) =>
  ({ value: countryId, countryCode: code, label: name_cn, name_cn: code === 'CN' ? '中华人民共和国（不含港澳台地区）' : name_cn, name_tw: name_cn }))

/** Name, carrier, and yen for the first half kilo and for each further one. */
type Tariff = [name: string, carrier: string, first: number, further: number]

const fromJapan: Tariff[] = [
  ['Tamsek专线', 'Tamsek', 1100, 350],
  ['日本邮政-航空件', '日本邮政', 2050, 350],
  ['日本邮政-海运', '日本邮政', 1800, 200],
  ['DHL专线', 'DHL专线', 3200, 700],
  ['Velura专线', 'Velura', 2600, 500],
]
const fromKorea: Tariff[] = [['韩国EMS', '韩国EMS', 2400, 400], ['TamsekKR线', 'TamsekKR线', 1000, 250]]

/** The further down the list a country stands, the further away it is. */
const feeOf = ([,, first, further]: Tariff, grams: string, country: number) => first + further * Math.ceil(Number(grams) / 500 - 1) + (country - 1) * 100

/** The forwarding service is another house, of which the tariffs and the door are played: it knows the user, and names the screen that he asked for. */
export function forwarding(server: FastifyInstance, world: () => World) {
  server.get('/api/h5/home/queryTransFee', () => ({ data: destinations }))
  server.post<{ Body: { weight: string, country: number } }>('/api/h5/shop/getTransFee', ({ body }) => ({
    data: fromJapan.map((tariff, place): ShippingLine => {
      const transFee = feeOf(tariff, body.weight, body.country)
      return { trans_way_id: place + 1, name: tariff[0], transWayName: tariff[1], transFee, serviceFee: 200, total: transFee + 200 }
    }),
  }))

  // It comes as JSON without a body, which the parser would refuse.
  const onRequest = async ({ headers }: FastifyRequest) => void delete headers['content-type']
  server.post('/admin-api/crm/freightCalculation/getCountryList', { onRequest }, () =>
    ({ data: destinations.slice(0, 6).map(({ value, name_cn }) => ({ id: value, countryName: name_cn })) }))
  server.post<{ Body: { weight: string, countryId: number } }>('/admin-api/crm/freightCalculation/getFreightCalculation', ({ body }) => ({
    data: fromKorea.map((tariff): KoreanShippingLine => {
      const [name, transWayName] = tariff
      const freight = feeOf(tariff, body.weight, body.countryId)
      return { lineName: name, name, transWayName, freight, handlingFee: 300, totalFreight: freight + 300, lineImg: '/pictures/sites/bunjang.svg' }
    }),
  }))

  server.post<{ Body: TransferEntry }>('/admin-api/crms/user/shop/system', ({ body, protocol, host }) => world().users.byToken(body.token)
    ? { code: 200, data: `${protocol}://${host}/forwarding?warehouse=${body.warehouseCode}&tab=${body.tabIndex}` }
    : { code: 401, msg: '请先登录' })

  server.get<{ Querystring: { warehouse: string } }>('/forwarding', ({ query }, reply) => reply.type('text/html; charset=utf-8').send(
    `<!doctype html><meta name="viewport" content="width=device-width"><title>国际包裹</title>
    <body style="padding:30vh 24px;font:16px sans-serif;text-align:center"><h3>${query.warehouse === 'KOREA_01' ? '韩国仓' : '日本仓'}</h3>转运服务的页面（演示）`,
  ))
}
